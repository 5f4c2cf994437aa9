/*
 * Shows a centred title above a row of icon buttons, one for each listed network whose URL is set
 * in the config, and hands that URL to `openInSystem` on a press.
 */
import { StyleSheet, View } from 'react-native';

import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { Text } from '@/components/Text';
import { hp, type, wp } from '@/components/theme';
import { useTexts } from '@/i18n/useTexts';
import { openInSystem } from '@/services/externalLinks';
import { config } from '@/services/markets';

/**
 * `as const` keeps each `setting` a literal type, so that `config()[setting]` is checked against
 * the config's own keys.
 */
const networks = [
  { name: 'Instagram', picture: images.insIcon, setting: 'instagramUrl' },
  { name: 'Facebook', picture: images.facebookIcon, setting: 'facebookUrl' },
  { name: 'YouTube', picture: images.youtubeIcon, setting: 'youtubeUrl' },
] as const;

/** Links to the tyre maker's social media pages. Those without a configured URL are hidden. */
export const SocialLinks = () => {
  const { t } = useTexts();
  // A blank URL counts as not configured, like a missing one. With just `facebookUrl` set, `pages`
  // has one entry.
  const pages = networks.filter(({ setting }) => config()[setting]);
  // Without this, the title would stand above an empty row.
  if (pages.length === 0) return null;
  return (
    <View style={styles.block}>
      <Text style={styles.title}>
        {t('register_tyre.registration_success.link_to_external_website')}
      </Text>
      <View style={styles.links}>
        {pages.map(({ name, picture, setting }) => (
          <IconButton
            key={name}
            label={name}
            picture={picture}
            size={44}
            onPress={() => openInSystem(config()[setting])}
          />
        ))}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: hp(10) },
  title: { ...type.note, textAlign: 'center' },
  links: { flexDirection: 'row', gap: wp(28) },
});
