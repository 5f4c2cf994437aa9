import { type Position } from '@/components/tyres/wheels';
import { type TextKey } from '@/i18n';

/** A tyre's details. A missing string is empty, and a missing size is 0. */
export interface Tyre {
  serialNumber: string;
  dot: string;
  /** Week and two-digit year, such as "0325". */
  dotWeek: string;
  pattern: string;
  section: string | number;
  aspect: string | number;
  rim: string | number;
  /** The product's id, from the look-up by serial number. */
  internalProductId: number | string | null;
  serialNumberImage: string;
  articleCode: string;
  origin: string;
  plantCode: string;
}

/** A wheel position and its tyre, as saved in storage and in drafts. */
export interface Wheel {
  name: string;
  /** The tyre has passed all checks. Only such tyres are counted and sent. */
  hasRegis: boolean;
  /** The user has deleted the tyre. Its data stays, for when the wheel is opened again. */
  deleted?: boolean;
  /** The tyre was entered in the manual form (for unknown serial numbers), and reopens in it. */
  manualInput?: boolean;
  data: Tyre;
  /** The details that were found for the serial number and the DOT code, not entered by hand. */
  found?: Record<'serialNumber' | 'dot', (keyof Tyre)[]>;
}

export type WheelMap = Record<Position, Wheel>;

/** The steps of the manual form, which opens when the service doesn't know a serial number. */
export type ManualPart = 'dot' | 'pattern' | 'size';

/** The validation rules implemented in `tyreRules.ts`. */
export type TyreRule =
  | 'complete'
  | 'serialPhoto'
  | 'notBlacklisted'
  | 'dotGiven'
  | 'weekGiven'
  | 'weekGivenWithDot'
  | 'weekValid'
  | 'dotWeekInOrder'
  | 'serialGiven'
  | 'serialLength'
  | 'serialFull'
  | 'serialFullWhereRequired'
  | 'serialFullUnlessDot'
  | 'notTwice'
  | 'notRegistered'
  | 'known'
  | 'programme'
  | 'extendedWarranty';

/** A market's configuration of the tyre sheet: its fields and validation rules. */
export interface TyreEntry {
  /**
   * When the serial number is marked as required: `unlessDot` unless tyres are identified by DOT
   * code, `bySetting` if `serial_number_required` is on. `none` hides the field.
   */
  serial: 'none' | 'unlessDot' | 'bySetting';
  /** Defaults to `serial_number_placeholder`. */
  serialPlaceholder?: TextKey;
  /** The serial number's tip shows only the picture, because its description is English only. */
  plainSerialTip?: true;
  /** IN: with `disable_barcode_input` the serial number can only be scanned. */
  scanOnlyBySetting?: true;
  /** Shows the serial number photo field, if the settings enable it. */
  serialPhoto?: true;
  dot: 'none' | 'code' | 'codeAndWeek' | 'required';
  /** IN: no patterns are recommended. */
  plainPatterns?: true;
  /** The search field of the patterns says "Pattern" instead of the usual text. */
  namedSearch?: true;
  /**
   * IN: the scanner also accepts QR codes, which an external service converts to serial numbers.
   */
  scansQrCodes?: true;
  /** JP: the previous tyre's size and pattern can be pasted. */
  pastesPrevious?: true;
  /** TW: a complete serial number is reported to the service when the sheet closes. */
  reportsSerials?: true;
  /** The rules that Done runs, in order. Only the first error is shown. */
  rules: TyreRule[];
  /** If set, an unknown serial number opens the step-by-step manual form. */
  manual?: {
    parts: ManualPart[];
    rules: TyreRule[];
    /** The step of the form to open when a rule fails. */
    opens: Partial<Record<TyreRule, ManualPart>>;
  };
}

/** A market's configuration of the tyres step, including the mileage. */
export interface TyresStep {
  shownAs: 'wheels' | 'list';
  /** The heading above the list. */
  title?: TextKey;
  entry: TyreEntry;
  mileage: 'none' | 'required' | 'bySetting';
  /** The error for an empty mileage. */
  mileageMissing?: TextKey;
  /** Shows the mileage photo field. `first` puts it above the mileage. */
  mileagePhoto?: true | 'first';
  /** Allows a mileage of 0, or with leading zeros. */
  anyMileage?: true;
  /** Applies the `mileage_limit` setting. */
  mileageLimited?: true;
  /** Tyres can only be entered after a vehicle is chosen. */
  needsVehicle?: true;
  /** The tyre sizes must match if `validate_tyre_size` is on. */
  sizesMatch?: true;
  /** TW: the service may forbid new tyres for a vehicle. */
  entryLock?: true;
}
