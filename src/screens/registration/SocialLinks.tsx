import { type ImageSourcePropType, StyleSheet, View } from 'react-native';

import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { Text } from '@/components/Text';
import { hp, type, wp } from '@/components/theme';
import { useTexts } from '@/i18n/useTexts';
import { openOutside } from '@/services/outside';

/** The maker's pages in KR, each of which leads on to the network's. */
const pages: { name: string; picture: ImageSourcePropType; address: string }[] = [
  {
    name: 'Instagram',
    picture: images.insIcon,
    address: 'https://www.marvek.example/kr/instagram',
  },
  {
    name: 'Facebook',
    picture: images.facebookIcon,
    address: 'https://www.marvek.example/kr/facebook',
  },
  {
    name: 'YouTube',
    picture: images.youtubeIcon,
    address: 'https://www.marvek.example/kr/youtube',
  },
];

/** Invites the customer to follow the maker. */
export const SocialLinks = () => {
  const { t } = useTexts();
  return (
    <View style={styles.block}>
      <Text style={styles.title}>
        {t('register_tyre.registration_success.link_to_external_website')}
      </Text>
      <View style={styles.links}>
        {pages.map(({ name, picture, address }) => (
          <IconButton
            key={name}
            label={name}
            picture={picture}
            size={44}
            onPress={() => openOutside(address)}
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
