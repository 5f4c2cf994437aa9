/*
 * Lets the user pick the parts of a tyre size together and hands them over in one go. Opening the
 * page starts an empty draft, each pressed number is added to it, and the parent's `value` shows
 * through for parts that weren't touched. Confirming passes on only the drafted parts, while
 * cancelling throws the draft away. Whether a draft exists is also what decides if the page is
 * open.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import { type Translate, useTexts } from '@/i18n/useTexts';
import { pick } from '@/services/pick';
import { type RequestError, useErrorMessage } from '@/services/requestError';
import { sameId } from '@/services/sameId';
import { type SizePart, sizeParts } from '@/services/tyreFacts';

import { Button } from '../Button';
import { FieldButton, FormRow, type RowProps } from '../forms/FormRow';
import { Text, useLargeText } from '../Text';
import { colors, hp, minTouchSize, tightScale, type, wp } from '../theme';
import { Touchable } from '../Touchable';
import { type OptionId } from './options';
import { PickerArrow } from './PickerField';
import { PickerModal, PickerTop } from './PickerModal';
import { useListState } from './useListState';

/**
 * A part may be missing or null, and both count as not chosen.
 */
export type TyreSize = Partial<Record<SizePart, OptionId | null>>;

interface Props extends RowProps {
  /**
   * The numbers also serve as React keys, so a part mustn't list the same one twice. A part with
   * an empty list shows just its heading.
   */
  options: Record<SizePart, readonly OptionId[]>;
  /** The error from loading the options. */
  loadError?: RequestError;
  /**
   * The field shows 0 for a missing part. On the page, these numbers are marked until the user
   * picks another one for the same part.
   */
  value: TyreSize;
  /** Called on confirm with the parts that the user selected. */
  onChange: (chosen: Partial<Record<SizePart, OptionId>>) => void;
  /** Parts already known from a look-up. The picker hides them. */
  fixed?: TyreSize;
  disabled?: boolean;
}

/**
 * Builds the titles on each call, so they follow the `t` that is passed in.
 */
const titleOf = (part: SizePart, t: Translate) =>
  ({
    section: t('register_tyre.step_three.cartyre.SAR.section'),
    aspect: t('register_tyre.step_three.cartyre.SAR.aspect'),
    rim: t('register_tyre.step_three.cartyre.SAR.RIM'),
  })[part];

/** A picker for a tyre's section width, aspect ratio and rim size, all on one page. */
export function SizePicker({
  options,
  loadError,
  value,
  onChange,
  fixed = {},
  disabled,
  ...row
}: Props) {
  const { label, t } = useTexts();
  const getErrorMessage = useErrorMessage();
  // The draft: the numbers pressed since the page was opened. Undefined means closed, and an empty
  // object means open with nothing pressed yet.
  const [chosen, setChosen] = useListState<Partial<Record<SizePart, OptionId>>>(disabled);
  const open = chosen !== undefined;
  // Dropping the draft is what closes the page, so the next opening starts from `value` again.
  const close = () => setChosen(undefined);
  // A missing, null or 0 entry in `fixed` counts as unknown. If `fixed` holds a rim of 16, the
  // page leaves out the rim, but the field still shows that part from `value`.
  const offered = sizeParts.filter((part) => !fixed[part]);
  const title = row.label ?? label('selectSize');
  return (
    <FormRow {...row}>
      <FieldButton
        value={sizeParts.map((part) => value[part]).join('')}
        role="combobox"
        label={sizeParts.map((part) => `${titleOf(part, t)} ${value[part] || 0}`).join(', ')}
        aria-expanded={open}
        disabled={disabled}
        onPress={() => setChosen({})}
      >
        {sizeParts.map((part) => (
          <View key={part} style={styles.part}>
            <Text maxFontSizeMultiplier={tightScale} style={styles.caption}>
              {titleOf(part, t)}
            </Text>
            <Text style={[styles.number, !value[part] && styles.none]}>{value[part] || 0}</Text>
          </View>
        ))}
        {!disabled && <PickerArrow open={open} />}
      </FieldButton>
      {open && (
        <PickerModal title={title} onClose={close}>
          <PickerTop onCancel={close}>{title}</PickerTop>
          <ScrollView contentContainerStyle={styles.page}>
            {loadError && (
              <Text role="alert" style={styles.loadError}>
                {getErrorMessage(loadError)}
              </Text>
            )}
            {offered.map((part) => (
              <View key={part} role="radiogroup" aria-label={titleOf(part, t)}>
                <Text role="heading" style={styles.title}>
                  {titleOf(part, t)}
                </Text>
                <View style={styles.grid}>
                  {options[part].map((number) => (
                    <NumberButton
                      key={number}
                      number={number}
                      chosen={sameId(number, chosen[part] ?? value[part])}
                      onPress={() => setChosen({ ...chosen, [part]: number })}
                    />
                  ))}
                </View>
              </View>
            ))}
          </ScrollView>
          <Button
            title={t('confirm')}
            onPress={() => {
              // This handler keeps the `chosen` of its own render, so the draft can still be read
              // after the page is told to close.
              close();
              // A look-up may have filled in a part since it was chosen here.
              const given = offered.filter((part) => chosen[part] !== undefined);
              // If the user pressed 205 for the section and 55 for the aspect, and the aspect
              // became fixed meanwhile, only the section is passed on. Untouched parts are absent,
              // and the object is empty if nothing was pressed, so the parent has to merge it into
              // its value.
              onChange(pick(chosen, given));
            }}
            style={styles.confirm}
          />
        </PickerModal>
      )}
    </FormRow>
  );
}

interface NumberProps {
  number: OptionId;
  chosen: boolean;
  onPress: () => void;
}

/**
 * Five numbers fit in a row, or four with large text. The width is on the outer view, whose
 * padding lies inside it, so the percentages still add up to a full row.
 */
const NumberButton = ({ number, chosen, onPress }: NumberProps) => (
  <View style={[styles.cell, { width: useLargeText() ? '25%' : '20%' }]}>
    <Touchable
      role="radio"
      label={String(number)}
      aria-checked={chosen}
      onPress={onPress}
      style={[styles.button, chosen && styles.chosen]}
    >
      <Text style={chosen && styles.chosenText}>{number}</Text>
    </Touchable>
  </View>
);

/**
 * `none` fades the 0 of a missing part, so it doesn't pass for a chosen number. The spaces between
 * the numbers come from the padding of `cell`, because a `gap` on `grid` would add to the
 * percentage widths and push the last number of a full row onto the next line.
 */
const styles = StyleSheet.create({
  // Aligns the numbers at the bottom, even if a caption wraps.
  part: {
    alignItems: 'center',
    alignSelf: 'stretch',
    flex: 1,
    justifyContent: 'flex-end',
    paddingVertical: hp(6),
  },
  caption: { ...type.tiny, color: colors.faint, textAlign: 'center' },
  number: { ...type.body },
  loadError: { color: colors.faint, textAlign: 'center' },
  none: { color: colors.faint },
  page: { gap: hp(24), paddingHorizontal: wp(16), paddingVertical: hp(12) },
  title: { ...type.body, color: colors.soft, marginBottom: hp(8), marginLeft: wp(4) },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { padding: wp(4) },
  button: {
    alignItems: 'center',
    borderColor: colors.line,
    borderRadius: wp(8),
    borderWidth: 1,
    justifyContent: 'center',
    minHeight: minTouchSize,
  },
  chosen: { backgroundColor: colors.line, borderColor: colors.accent },
  chosenText: { color: colors.accent },
  confirm: { margin: wp(20) },
});
