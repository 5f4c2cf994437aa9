import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';

import { IconButton } from './IconButton';
import { images } from './images';
import { colors, wp } from './theme';

interface Props {
  /** A number that lets screen readers tell several scan buttons on a page apart. */
  place?: number;
  /** Shows a spinner while the field's value is being looked up. */
  looking?: boolean;
  onPress: () => unknown;
}

/** The button at the end of a field that can be filled by scanning a code. */
export const ScanButton = ({ place, looking, onPress }: Props) => {
  const { label, t } = useTexts();
  return (
    <View style={styles.end}>
      {looking && <ActivityIndicator aria-label={t('loading')} color={colors.accent} />}
      <IconButton
        label={[label('scan'), place].filter(Boolean).join(' ')}
        picture={images.RegisterTyreIcon}
        size={22}
        onPress={onPress}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  end: { alignItems: 'center', flexDirection: 'row', gap: wp(4), marginRight: wp(-8) },
});
