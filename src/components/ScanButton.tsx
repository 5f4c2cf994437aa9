import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';

import { IconButton } from './IconButton';
import { images } from './images';
import { colors, wp } from './theme';

interface Props {
  /** Tells the fields of a page apart, for those who hear the button's name. */
  place?: number;
  /** What stands in the field is being looked up. */
  looking?: boolean;
  onPress: () => unknown;
}

/** Stands at the end of a field that can be filled by scanning a code. */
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
