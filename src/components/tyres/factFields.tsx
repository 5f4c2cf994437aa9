/*
 * Provides the form rows for a tyre's DOT code, pattern and size, and a button for pasting. The
 * rows hold no values: each shows what is in tyre and reports edits through onChange, so the
 * parent must store them for an input to change. The locked list makes fields read-only one by
 * one, and the catalogue supplies the options and load errors of the two pickers.
 */
import { StyleSheet, View } from 'react-native';

import { type Id } from '@/contract/read';
import { type TextKey } from '@/i18n';
import { useTexts } from '@/i18n/useTexts';
import { formatDot, formatDotWeek } from '@/services/formats';
import { pick } from '@/services/pick';
import { type Fact, type SizePart, sizeParts } from '@/services/tyreFacts';

import { FieldInput } from '../forms/FieldInput';
import { FieldBox, fieldBox, FormRow } from '../forms/FormRow';
import { Icon } from '../Icon';
import { images } from '../images';
import { Spinner } from '../Loading';
import { SinglePicker } from '../pickers/SinglePicker';
import { SizePicker } from '../pickers/SizePicker';
import { Text } from '../Text';
import { colors, hp, minTouchSize, type, wp } from '../theme';
import { Touchable } from '../Touchable';
import { useTips } from './tips';
import { type Catalogue } from './useCatalogue';

// The fields for entering a tyre. Their names in a form's rules are `dot`, `pattern` and `size`.

/** A tyre's form values. Missing strings are empty and missing sizes are 0. */
export interface Entered extends Record<SizePart, Id> {
  dot: string;
  dotWeek: string;
  pattern: string;
}

interface Props {
  tyre: Entered;
  /**
   * Receives just the fields that changed, so the parent must merge them into the tyre and not
   * replace it.
   */
  onChange: (facts: Partial<Entered>) => void;
  /** The read-only fields. */
  locked: readonly Fact[];
}

interface DotProps extends Props {
  /**
   * Called when the DOT input loses focus, but not when the week input does.
   */
  onLeave: () => void;
  /** Shows a spinner while the DOT code is being looked up. */
  looking?: boolean;
  /**
   * Passed on to the form row. Nothing here checks that a code was entered.
   */
  required?: boolean;
  /**
   * Removes the week input and the line before it, for forms that ask for the code alone.
   */
  withoutWeek?: boolean;
  /** Overrides the default labels, which are the registration forms'. */
  labels?: Record<'label' | 'placeholder' | 'week', TextKey>;
}

/**
 * These are text keys and not texts, so they are translated on each render.
 */
const defaultLabels = {
  label: 'register_tyre.step_three.cartyre.dot',
  placeholder: 'register_tyre.step_three.cartyre.dot_placeholder',
  week: 'register_tyre.step_three.cartyre.dot_week',
} as const;

export function DotRow({ tyre, onChange, locked, labels = defaultLabels, ...props }: DotProps) {
  const { t } = useTexts();
  const tips = useTips();
  // The code and the week share a box but lock separately. If just dot is locked, the week can
  // still be typed in.
  const dotOpen = !locked.includes('dot');
  // A week that isn't shown counts as closed. The box therefore looks closed when the code is
  // locked and the week is either locked or left out.
  const weekOpen = !props.withoutWeek && !locked.includes('dotWeek');
  return (
    <FormRow name="dot" label={t(labels.label)} required={props.required} tip={tips.dot_tip}>
      <FieldBox style={!dotOpen && !weekOpen && fieldBox.closed}>
        <FieldInput
          aria-label={t(labels.label)}
          placeholder={t(labels.placeholder)}
          autoCapitalize="characters"
          editable={dotOpen}
          value={tyre.dot}
          onChangeText={(text) => onChange({ dot: formatDot(text) })}
          onBlur={props.onLeave}
          style={styles.dot}
        />
        {props.looking && <Spinner size={18} />}
        {!props.withoutWeek && (
          <>
            <View style={styles.line} />
            <FieldInput
              aria-label={t(labels.week)}
              placeholder={t(labels.week)}
              inputMode="numeric"
              editable={weekOpen}
              value={tyre.dotWeek}
              onChangeText={(text) => onChange({ dotWeek: formatDotWeek(text) })}
              style={styles.week}
            />
          </>
        )}
      </FieldBox>
    </FormRow>
  );
}

interface ChoiceProps extends Props {
  catalogue: Catalogue;
}

interface PatternProps extends ChoiceProps {
  /** Opens the full list instead of the recommended patterns. */
  plain?: true;
  /** The search field asks for a pattern instead of any keyword. */
  namedSearch?: boolean;
}

export function PatternRow({ tyre, onChange, locked, ...props }: PatternProps) {
  const { t } = useTexts();
  const tips = useTips();
  // The form stores a pattern as its name, while the picker works with options, so the name serves
  // as the id too. An empty string means no choice and becomes undefined, and clearing the picker
  // turns back into an empty string.
  const { pattern } = tyre;
  // The blacklist supplies the lines of the tip. If it is empty, the row has no tip.
  const { patterns, recommended, blacklist, errors } = props.catalogue;
  return (
    <SinglePicker
      name="pattern"
      label={t('register_tyre.step_three.cartyre.pattern')}
      required
      tip={blacklist.length > 0 ? { ...tips.pattern_tip, lines: blacklist } : undefined}
      placeholder={t('register_tyre.step_three.cartyre.pattern_placeholder')}
      searchPlaceholder={
        props.namedSearch ? t('register_tyre.step_three.cartyre.pattern') : undefined
      }
      options={patterns}
      loadError={errors.patterns}
      recommended={props.plain ? undefined : recommended}
      value={pattern ? { id: pattern, name: pattern } : undefined}
      onChange={(option) => onChange({ pattern: option?.name ?? '' })}
      disabled={locked.includes('pattern')}
    />
  );
}

export function SizeRow({ tyre, onChange, locked, catalogue }: ChoiceProps) {
  const { section, aspect, rim } = tyre;
  // The size is one picker, but its parts can be locked singly. With section and rim locked, those
  // two values are passed as fixed and the aspect can still be chosen. The picker is disabled when
  // every part is locked.
  const fixed = sizeParts.filter((part) => locked.includes(part));
  return (
    <SizePicker
      name="size"
      options={catalogue.sizes}
      loadError={catalogue.errors.sizes}
      value={{ section, aspect, rim }}
      onChange={onChange}
      fixed={pick(tyre, fixed)}
      disabled={fixed.length === sizeParts.length}
    />
  );
}

/** The button that copies the previous tyre's values. */
export function PasteButton({ onPress }: { onPress: () => void }) {
  const { t } = useTexts();
  // Serves as both the visible text and the label for screen readers, which keeps the two the
  // same.
  const title = t('register_tyre.step_two.copy_tips');
  return (
    <Touchable label={title} onPress={onPress} style={styles.paste}>
      <Icon source={images.copyIcon} size={18} />
      <Text style={styles.pasteText}>{title}</Text>
    </Touchable>
  );
}

/**
 * The code gets three fifths of the width that the two inputs share, and the week two fifths.
 */
const styles = StyleSheet.create({
  dot: { flex: 3 },
  week: { flex: 2 },
  line: { backgroundColor: colors.grey, height: hp(20), width: 1 },
  paste: {
    alignItems: 'center',
    alignSelf: 'center',
    flexDirection: 'row',
    gap: wp(8),
    minHeight: minTouchSize,
  },
  pasteText: { ...type.body, color: colors.accent },
});
