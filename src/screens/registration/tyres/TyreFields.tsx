import { StyleSheet, View } from 'react-native';

import { FieldBox, fieldBox, FieldInput, FormRow } from '@/components/forms/FormRow';
import { FormText } from '@/components/forms/FormText';
import { PhotoField } from '@/components/PhotoField';
import { SinglePicker } from '@/components/pickers/SinglePicker';
import { SizePicker } from '@/components/pickers/SizePicker';
import { ScanButton } from '@/components/ScanButton';
import { colors, hp } from '@/components/theme';
import { useTexts } from '@/i18n/useTexts';
import { formatDot, formatDotWeek, formatSerialNumber } from '@/services/formats';
import { type Refusal, useFailureWords } from '@/services/refusal';
import { useTips } from '@/services/tips';
import { sizeParts } from '@/services/tyreFacts';

import { type RegistrationSettings } from '../useRegistrationSettings';
import { type OpenEntry } from './tyreEntry';
import { type TyreForm } from './tyreForm';
import { type TyreEntry } from './types';
import { type Catalogue } from './useCatalogue';

export interface FieldProps {
  tyre: OpenEntry;
  form: TyreForm;
  entry: TyreEntry;
  settings: RegistrationSettings;
  catalogue: Catalogue;
  /** False while an accepted tyre is only shown. */
  editable: boolean;
}

interface SerialProps extends FieldProps {
  looking: boolean;
  failure?: Refusal;
  onScan: () => void;
}

export function SerialFields({
  tyre,
  form,
  entry,
  settings,
  editable,
  looking,
  failure,
  onScan,
}: SerialProps) {
  const { t } = useTexts();
  const tips = useTips();
  const failureWords = useFailureWords();
  const { serialNumber, serialNumberImage } = form.tyre;
  const required =
    entry.serial === 'bySetting'
      ? settings.serial_number_required
      : settings.tyre_identify !== 'dot';
  const photo = t('consumer_register_tyre.serial_number_photo');
  return (
    <>
      <FormText
        name="serialNumber"
        label={t('register_tyre.step_three.cartyre.serial_number')}
        required={required}
        tip={{ ...tips.serial_number_tip, ...(entry.plainSerialTip && { description: '' }) }}
        placeholder={t(
          entry.serialPlaceholder ?? 'register_tyre.step_three.cartyre.serial_number_placeholder',
        )}
        keyboardType="numbers-and-punctuation"
        editable={editable && !settings.disable_barcode_input}
        value={serialNumber}
        onChangeText={(text) => tyre.set({ serialNumber: formatSerialNumber(text) })}
        onBlur={() => void tyre.lookUp()}
        fault={failure && failureWords(failure)}
        suffix={editable && <ScanButton looking={looking} onPress={onScan} />}
      />
      {entry.serialPhoto && settings.serial_nubmer_image && (editable || serialNumberImage) && (
        <PhotoField
          name="serialPhoto"
          label={photo}
          placeholder={photo}
          required={settings.serial_nubmer_image_required}
          photo={serialNumberImage}
          onChange={editable ? (url = '') => tyre.set({ serialNumberImage: url }) : undefined}
        />
      )}
    </>
  );
}

export function DotFields({ tyre, form, entry, editable }: FieldProps) {
  const { t } = useTexts();
  const tips = useTips();
  const open = (fact: 'dot' | 'dotWeek') => editable && !form.locked.includes(fact);
  const weekOpen = entry.dot !== 'code' && open('dotWeek');
  const weekName = t('register_tyre.step_three.cartyre.dot_week');
  return (
    <FormRow
      name="dot"
      label={t('register_tyre.step_three.cartyre.dot')}
      required={entry.dot === 'required'}
      tip={tips.dot_tip}
    >
      <FieldBox style={!open('dot') && !weekOpen && fieldBox.closed}>
        <FieldInput
          aria-label={t('register_tyre.step_three.cartyre.dot')}
          placeholder={t('register_tyre.step_three.cartyre.dot_placeholder')}
          autoCapitalize="characters"
          editable={open('dot')}
          value={form.tyre.dot}
          onChangeText={(text) => tyre.set({ dot: formatDot(text) })}
          onBlur={() => void tyre.lookUp()}
          style={styles.dot}
        />
        {entry.dot !== 'code' && (
          <>
            <View style={styles.line} />
            <FieldInput
              aria-label={weekName}
              placeholder={weekName}
              inputMode="numeric"
              editable={weekOpen}
              value={form.tyre.dotWeek}
              onChangeText={(text) => tyre.set({ dotWeek: formatDotWeek(text) })}
              style={styles.week}
            />
          </>
        )}
      </FieldBox>
    </FormRow>
  );
}

export function PatternField({ tyre, form, entry, catalogue, editable }: FieldProps) {
  const { t } = useTexts();
  const tips = useTips();
  const { pattern } = form.tyre;
  const { patterns, recommended, blacklist, failures } = catalogue;
  const failureWords = useFailureWords();
  return (
    <SinglePicker
      name="pattern"
      label={t('register_tyre.step_three.cartyre.pattern')}
      required
      tip={blacklist.length > 0 ? { ...tips.pattern_tip, lines: blacklist } : undefined}
      placeholder={t('register_tyre.step_three.cartyre.pattern_placeholder')}
      searchPlaceholder={t('register_tyre.step_three.cartyre.pattern')}
      options={patterns}
      emptyText={failures.patterns && failureWords(failures.patterns)}
      recommended={entry.plainPatterns ? undefined : recommended}
      value={pattern ? { id: pattern, name: pattern } : undefined}
      onChange={(option) => tyre.set({ pattern: option?.name ?? '' })}
      disabled={!editable || form.locked.includes('pattern')}
    />
  );
}

export function SizeField({ tyre, form, catalogue, editable }: FieldProps) {
  const { section, aspect, rim } = form.tyre;
  const failureWords = useFailureWords();
  const locked = sizeParts.filter((part) => form.locked.includes(part));
  return (
    <SizePicker
      name="size"
      options={catalogue.sizes}
      emptyText={catalogue.failures.sizes && failureWords(catalogue.failures.sizes)}
      value={{ section, aspect, rim }}
      onChange={tyre.set}
      fixed={Object.fromEntries(locked.map((part) => [part, form.tyre[part]]))}
      disabled={!editable || locked.length === sizeParts.length}
    />
  );
}

const styles = StyleSheet.create({
  dot: { flex: 3 },
  week: { flex: 2 },
  line: { backgroundColor: colors.grey, height: hp(20), width: 1 },
});
