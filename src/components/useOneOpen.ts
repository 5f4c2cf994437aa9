import { useState } from 'react';

import { type Id } from '@/contract/read';

/** Accordion state: at most one row is open at a time. */
export function useOneOpen() {
  const [openId, setOpenId] = useState<Id>();
  return {
    /** Returns the props for the row with this id. Pressing the open row closes it. */
    of: (id: Id) => ({
      open: id === openId,
      onPress: () => setOpenId(id === openId ? undefined : id),
    }),
    close: () => setOpenId(undefined),
  };
}
