import { queryOptions } from '@tanstack/react-query';

import { type TruckTyreItem } from '@/contract/registration';
import { t } from '@/i18n';
import { digits } from '@/services/formats';
import { getProduct, getTruckProgramme } from '@/services/products';
import { queries } from '@/services/queries';

/** What is entered of truck tyres. The names are those that the record has on the device. */
export interface TruckTyres {
  tyreNumber: string;
  /** Those beyond the number of tyres are kept in case that it grows again. */
  SerialNumberList: string[];
}

export const noTruckTyres: TruckTyres = { tyreNumber: '', SerialNumberList: [] };

const mostTyres = 20;

/** What the field for the number of tyres keeps of a text. */
export const numberOfTyres = (text: string): string =>
  digits(text) && String(Math.min(Number(digits(text)), mostTyres));

/** One for each tyre, in their order; empty where none is entered yet. */
export const serialNumbers = ({ tyreNumber, SerialNumberList }: TruckTyres): string[] =>
  Array.from({ length: Number(tyreNumber) }, (_, index) => SerialNumberList[index] ?? '');

export const withSerialNumber = (list: string[], index: number, serialNumber: string): string[] =>
  Array.from({ length: Math.max(list.length, index + 1) }, (_, place) =>
    place === index ? serialNumber : (list[place] ?? ''),
  );

/** The tyre behind a serial number, as a registration sends it; null for a number nobody knows. */
export const truckTyre = (serialNumber: string) =>
  queryOptions({
    queryKey: ['truck tyre', serialNumber],
    queryFn: () => findTyre(serialNumber),
    // A number that isn't known is asked for again: the service may learn it.
    staleTime: ({ state }) => (state.data ? Infinity : 0),
  });

async function findTyre(serialNumber: string): Promise<TruckTyreItem | null> {
  const [{ success, data: product }, programme] = await Promise.all([
    getProduct(serialNumber),
    getTruckProgramme(serialNumber),
  ]);
  if (!success || !product) return null;
  return {
    serialNumber,
    productAspect: product.aspectRatio,
    productDot: product.dot,
    productRim: product.rimSize,
    productPattern: product.pattern,
    productSection: product.width,
    productId: serialNumber,
    internalProductId: product.id,
    articleCode: product.articleCode,
    articleText: product.articleText,
    dotWeek: product.dotWeek,
    origin: product.origin,
    plantCode: product.plantCode,
    ...(programme.success && programme.data ? { ttsProgramTos: [programme.data] } : {}),
  };
}

type Checked = { items: TruckTyreItem[]; fault?: undefined } | { items?: undefined; fault: string };

/**
 * The tyres as a registration sends them, each found by the number that stands in its field now, or
 * what is wrong with them, in words. Rejects when the service can't be asked.
 */
export async function registrationItemsOf(tyres: TruckTyres): Promise<Checked> {
  const serials = serialNumbers(tyres);
  if (serials.length === 0 || serials.includes('')) return { fault: t('required_items_tip') };
  if (new Set(serials).size < serials.length) {
    return { fault: t('consumer_register_tyre.add_same_tip') };
  }
  const found = await Promise.all(serials.map((serial) => queries.fetchQuery(truckTyre(serial))));
  const items = found.filter((item) => item !== null);
  return items.length === serials.length
    ? { items }
    : { fault: t('common.tips.invalid_serial_number_tip') };
}
