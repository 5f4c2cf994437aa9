import { type Position } from '@/components/tyres/wheels';
import { type TextKey } from '@/i18n';

/** What is known of a tyre. A text without value is empty, a size without value is 0. */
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

/** A place for a tyre, as it is stored and as it travels in drafts. */
export interface Wheel {
  name: string;
  /** The tyre has passed all checks. Only such tyres are counted and sent. */
  hasRegis: boolean;
  /** The tyre was entered through the form for unknown serial numbers, and opens in it again. */
  manualInput?: boolean;
  data: Tyre;
}

export type WheelMap = Record<Position, Wheel>;

/** The parts of the form that takes over when a serial number is unknown, one after the other. */
export type ManualPart = 'dot' | 'pattern' | 'size';

/** Each is a function in `tyreRules.ts`. */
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

/** What a market asks about a tyre and how it judges the answers. */
export interface TyreEntry {
  /**
   * The serial number: asked for or not, and when its label says that it must be there. `bySetting`
   * follows `serial_number_required`.
   */
  serial: 'none' | 'unlessDot' | 'bySetting';
  /** `serial_number_placeholder` where a market has no words of its own. */
  serialPlaceholder?: TextKey;
  /** Its tip shows the picture without the description, which exists in English only. */
  plainSerialTip?: true;
  /** IN: with `disable_barcode_input` the serial number can only be scanned. */
  scanOnlyBySetting?: true;
  /** The serial number can be photographed where the settings say so. */
  serialPhoto?: true;
  dot: 'none' | 'code' | 'codeAndWeek' | 'required';
  /** IN: no patterns are recommended. */
  plainPatterns?: true;
  /** IN: what is scanned may be a QR code that an outside service translates. */
  scansQrCodes?: true;
  /** JP: the size and pattern of the tyre entered before can be pasted. */
  pastesPrevious?: true;
  /** TW: every full serial number is told to the service when the sheet closes. */
  reportsSerials?: true;
  /** The checks of Done in their order; the first fault speaks. */
  rules: TyreRule[];
  /** Where an unknown serial number leads to a form in parts. */
  manual?: {
    parts: ManualPart[];
    rules: TyreRule[];
    /** Which part a fault opens. */
    opens: Partial<Record<TyreRule, ManualPart>>;
  };
}

/** The tyres and the mileage of one registration, as a market wants them. */
export interface TyresStep {
  shownAs: 'wheels' | 'list';
  /** Stands above the list. */
  title?: TextKey;
  entry: TyreEntry;
  mileage: 'none' | 'required' | 'bySetting';
  /** What is said about an empty mileage. */
  mileageMissing?: TextKey;
  /** The mileage is photographed too, where the settings say so; `first` asks for the photo first. */
  mileagePhoto?: true | 'first';
  /** A mileage may be 0, or begin with it. */
  anyMileage?: true;
  /** `mileage_limit` counts. */
  mileageLimited?: true;
  /** No tyre is entered before there is a vehicle. */
  needsVehicle?: true;
  /** At a wheel too, a change that is closed without Done is dropped and the tyre stays accepted. */
  keepsAccepted?: true;
  /** The tyres' sizes must match where `validate_tyre_size` is on. */
  sizesMatch?: true;
  /** TW: the service may forbid new tyres for a vehicle. */
  entryLock?: true;
}
