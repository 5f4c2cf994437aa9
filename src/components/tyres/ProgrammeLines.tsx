/*
 * Lists warranty programmes in the order given, each with a dot, its name and its expiry date. The
 * parent decides through runs which programmes count as active. The others get a grey dot and a
 * fainter name.
 */
import { StyleSheet, View } from 'react-native';

import { type TyreProgramme } from '@/contract/filing';
import { useTexts } from '@/i18n/useTexts';
import { formatDay } from '@/services/dates';

import { Icon } from '../Icon';
import { images } from '../images';
import { labelled } from '../joinText';
import { Text, useLargeText } from '../Text';
import { colors, type, wp } from '../theme';

interface Props {
  programmes: readonly TyreProgramme[];
  /** Whether a programme is active, which highlights its dot. */
  runs: (programme: TyreProgramme) => boolean;
  /** Puts the date below the name. */
  narrow?: boolean;
}

/** A tyre's warranty programmes, each with its expiry date. */
export function ProgrammeLines({ programmes, runs, narrow }: Props) {
  const { t } = useTexts();
  // Side by side, the name takes the free width and the date at most half of it. Large text or a
  // narrow place leaves too little room for that, so the date moves below.
  const beside = !useLargeText() && !narrow;
  return programmes.map((programme, place) => {
    const lit = runs(programme);
    // Trimming removes any spaces around the translated label before it is joined to the date. An
    // empty result draws no date.
    const until = labelled(
      t('my_registartions.valid_until').trim(),
      formatDay(programme.expiredAt),
    );
    return (
      <View key={place} style={styles.line}>
        <Icon
          source={lit ? images.wllipseYellowIcon : images.wllipseGaryIcon}
          size={8}
          style={styles.dot}
        />
        <View style={[styles.texts, beside && styles.line]}>
          <Text style={[styles.name, beside && styles.texts, !lit && styles.over]}>
            {programme.name}
          </Text>
          {until && <Text style={[styles.until, beside && styles.right]}>{until}</Text>}
        </View>
      </View>
    );
  });
}

const styles = StyleSheet.create({
  line: { alignItems: 'center', flexDirection: 'row', gap: wp(10) },
  dot: { marginHorizontal: wp(4) },
  texts: { flex: 1 },
  name: type.note,
  over: { color: colors.faint },
  until: { ...type.tiny, color: colors.faint },
  right: { maxWidth: '50%', textAlign: 'right' },
});
