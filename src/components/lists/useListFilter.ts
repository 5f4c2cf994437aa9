import { useEffect, useState } from 'react';

import { getStoreData, storeData } from '@/services/storage';

/** Where the device keeps a list's filter. A part without a key isn't kept. */
interface Keys {
  search?: string;
  status?: string;
}

interface Filter {
  search: string;
  /** Undefined while nothing has been chosen: the list's own "all". */
  status?: number;
}

/**
 * A list's search and status, kept on the device: the list finds them again when another page opens it
 * anew, and the home's tiles remove them. The list waits until the filter is `known`.
 */
export function useListFilter({ search: searchKey, status: statusKey }: Keys) {
  const [filter, setFilter] = useState<Filter>();

  useEffect(() => {
    void Promise.all([stored(searchKey), stored(statusKey)]).then(([search, status]) => {
      const number = Number(status ?? NaN);
      const found = {
        search: typeof search === 'string' ? search : '',
        status: Number.isNaN(number) ? undefined : number,
      };
      setFilter((chosen) => chosen ?? found);
    });
  }, [searchKey, statusKey]);

  const change = (key: string | undefined, part: Partial<Filter>) => {
    setFilter((current) => ({ search: '', ...current, ...part }));
    if (key) void storeData(key, part.search ?? part.status);
  };

  return {
    known: filter !== undefined,
    search: filter?.search ?? '',
    status: filter?.status,
    setSearch: (search: string) => change(searchKey, { search }),
    setStatus: (status: number) => change(statusKey, { status }),
  };
}

const stored = (key?: string) => (key ? getStoreData<unknown>(key) : undefined);
