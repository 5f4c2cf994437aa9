import { type RegisterOwnTruckTyres } from '@/contract/registration';

/** The option that was chosen, and what has been typed beside it. */
export interface DealerRecord {
  key?: number;
  id?: number;
  value?: string;
  /** A listed dealer's code, once it has been touched. */
  code?: string;
  /** Who it is, where he isn't listed. */
  name?: string;
  city?: string;
}

/** Stands for every dealer that the programme doesn't list; the same word in all languages. */
export const others = { id: 0, name: 'Others' };

type Named = Pick<
  RegisterOwnTruckTyres,
  'retailerId' | 'retailerName' | 'retailerCity' | 'selectRetailer'
>;

/** The dealer as a registration names him; nothing while none is chosen. */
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
