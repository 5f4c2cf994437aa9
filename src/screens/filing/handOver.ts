import { useEffect, useState } from 'react';

import { PlateRow, RegisteredTyre } from '@/contract/filing';
import { id, list, optional, type Read, readOrNothing, record, text } from '@/contract/read';
import { caseFiling } from '@/flow/onDevice';
import { getStoreData } from '@/services/storage';

/** What the pages between a list and the filing hand to each other. */
const handedOver = record({
  row: PlateRow,
  tyre: RegisteredTyre,
  /** JP: the programme that was chosen, and all tyres of the registration if it covers them. */
  programId: optional(id),
  programType: optional(text),
  programName: optional(text),
  tyres: optional(list(RegisteredTyre)),
});
export type HandedOver = Read<typeof handedOver>;

/** The next page finds this, and nothing of an earlier filing. */
export const handOver = (records: HandedOver) => caseFiling.begin(records);

export async function readHandedOver(): Promise<HandedOver | undefined> {
  const entries = Object.entries(caseFiling.keys).map(async ([name, key]) => [
    name,
    await getStoreData(key),
  ]);
  return readOrNothing(handedOver, Object.fromEntries(await Promise.all(entries)));
}

/** As it was when the page opened. It is absent if the page was opened without a hand-over. */
export function useHandedOver(): { reading: boolean; handed?: HandedOver } {
  const [read, setRead] = useState<{ handed?: HandedOver }>();
  useEffect(() => {
    void readHandedOver().then((handed) => setRead({ handed }));
  }, []);
  return { reading: !read, handed: read?.handed };
}
