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
  /** Rolls in above what the page says. */
  picture: ImageSourcePropType;
  children: ReactNode;
  /** The ways on, where the one to the home isn't all. */
  footer?: ReactNode;
}

/** The page that `flow.end` opens. It has no arrow: only the home lies below it. */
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

/** For what such a page says: a `title`, or a `message` that stands without one. */
export const endPageText = StyleSheet.create({
  title: { ...type.headline, fontWeight: '700', textAlign: 'center' },
  message: { ...type.lead, maxWidth: hp(300), textAlign: 'center' },
});

const styles = StyleSheet.create({
  page: { alignItems: 'center', gap: hp(24), paddingTop: '22%' },
});
