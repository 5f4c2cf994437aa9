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

import { type Role } from './roles';
import { restoreSession, startOver } from './restoreSession';
import { signInRoute } from './signInRoute';

/** The first page: leads on whoever is signed in, and everybody else to the sign-in of their side. */
export default function Splash() {
  const { t } = useTexts();
  const insets = useSafeAreaInsets();
  const navigation = useNavigation();
  const [next, setNext] = useState<'unknown' | 'signIn' | 'home'>('unknown');

  useEffect(() => {
    void restoreSession().then(({ usable, denied }) => {
      setNext(usable ? 'home' : 'signIn');
      if (denied) showAccessDenied();
      void bindPushToken();
    });
  }, []);

  // A customer who comes back from his profile's page may have completed it. A retailer who comes
  // back has linked no number, although his stored login is usable: he still has to sign in.
  useOnReturn(async () => {
    const { record, usable } = await restoreSession();
    if (!usable) setNext('signIn');
    else if (record?.role === 'CUSTOMER') setNext('home');
  });

  const signInAs = (role: Role) => navigation.navigate(signInRoute(role, country()));

  async function getStarted() {
    // Another page of the browser may have ended the session or begun another.
    const { record, usable } = await restoreSession();
    if (!record) return setNext('signIn');
    if (!usable) {
      await startOver();
      setNext('signIn');
      return signInAs(record.role === 'CUSTOMER' ? 'customer' : 'retailer');
    }
    resetTo('Navigation');
  }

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

const showAccessDenied = () =>
  showPrompt({ title: t('notifications.warning'), message: t('error_messages.login_invalid_msg') });

const styles = StyleSheet.create({
  page: {
    backgroundColor: colors.page,
    flex: 1,
    justifyContent: 'space-between',
    paddingHorizontal: wp(20),
  },
  // The title is twice the size of a text already, and has only the picture's dark top to stand on.
  title: { fontSize: Math.min(hp(34), wp(34)), fontWeight: '700' },
  foot: { gap: hp(16) },
  // Keeps the words readable over the picture's light parts.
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
