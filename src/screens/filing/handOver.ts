import { useEffect, useState } from 'react';

import { PlateRow, RegisteredTyre } from '@/contract/filing';
import { id, optional, type Read, readOrNothing, record, text } from '@/contract/read';
import { caseFiling } from '@/flow/onDevice';
import { getStoreData } from '@/services/storage';

/** The data passed through storage from the registration list to the filing screens. */
const handedOver = record({
  row: PlateRow,
  tyre: RegisteredTyre,
  /** JP: the chosen programme. */
  programId: optional(id),
  programType: optional(text),
  programName: optional(text),
});
type HandedOver = Read<typeof handedOver>;

/** Stores the data for the next screen, and clears what an earlier filing left behind. */
export const handOver = (records: HandedOver) => caseFiling.begin(records);

async function readHandedOver(): Promise<HandedOver | undefined> {
  const entries = Object.entries(caseFiling.keys).map(async ([name, key]) => [
    name,
    await getStoreData(key),
  ]);
  return readOrNothing(handedOver, Object.fromEntries(await Promise.all(entries)));
}

/** Reads the hand-over once, on mount. `handed` is undefined if nothing was stored. */
export function useHandedOver(): { reading: boolean; handed?: HandedOver } {
  const [read, setRead] = useState<{ handed?: HandedOver }>();
  useEffect(() => {
    void readHandedOver().then((handed) => setRead({ handed }));
  }, []);
  return { reading: !read, handed: read?.handed };
}
