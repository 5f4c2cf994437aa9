/*
 * Leads the user through a tyre's details one part at a time, with a breadcrumb, the open part's
 * fields and a single button. The component has no state of its own: `show` records the chosen
 * part through `tyre.change`, and the `part` prop decides what is drawn. Continue checks the open
 * part before moving on, a press on the breadcrumb moves without a check, and the button of the
 * size part calls `onDone`.
 */
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { filled, validateAndShowErrors } from '@/components/forms/rules';
import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { Text } from '@/components/Text';
import { accentAt, colors, hp, type, wp } from '@/components/theme';
import { type Translate, useTexts } from '@/i18n/useTexts';

import { Breadcrumb } from './Breadcrumb';
import { type ManualPart } from './types';
import { DotFields, type FieldProps, PatternField, SizeField } from './TyreFields';
import { firstTyreError } from './tyreRules';

interface Props extends FieldProps {
  part: ManualPart;
  /**
   * The parts in the order Continue visits them. 'size' belongs at the end: its button finishes
   * the form, while any other part needs an entry after it to open.
   */
  parts: ManualPart[];
  /** Whether to show the notice that explains why this form opened. */
  notice: boolean;
  onDone: () => Promise<void>;
}

/**
 * `Breadcrumb` uses these names as keys, so no two parts may have the same text.
 */
const partName = (part: ManualPart, t: Translate) =>
  ({
    dot: t('register_tyre.carInfo_step.input_dot'),
    pattern: t('register_tyre.carInfo_step.select_pattern'),
    size: t('register_tyre.carInfo_step.select_sar'),
  })[part];

/** The step-by-step form for a tyre whose serial number the service doesn't know. */
export function ManualForm({ part, parts, notice, onDone, ...fields }: Props) {
  const { label, t } = useTexts();
  const { tyre, data, entry, settings, catalogue } = fields;
  const index = parts.indexOf(part);
  // Changes only `manual` and copies the rest of the form state, which also holds the `notice`
  // flag.
  const show = (manual: ManualPart) => tyre.change((form) => ({ ...form, manual }));

  const next = async () => {
    const { blacklist } = catalogue;
    // `others` is empty, so the rules judge this tyre alone, without comparing it with the other
    // tyres of the registration.
    const context = { tyre: data, others: [], entry, settings, blacklist };
    // Only the 'dot' part has rules to run here. For 'pattern' the list is empty, and the check
    // below covers it instead.
    const error = await firstTyreError(
      part === 'dot' ? ['weekGivenWithDot', 'weekValid'] : [],
      context,
    );
    // False for the 'dot' part, so a pattern that is still missing can't block Continue before the
    // user has reached its step.
    const pattern = part === 'pattern' && filled('pattern', data.pattern);
    // A tyre error is attached to the 'dot' field whichever of the two week rules raised it. The
    // next part opens only if neither check reports an error.
    if (validateAndShowErrors([error && { field: 'dot', message: error.message }, pattern]))
      show(parts[index + 1]);
  };

  return (
    <>
      {notice && (
        <View role="status" style={styles.notice}>
          <Text style={styles.noticeText}>{t('register_tyre.step_three.manualInputToast')}</Text>
          <IconButton
            label={label('close')}
            picture={images.XIcon}
            size={14}
            onPress={() => tyre.change((form) => ({ ...form, notice: false }))}
          />
        </View>
      )}
      <Breadcrumb
        steps={parts.map((part) => partName(part, t))}
        current={index}
        onChange={(at) => show(parts[at])}
      />
      {part === 'dot' && <DotFields {...fields} />}
      {part === 'pattern' && <PatternField {...fields} />}
      {part === 'size' && <SizeField {...fields} />}
      {part === 'size' ? (
        <Button title={t('register_tyre.step_three.cartyre.done')} onPress={onDone} />
      ) : (
        <Button title={t('register_tyre.continue')} onPress={next} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  notice: {
    alignItems: 'center',
    backgroundColor: accentAt(0.14),
    borderRadius: wp(12),
    flexDirection: 'row',
    paddingLeft: wp(14),
    paddingVertical: hp(8),
  },
  noticeText: { ...type.note, color: colors.soft, flex: 1 },
});
