/*
 * Shows the app's picture and name, a menu that leads to the legal texts, and a row with the
 * installed version above the footer. The FAQ entry appears only in markets without help desks.
 * The row does its own query for the newest version, and its update button stays disabled until an
 * answer names a version newer than the installed one.
 */
import { StyleSheet, View } from 'react-native';

import { newestVersion } from '@/api/account';
import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { colors, hp, minTouchSize, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { useTexts } from '@/i18n/useTexts';
import { config, market } from '@/services/markets';
import { goTo } from '@/services/navigation';
import { useQuery } from '@/services/queries';
import { openStorePage } from '@/services/storePage';
import { isOlder } from '@/services/version';

import { Menu, menu, MenuRow } from '../Menu';
import { Footer } from '../settings/Footer';

export default function About() {
  const { t } = useTexts();
  return (
    <Screen title={t('about_marvek_rallo.title')}>
      <View style={styles.app}>
        <Icon source={images.marvekRalloAppIcon} size={84} style={styles.picture} />
        <Text style={styles.name}>{t('about_marvek_rallo.marvek_rallo')}</Text>
      </View>
      <Menu>
        <MenuRow
          icon={images.privacyPolicyIcon}
          title={t('about_marvek_rallo.privacy_policy')}
          onPress={() => goTo('ConsumerPrivacyPolicy')}
        />
        <MenuRow
          icon={images.termsConditionsIcon}
          title={t('about_marvek_rallo.terms_condition')}
          onPress={() => goTo('ConsumerTermsCondition')}
        />
        {!market().hasHelpDesks && (
          <MenuRow icon={images.faqIcon} title={t('FAQ')} onPress={() => goTo('ConsumerFAQ')} />
        )}
      </Menu>
      <Version />
      <Footer />
    </Screen>
  );
}

/** Shows the installed version, and an update button that is enabled if there is a newer one. */
function Version() {
  const { t } = useTexts();
  const { appVersion } = config();
  const newest = useQuery(newestVersion()).data;
  // False while the query has no data and also when the answer lacks a version, so a slow or
  // failed request leaves the button disabled instead of offering an update that may not exist.
  const due = Boolean(newest?.version && isOlder(appVersion, newest.version));
  // The button keeps its place when no update is due. Its disabled state, text style and icon all
  // follow `due`, so change them together.
  return (
    <View style={styles.version}>
      <Text
        style={[menu.title, styles.installed]}
      >{`${t('about_marvek_rallo.version')} ${appVersion}`}</Text>
      <Touchable
        label={t('about_marvek_rallo.update')}
        disabled={!due}
        onPress={() => openStorePage(newest?.downloadUrl, { tipStays: true })}
        style={styles.update}
      >
        <Text style={[type.note, due ? styles.due : styles.notDue]}>
          {t('about_marvek_rallo.update')}
        </Text>
        <Icon source={due ? images.enterIcon : images.enterGrayIcon} size={12} />
      </Touchable>
    </View>
  );
}

/**
 * The version row may wrap, so a long translation moves the update button to the next line instead
 * of squeezing it. `minHeight` gives that button a full touch area although its text and icon are
 * small. `installed` comes after `menu.title` in the style array, so its values win where both set
 * the same property.
 */
const styles = StyleSheet.create({
  app: { alignItems: 'center', gap: hp(12), paddingVertical: hp(24) },
  picture: { borderRadius: wp(19) },
  name: { ...type.lead, fontWeight: '600' },
  version: {
    alignItems: 'center',
    flexDirection: 'row',
    flexWrap: 'wrap',
    paddingHorizontal: wp(16),
  },
  installed: { ...type.note, color: colors.soft },
  update: { alignItems: 'center', flexDirection: 'row', gap: wp(8), minHeight: minTouchSize },
  due: { color: colors.accent, fontWeight: '600' },
  notDue: { color: colors.grey },
});
