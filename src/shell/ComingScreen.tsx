/*
 * Shows an icon above a short translated notice, in the middle of a page that doesn't scroll.
 */
import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { colors, hp } from '@/components/theme';
import { useTexts } from '@/i18n/useTexts';

/** Stands in for screens that the app doesn't have yet. */
export default function ComingScreen() {
  const { label } = useTexts();
  return (
    <Screen scroll={false}>
      <View style={styles.middle}>
        <Icon source={images.noDataIcon} size={140} />
        <Text style={styles.words}>{label('notYet')}</Text>
      </View>
    </Screen>
  );
}

/**
 * `flex: 1` gives `middle` the free height; without it, `justifyContent` would have no room to
 * centre the icon and the words.
 */
const styles = StyleSheet.create({
  middle: { alignItems: 'center', flex: 1, gap: hp(20), justifyContent: 'center' },
  words: { color: colors.soft, textAlign: 'center' },
});
