import { type RegisterOwnTruckTyres } from '@/contract/registration';

/** The selected dealer option and the values typed below it. */
export interface DealerRecord {
  key?: number;
  id?: number;
  value?: string;
  /** A listed dealer's code. Undefined until the user edits it. */
  code?: string;
  /** The name of an unlisted dealer. */
  name?: string;
  city?: string;
}

/** The option for an unlisted dealer. Its name is not translated. */
export const others = { id: 0, name: 'Others' };

type Named = Pick<
  RegisterOwnTruckTyres,
  'retailerId' | 'retailerName' | 'retailerCity' | 'selectRetailer'
>;

/** Returns the request's dealer fields, or undefined if no dealer is selected. */
export function namedDealer({
  id,
  value = '',
  code,
  name,
  city = '',
}: DealerRecord): Named | undefined {
  if (id === undefined) return undefined;
  return id === others.id
    ? {
        retailerId: id,
        retailerName: name?.trim() || value,
        retailerCity: city,
        selectRetailer: false,
      }
    : {
        retailerId: code?.trim() || id,
        retailerName: value,
        retailerCity: '',
        selectRetailer: true,
      };
}
