import { useState } from 'react';

import { type Id } from '@/contract/read';

/** For rows that fold open, one at a time. */
export function useOneOpen() {
  const [openId, setOpenId] = useState<Id>();
  return {
    /** What the row of this id is told. A press on the open one closes it. */
    of: (id: Id) => ({
      open: id === openId,
      onPress: () => setOpenId(id === openId ? undefined : id),
    }),
    close: () => setOpenId(undefined),
  };
}
