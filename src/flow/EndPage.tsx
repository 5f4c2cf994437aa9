import { type ReactNode } from 'react';
import { type ImageSourcePropType, StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { RollingIn } from '@/components/Entrance';
import { images } from '@/components/images';
import { Screen } from '@/components/Screen';
import { hp, type } from '@/components/theme';
import { useTexts } from '@/i18n/useTexts';
import { goHome } from '@/services/navigation';

interface Props {
  /** The image that slides in above the content. */
  picture: ImageSourcePropType;
  children: ReactNode;
  /** Replaces the default "Home" button. */
  footer?: ReactNode;
}

/** The page that `flow.end` opens. It has no back arrow, since only the home screen is below it. */
export function EndPage({ picture, children, footer }: Props) {
  const { t } = useTexts();
  return (
    <Screen
      onBack={false}
      background={images.imageBg}
      footer={footer ?? <Button title={t('homeindex.bottom_bar.home')} onPress={goHome} />}
    >
      <View style={styles.page}>
        <RollingIn picture={picture} />
        {children}
      </View>
    </Screen>
  );
}

/** Text styles for an end page: a `title`, or a `message` that is shown without a title. */
export const endPageText = StyleSheet.create({
  title: { ...type.headline, fontWeight: '700', textAlign: 'center' },
  message: { ...type.lead, maxWidth: hp(300), textAlign: 'center' },
});

const styles = StyleSheet.create({
  page: { alignItems: 'center', gap: hp(24), paddingTop: '22%' },
});
