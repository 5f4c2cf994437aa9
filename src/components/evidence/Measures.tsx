/*
 * Draws the inputs for tread depths and mileage, along with the figures that follow from them: the
 * worn rate and the distance driven. The caller holds the values, and typed text reaches its
 * `onChange` only through `ifMeasure`. Values stay strings during typing, so that a half-typed
 * "5." isn't lost. `asDepth` and `asMileage` tidy them for calculating and saving.
 */
import { StyleSheet, View } from 'react-native';

import { type Translate, useTexts } from '@/i18n/useTexts';

import { FieldInput } from '../forms/FieldInput';
import { affix, FieldBox, fieldBox, FormRow } from '../forms/FormRow';
import { FormText } from '../forms/FormText';
import { Text, useTextScale } from '../Text';
import { colors, hp, type, wp } from '../theme';
import { drivenSince } from './checks';
import { type EvidenceForm, greatestDepth, type Known, wornRate } from './evidence';

interface Props<Value> {
  value: Value;
  onChange: (value: Value) => void;
  form: EvidenceForm;
  known: Known;
}

/**
 * Matched to the fields by position, so there are names for up to three depths.
 */
const depthNames = ['tread_depth.depth1', 'tread_depth.depth2', 'tread_depth.depth3'] as const;

export function DepthFields({ value: depths, onChange, form, known }: Props<string[]>) {
  const { t } = useTexts();
  // With large text the fields wrap onto several lines.
  const flexBasis = wp(70) * useTextScale();
  // A lone field takes the general title as its label and always shows its unit. With several,
  // each has its own name as placeholder, and the unit appears once something is typed.
  const single = depths.length === 1;
  // `EvidenceList` fills in the depths under this same condition, so the two must change together.
  const locked = Boolean(known.unused && known.originalDepth);
  const rate = form.showsWornRate && wornRate(depths.map(asDepth), known.originalDepth);
  return (
    <FormRow name="depths" label={t('tread_depth.title')} hint={depthHint(form, known, t)}>
      <View style={styles.depths}>
        {depths.map((depth, place) => (
          <FieldBox key={place} style={[styles.depth, { flexBasis }, locked && fieldBox.closed]}>
            <FieldInput
              aria-label={t(single ? 'tread_depth.title' : depthNames[place])}
              placeholder={single ? undefined : t(depthNames[place])}
              value={depth}
              onChangeText={ifMeasure((typed) =>
                onChange(depths.map((other, each) => (each === place ? typed : other))),
              )}
              editable={!locked}
              inputMode="decimal"
            />
            {(single || depth !== '') && affix(t('tread_depth.mm'))}
          </FieldBox>
        ))}
      </View>
      {rate !== undefined && (
        <Text style={styles.result}>{`${t('tread_depth.worn_rate')}: ${rate}%`}</Text>
      )}
    </FormRow>
  );
}

/**
 * Returns no hint if the form wants none or the greatest depth is unknown or 0. Otherwise
 * `original` gives a labelled depth in brackets, `maximum` the maximum text without brackets, and
 * other kinds that text in brackets.
 */
function depthHint({ depthHint: kind }: EvidenceForm, known: Known, t: Translate) {
  const greatest = greatestDepth(known);
  if (!kind || !greatest) return undefined;
  const depth = `${greatest}${t('tread_depth.mm')}`;
  if (kind === 'original') return `( ${t('tread_depth.original_tread_depth')}: ${depth} )`;
  const hint = t('tread_depth.max_tread_depth') + depth;
  return kind === 'maximum' ? hint : `(${hint})`;
}

export function MileageField({ value: mileage, onChange, form, known }: Props<string>) {
  const { t } = useTexts();
  // A registered mileage of 0 is treated like an unknown one: `fromZero` decides whether counting
  // starts at 0. While this is `undefined`, neither the hint nor the distance appears. With 12000
  // registered, typing 15000 shows 3000.
  const registered = known.registeredMileage || (form.mileage?.fromZero && 0);
  const shown = registered !== undefined;
  return (
    <View style={styles.mileage}>
      <FormText
        name="ruleMileage"
        label={t('validate.mileage')}
        hint={
          shown ? `${t('validate.original_mileage')}: ${registered} ${t('mileage.km')}` : undefined
        }
        placeholder={t('validate.mileage')}
        value={mileage}
        onChangeText={ifMeasure(onChange)}
        inputMode="decimal"
        suffix={mileage ? t('validate.km') : undefined}
      />
      {shown && asMileage(mileage) !== '' && (
        <Text style={styles.result}>
          {`${t('validate.mileage')}: ${drivenSince(registered, mileage)} ${t('validate.km')}`}
        </Text>
      )}
    </View>
  );
}

/** Accepts only numbers with at most one decimal. Some keyboards type a comma for the point. */
const ifMeasure = (take: (typed: string) => void) => (text: string) => {
  // NFKC turns full-width digits into plain ones. Only a comma at the end is replaced, which is
  // where it stands when just typed.
  const typed = text.normalize('NFKC').replace(/,$/, '.');
  // Lets through "", ".", "5." and "5.5", since these occur while typing or clearing. For "5.55"
  // `take` isn't called, so the field keeps its previous value.
  if (/^\d*\.?\d?$/.test(typed)) take(typed);
};

/** Treats a lone decimal point as empty. */
export const asMileage = (typed: string) => (typed === '.' ? '' : typed);

/**
 * Completes a trailing point, so "5." becomes "5.0", while "." becomes empty and "5" stays as it
 * is.
 */
export const asDepth = (typed: string) => asMileage(typed).replace(/\.$/, '.0');

const styles = StyleSheet.create({
  depths: { flexDirection: 'row', flexWrap: 'wrap', gap: wp(8) },
  depth: { flexGrow: 1, flexShrink: 1, gap: wp(2), paddingHorizontal: wp(8) },
  mileage: { gap: hp(8) },
  result: { ...type.note, color: colors.accent },
});
