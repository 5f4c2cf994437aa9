import { formatPlate, formatPlateJP, isPlate, isTwoPartPlate, joinPlate } from '@/services/formats';
import { type Market } from '@/services/markets';

/** In TW and TH a plate has two parts, and `plateNumber` contains them joined. */
export interface Plate {
  plateNumber: string;
  plateHead?: string;
  plateEnd?: string;
}

/** How a market's plates are entered. */
export interface PlateForm {
  /** The plate is entered in two fields. */
  split?: true;
  /** The second field has a numeric keyboard. */
  numericEnd?: true;
  /** Filters the text while the user types. */
  typed: (text: string) => string;
  /** Formats the text on blur. */
  left: (text: string) => string;
  valid: (plate: Plate) => boolean;
}

const formOf = (code: Market): PlateForm => ({
  typed: (text) => formatPlate(text, { code }),
  left: (text) => formatPlate(text, { code, letters: 'upper' }),
  valid: ({ plateNumber }) => isPlate(plateNumber, code),
});

/** Doesn't filter: a typed part is filtered already, and one from the service must stay whole. */
const inCapitals = (part: string) => part.trim().toUpperCase();

export const plateForms: Record<Market, PlateForm> = {
  AU: formOf('AU'),
  IN: formOf('IN'),
  MY: formOf('MY'),
  // Japanese keyboards compose text in the field, so only whitespace may be removed while typing.
  JP: { ...formOf('JP'), typed: (text) => text.replace(/\s/g, ''), left: formatPlateJP },
  TW: {
    ...formOf('TW'),
    split: true,
    left: inCapitals,
    valid: ({ plateHead = '', plateEnd = '' }) => plateHead.length >= 2 && plateEnd.length >= 2,
  },
  KR: formOf('KR'),
  TH: {
    ...formOf('TH'),
    split: true,
    numericEnd: true,
    left: inCapitals,
    typed: (text) => formatPlate(text, { code: 'TH' }).slice(0, 4),
    valid: ({ plateHead = '', plateEnd = '' }) => isTwoPartPlate(plateHead, plateEnd, 'TH'),
  },
};

/** Returns the plate with `plateNumber` joined from its parts, if the form is split. */
export const wholePlate = (
  { split }: PlateForm,
  { plateNumber, plateHead = '', plateEnd = '' }: Plate,
): Plate =>
  split ? { plateHead, plateEnd, plateNumber: joinPlate(plateHead, plateEnd) } : { plateNumber };

/** Formats a plate as on blur. Also needed on submit, as a button press may not blur the field. */
export const finishedPlate = (form: PlateForm, { plateNumber, plateHead, plateEnd }: Plate) =>
  wholePlate(form, {
    plateNumber: form.left(plateNumber),
    plateHead: form.left(plateHead ?? ''),
    plateEnd: form.left(plateEnd ?? ''),
  });

/** Whether each of the plate's fields is filled in. */
export const hasAllParts = ({ split }: PlateForm, plate: Plate): boolean =>
  Boolean(split ? plate.plateHead && plate.plateEnd : plate.plateNumber);
