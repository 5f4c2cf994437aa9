/*
 * Draws the input fields for one tyre: serial number with an optional photo, DOT code, pattern and
 * size. The components read the values from `data` but write through `tyre.set`, so the displayed
 * details can come from somewhere other than the open entry. Leaving the serial number or DOT
 * field starts `tyre.lookUp`, while a pattern or size change is only stored. `entry` and
 * `settings` decide what is required, and whether the serial photo appears.
 */
import { FormText } from '@/components/forms/FormText';
import { PhotoField } from '@/components/PhotoField';
import { ScanButton } from '@/components/ScanButton';
import { DotRow, PatternRow, SizeRow } from '@/components/tyres/factFields';
import { useTips } from '@/components/tyres/tips';
import { type Catalogue } from '@/components/tyres/useCatalogue';
import { useTexts } from '@/i18n/useTexts';
import { formatSerialNumber } from '@/services/formats';
import { type RequestError, useErrorMessage } from '@/services/requestError';
import { type Fact } from '@/services/tyreFacts';

import { type RegistrationSettings } from '../useRegistrationSettings';
import { type Tyre, type TyreEntry } from './types';
import { type OpenEntry } from './tyreEntry';

export interface FieldProps {
  /**
   * Takes the edits. `data` is only for display and is not written to here.
   */
  tyre: OpenEntry;
  /** The details to show. */
  data: Tyre;
  /** The read-only fields. */
  locked: readonly Fact[];
  /**
   * The fixed options for how a tyre is entered. Some of them, such as 'bySetting', hand the
   * decision over to `settings`.
   */
  entry: TyreEntry;
  settings: RegistrationSettings;
  catalogue: Catalogue;
  /** False while an accepted tyre is shown read-only. */
  editable: boolean;
}

interface SerialProps extends FieldProps {
  /**
   * Whether a lookup is running; it is passed on to the scan button.
   */
  looking: boolean;
  error?: RequestError;
  onScan: () => void;
}

/**
 * Typing is blocked if the tyre is read-only, or if `scanOnlyBySetting` and
 * `disable_barcode_input` are both set. The scan button depends on `editable` alone, so in the
 * second case scanning remains possible. Typed text is stored formatted on each change, but looked
 * up only on blur.
 */
export function SerialFields({
  tyre,
  data,
  entry,
  settings,
  editable,
  looking,
  error,
  onScan,
}: SerialProps) {
  const { t } = useTexts();
  const tips = useTips();
  const getErrorMessage = useErrorMessage();
  // The image also affects whether its field is shown: a read-only tyre without a photo has no
  // photo field, and one with a photo gets the field without `onChange`. Removing a photo stores
  // an empty string, because the handler's default replaces undefined.
  const { serialNumber, serialNumberImage } = data;
  // With 'bySetting' the service's flag decides. Otherwise the serial number is required unless
  // `tyre_identify` is 'dot', so an unset `tyre_identify` makes it required too.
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
        editable={editable && !(entry.scanOnlyBySetting && settings.disable_barcode_input)}
        value={serialNumber}
        onChangeText={(text) => tyre.set({ serialNumber: formatSerialNumber(text) })}
        onBlur={() => void tyre.lookUp()}
        error={error && getErrorMessage(error)}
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

/**
 * `entry.dot` can make the row required or leave out the week, but not both, since each needs a
 * different value. Any other value does neither. The lookup on leaving is not awaited.
 */
export const DotFields = ({ tyre, data, locked, entry }: FieldProps) => (
  <DotRow
    tyre={data}
    onChange={tyre.set}
    onLeave={() => void tyre.lookUp()}
    locked={locked}
    required={entry.dot === 'required'}
    withoutWeek={entry.dot === 'code'}
  />
);

/**
 * Unlike `DotFields`, this passes no `onLeave`, so choosing a pattern starts no lookup from here.
 */
export const PatternField = ({ tyre, data, locked, entry, catalogue }: FieldProps) => (
  <PatternRow
    tyre={data}
    onChange={tyre.set}
    locked={locked}
    catalogue={catalogue}
    plain={entry.plainPatterns}
    namedSearch={entry.namedSearch}
  />
);

/**
 * Uses nothing from `entry`, so the size is entered the same way whatever the entry options are;
 * only `locked` restricts it.
 */
export const SizeField = ({ tyre, data, locked, catalogue }: FieldProps) => (
  <SizeRow tyre={data} onChange={tyre.set} locked={locked} catalogue={catalogue} />
);
