/*
 * Restores the stored session on mount and decides from the result which controls the start page
 * offers. `next` carries that decision, and a later check on return or on a tap can change it.
 * Each check calls `restoreSession` again instead of relying on the first result, because the
 * login may have changed in between. A usable session leads to `Navigation`, and a chosen role
 * leads to the market's sign-in route.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { ImageBackground, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { fullPicture } from '@/components/Screen';
import { Text } from '@/components/Text';
import { colors, hp, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { useOnReturn } from '@/components/useOnReturn';
import { t } from '@/i18n';
import { useTexts } from '@/i18n/useTexts';
import { country } from '@/services/markets';
import { resetTo } from '@/services/navigation';
import { showPrompt } from '@/services/prompt';
import { bindPushToken } from '@/services/pushToken';

import { restoreSession, startOver } from './restoreSession';
import { type Role } from './roles';
import { signInRoute } from './signInRoute';

/**
 * The first screen. Offers "Get Started" to a signed-in user, and otherwise the choice between
 * customer and retailer sign-in.
 */
export default function Splash() {
  const { t } = useTexts();
  const insets = useSafeAreaInsets();
  const navigation = useNavigation();
  // While this is `unknown`, neither the button nor the choice is drawn, so the page doesn't show
  // one and then swap it for the other.
  const [next, setNext] = useState<'unknown' | 'signIn' | 'home'>('unknown');

  useEffect(() => {
    void restoreSession().then(({ usable, denied }) => {
      setNext(usable ? 'home' : 'signIn');
      // The rejected session is already cleared and `next` is `signIn` by now. The prompt tells
      // the user why.
      if (denied) showAccessDenied();
      // Waits for the restore, so that the login is settled first. It runs without a usable login
      // too.
      void bindPushToken();
    });
  }, []);

  // A customer who returns here may have completed their profile. A retailer who returns here
  // hasn't linked a number, and must sign in again even though the stored login is usable.
  useOnReturn(async () => {
    // A usable login of another role matches neither branch, so `next` keeps its value: a choice
    // on show stays on show.
    const { record, usable } = await restoreSession();
    if (!usable) setNext('signIn');
    else if (record?.role === 'CUSTOMER') setNext('home');
  });

  // Reads the country at the tap, so the route fits the market of that moment.
  const signInAs = (role: Role) => navigation.navigate(signInRoute(role, country()));

  async function getStarted() {
    // Another browser tab may have ended the session or started a new one.
    const { record, usable } = await restoreSession();
    // Without a record there is no role to go by, so the user gets the choice instead of being
    // sent to a sign-in.
    if (!record) return setNext('signIn');
    // The role is known here, but the login can't open the app, as with a retailer whose
    // `participateStatus` is 1. `startOver` clears that login before the sign-in opens. An
    // employee's role would also lead to the retailer sign-in.
    if (!usable) {
      await startOver();
      // Set before leaving, so that going back shows the choice and not "Get Started".
      setNext('signIn');
      return signInAs(record.role === 'CUSTOMER' ? 'customer' : 'retailer');
    }
    resetTo('Navigation');
  }

  // The insets are added to the padding, so the picture can fill the whole page while the content
  // keeps clear of the system bars. With a top inset of 47, the content starts at 47 + `hp(40)`.
  return (
    <ImageBackground
      source={images.splashBgIcon}
      imageStyle={fullPicture}
      style={[
        styles.page,
        { paddingBottom: insets.bottom + hp(24), paddingTop: insets.top + hp(40) },
      ]}
    >
      <View role="heading">
        <Text maxFontSizeMultiplier={1.2} style={styles.title}>
          {t('splash.confidence')}
        </Text>
        {t('splash.further') !== '' && (
          <Text maxFontSizeMultiplier={1.2} style={styles.title}>
            {t('splash.further')}
          </Text>
        )}
      </View>
      <View style={styles.foot}>
        {next === 'home' && <Button title={t('splash.get_started')} onPress={getStarted} />}
        {next === 'signIn' && (
          <View style={styles.choice}>
            <Text style={styles.ask}>{t('splash.signin_tips')}</Text>
            <View style={styles.sides}>
              <Side
                name={t('splash.consumer')}
                picture={images.consumerIcon}
                onPress={() => signInAs('customer')}
              />
              <Side
                name={t('splash.retailer')}
                picture={images.retailerIcon}
                onPress={() => signInAs('retailer')}
              />
            </View>
          </View>
        )}
        <Icon source={images.logoIcon} size={118} height={25} style={styles.logo} />
      </View>
    </ImageBackground>
  );
}

interface SideProps {
  name: string;
  picture: ImageSourcePropType;
  onPress: () => void;
}

const Side = ({ name, picture, onPress }: SideProps) => (
  <Touchable label={name} onPress={onPress} style={styles.side}>
    <Icon source={picture} size={40} />
    <Text maxFontSizeMultiplier={1.6} style={styles.name}>
      {name}
    </Text>
  </Touchable>
);

/**
 * Uses the imported `t`, because this runs outside rendering, where the `useTexts` hook can't be
 * called.
 */
const showAccessDenied = () =>
  showPrompt({ title: t('notifications.warning'), message: t('error_messages.login_invalid_msg') });

/**
 * The title takes the smaller of its two scaled sizes: if `hp(34)` gave 30 and `wp(34)` gave 36,
 * it would be 30.
 */
const styles = StyleSheet.create({
  page: {
    backgroundColor: colors.page,
    flex: 1,
    justifyContent: 'space-between',
    paddingHorizontal: wp(20),
  },
  // The title's size and text scaling are limited, so that it fits on the picture's dark top.
  title: { fontSize: Math.min(hp(34), wp(34)), fontWeight: '700' },
  foot: { gap: hp(16) },
  // Keeps the text readable over the light parts of the picture.
  choice: {
    backgroundColor: 'rgba(20, 20, 22, 0.88)',
    borderRadius: wp(22),
    gap: hp(14),
    padding: wp(14),
  },
  ask: { ...type.body, paddingHorizontal: wp(4) },
  sides: { flexDirection: 'row', gap: wp(12) },
  side: {
    alignItems: 'center',
    backgroundColor: colors.box,
    borderColor: colors.line,
    borderRadius: wp(14),
    borderWidth: 1,
    flex: 1,
    gap: hp(8),
    paddingHorizontal: wp(8),
    paddingVertical: hp(18),
  },
  name: { ...type.lead, fontWeight: '600', textAlign: 'center' },
  logo: { alignSelf: 'center', marginTop: hp(12) },
});
