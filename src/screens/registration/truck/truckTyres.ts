import { truckTyre } from '@/api/registration';
import { type FieldError, filled, firstError, must } from '@/components/forms/rules';
import { type TruckTyreItem } from '@/contract/registration';
import { t } from '@/i18n';
import { type Translate } from '@/i18n/useTexts';
import { fetchQuery } from '@/services/queries';

import { atMost } from '../tyres/stepRules';

/** The values of the truck tyres form. The field names match the record in storage. */
export interface TruckTyres {
  tyreNumber: string;
  /** Entries beyond `tyreNumber` are kept, in case the user raises the number again. */
  SerialNumberList: string[];
}

export const noTruckTyres: TruckTyres = { tyreNumber: '', SerialNumberList: [] };

const maxTyres = 50;

/** Returns an error message if there are more tyres than the form has fields. */
export const tooManyTyres = ({ tyreNumber }: TruckTyres, t: Translate): string | undefined =>
  Number(tyreNumber) > maxTyres ? atMost(maxTyres, t) : undefined;

/** Returns one serial number per tyre, with an empty string for those not entered yet. */
export const serialNumbers = ({ tyreNumber, SerialNumberList }: TruckTyres): string[] =>
  Array.from(
    { length: Math.min(Number(tyreNumber), maxTyres) },
    (_, index) => SerialNumberList[index] ?? '',
  );

export const withSerialNumber = (list: string[], index: number, serialNumber: string): string[] =>
  Array.from({ length: Math.max(list.length, index + 1) }, (_, place) =>
    place === index ? serialNumber : (list[place] ?? ''),
  );

type Checked =
  | { items: TruckTyreItem[]; allKnown: boolean; error?: undefined }
  | { items?: undefined; allKnown?: undefined; error: FieldError };

/**
 * Validates and looks up the serial numbers. Returns the tyres in request format, or the first
 * error. Rejects if a request fails.
 */
export async function registrationItemsOf(tyres: TruckTyres): Promise<Checked> {
  const serials = serialNumbers(tyres);
  const tooMany = tooManyTyres(tyres, t);
  const error = firstError([
    tooMany !== undefined && { field: 'tyreNumber', message: tooMany },
    filled('tyreNumber', serials.length),
    ...serials.map((serial, index) => filled(serialField(index), serial)),
    ...serials.map((serial, index) =>
      must(
        serialField(index),
        serials.indexOf(serial) === index,
        'consumer_register_tyre.add_same_tip',
      ),
    ),
  ]);
  if (error) return { error };
  const found = await Promise.all(serials.map((serial) => fetchQuery(truckTyre(serial))));
  return { items: found.map(({ item }) => item), allKnown: found.every(({ known }) => known) };
}

/** The field name that validation errors use for a serial number. */
export const serialField = (index: number) => `serialNumber${index}`;
