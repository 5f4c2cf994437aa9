import { formatPlate, formatPlateJP, isPlate, isTwoPartPlate, joinPlate } from '@/services/formats';
import { type Market } from '@/services/markets';

/** Two markets write a plate in two parts; `plateNumber` then holds them joined. */
export interface Plate {
  plateNumber: string;
  plateHead?: string;
  plateEnd?: string;
}

/** How a market's plates are entered. */
export interface PlateForm {
  /** Two fields, whose texts are joined. */
  split?: true;
  /** The second one takes digits only. */
  numericEnd?: true;
  /** What a field keeps while somebody types. */
  typed: (text: string) => string;
  /** What a field holds once it is left. */
  left: (text: string) => string;
  valid: (plate: Plate) => boolean;
}

const formOf = (code: Market): PlateForm => ({
  typed: (text) => formatPlate(text, { code }),
  left: (text) => formatPlate(text, { code, letters: 'upper' }),
  valid: ({ plateNumber }) => isPlate(plateNumber, code),
});

/** Typing has filtered a part already. One that came from the service must not be cut. */
const inCapitals = (part: string) => part.trim().toUpperCase();

export const plateForms: Record<Market, PlateForm> = {
  AU: formOf('AU'),
  IN: formOf('IN'),
  MY: formOf('MY'),
  // Japanese keyboards compose in the field: nothing but blanks may be taken away under them.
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

/** With its two parts joined, where it has them. */
export const wholePlate = (
  { split }: PlateForm,
  { plateNumber, plateHead = '', plateEnd = '' }: Plate,
): Plate =>
  split ? { plateHead, plateEnd, plateNumber: joinPlate(plateHead, plateEnd) } : { plateNumber };

/** What a plate becomes when nobody types in it any more. A send button does not leave the field. */
export const finishedPlate = (form: PlateForm, { plateNumber, plateHead, plateEnd }: Plate) =>
  wholePlate(form, {
    plateNumber: form.left(plateNumber),
    plateHead: form.left(plateHead ?? ''),
    plateEnd: form.left(plateEnd ?? ''),
  });

/** Something stands in each of its fields. */
export const hasAllParts = ({ split }: PlateForm, plate: Plate): boolean =>
  Boolean(split ? plate.plateHead && plate.plateEnd : plate.plateNumber);
