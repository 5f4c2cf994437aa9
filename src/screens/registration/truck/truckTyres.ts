import { truckTyre } from '@/api/registration';
import { type FieldError, filled, firstError, must } from '@/components/forms/rules';
import { type TruckTyreItem } from '@/contract/registration';
import { t } from '@/i18n';
import { digits } from '@/services/formats';
import { fetchQuery } from '@/services/queries';

/** What is entered of truck tyres. The names are those that the record has on the device. */
export interface TruckTyres {
  tyreNumber: string;
  /** Those beyond the number of tyres are kept in case that it grows again. */
  SerialNumberList: string[];
}

export const noTruckTyres: TruckTyres = { tyreNumber: '', SerialNumberList: [] };

const maxTyres = 20;

/** What the field for the number of tyres keeps of a text. */
export const numberOfTyres = (text: string): string =>
  digits(text) && String(Math.min(Number(digits(text)), maxTyres));

/** One for each tyre, in their order; empty where none is entered yet. */
export const serialNumbers = ({ tyreNumber, SerialNumberList }: TruckTyres): string[] =>
  Array.from({ length: Number(tyreNumber) }, (_, index) => SerialNumberList[index] ?? '');

export const withSerialNumber = (list: string[], index: number, serialNumber: string): string[] =>
  Array.from({ length: Math.max(list.length, index + 1) }, (_, place) =>
    place === index ? serialNumber : (list[place] ?? ''),
  );

type Checked =
  { items: TruckTyreItem[]; error?: undefined } | { items?: undefined; error: FieldError };

/**
 * The tyres as a registration sends them, each found by the number that stands in its field now, or
 * what is wrong with them, in words. Rejects when the service can't be asked.
 */
export async function registrationItemsOf(tyres: TruckTyres): Promise<Checked> {
  const serials = serialNumbers(tyres);
  const error = firstError([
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
  const items = found.filter((item) => item !== null);
  return items.length === serials.length
    ? { items }
    : {
        error: {
          field: serialField(found.indexOf(null)),
          message: t('common.tips.invalid_serial_number_tip'),
        },
      };
}

/** What the rules call the field of a serial number. */
export const serialField = (index: number) => `serialNumber${index}`;
