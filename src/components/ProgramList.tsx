/*
 * Draws a controlled single-choice list: the parent owns the selection and passes it in as an id,
 * and a tap hands the whole programme object back without changing any state here. Rows work out
 * whether they are checked on render, so the highlight moves only once the parent passes a new
 * `chosen`. The component is generic so that callers get back their own programme type, including
 * fields the base type lacks.
 */
import { Image, StyleSheet, View } from 'react-native';

import { type CaseType } from '@/contract/filing';
import { type Id, type Timestamp } from '@/contract/read';
import { useTexts } from '@/i18n/useTexts';
import { formatDay } from '@/services/dates';
import { sameId } from '@/services/sameId';

import { Icon } from './Icon';
import { images } from './images';
import { labelled } from './joinText';
import { Text } from './Text';
import { colors, hp, type, wp } from './theme';
import { Touchable } from './Touchable';

/** A warranty programme that covers a tyre. */
export interface OfferedProgram extends CaseType {
  validUntil?: Timestamp;
}

interface Props<Program> {
  programs: readonly Program[];
  chosen?: Id;
  /**
   * Also called when the row that is already chosen is tapped again, so the handler must cope with
   * repeats.
   */
  onChoose: (program: Program) => void;
}

/** A radio list of the programmes that a case can be filed under. */
export function ProgramList<Program extends OfferedProgram>({
  programs,
  chosen,
  onChoose,
}: Props<Program>) {
  const { t } = useTexts();
  return (
    <View role="radiogroup" style={styles.list}>
      {programs.map((program, place) => {
        const { id, name, description, imageUrl, validUntil } = program;
        // When this is empty, the date drops out of both the spoken label and the visible text.
        const until = labelled(t('validate.valid_until'), formatDay(validUntil));
        const checked = sameId(id, chosen);
        // Rows are keyed by position, so repeated ids can't cause duplicate keys. After a reorder,
        // React reuses the row at each position with the new programme's data.
        return (
          <Touchable
            key={place}
            role="radio"
            label={[name, description, until].filter(Boolean).join(', ')}
            aria-checked={checked}
            onPress={() => onChoose(program)}
            style={[styles.row, checked && styles.checked]}
          >
            <View style={styles.logo}>
              {imageUrl && (
                <Image source={{ uri: imageUrl }} alt="" style={StyleSheet.absoluteFill} />
              )}
            </View>
            <View style={styles.texts}>
              <Text style={styles.name}>{name}</Text>
              {description && <Text style={styles.description}>{description}</Text>}
              {until && <Text style={styles.until}>{until}</Text>}
            </View>
            <View style={[styles.ring, checked && styles.filled]}>
              {checked && <Icon source={images.selectedIcon} size={16} />}
            </View>
          </Touchable>
        );
      })}
    </View>
  );
}

/**
 * An unchecked row has a transparent border as wide as the accent one, so choosing a row doesn't
 * shift the layout.
 */
const styles = StyleSheet.create({
  list: { gap: hp(12) },
  row: {
    alignItems: 'center',
    backgroundColor: colors.panel,
    borderColor: 'transparent',
    borderRadius: wp(14),
    borderWidth: 1,
    flexDirection: 'row',
    gap: wp(14),
    padding: wp(14),
  },
  checked: { borderColor: colors.accent },
  logo: {
    backgroundColor: colors.box,
    borderRadius: wp(28),
    height: wp(56),
    overflow: 'hidden',
    width: wp(56),
  },
  texts: { flex: 1, gap: hp(4) },
  name: { fontWeight: '600' },
  description: { ...type.small, color: colors.soft },
  until: { ...type.small, color: colors.faint },
  ring: {
    alignItems: 'center',
    borderColor: colors.faint,
    borderRadius: wp(12),
    borderWidth: 1.5,
    height: wp(24),
    justifyContent: 'center',
    width: wp(24),
  },
  filled: { backgroundColor: colors.accent, borderColor: colors.accent },
});
