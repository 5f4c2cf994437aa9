import { useEffect, useRef, useState } from 'react';

import { getStoreData, storeData } from '@/services/storage';

import { type SearchHandle } from './SearchField';

/** The storage keys of a list's filter. A value without a key isn't stored. */
interface Keys {
  search?: string;
  status?: string;
}

interface Filter {
  search: string;
  /** Undefined until the user chooses a status, which means "all". */
  status?: number;
}

/**
 * A list's search text and status. They are stored on the device, so they survive reopening the
 * list; the home page's tiles clear them. The list should wait until `known` is true.
 * `searchField` is the ref of the list's `SearchField`.
 */
export function useListFilter({ search: searchKey, status: statusKey }: Keys) {
  const [filter, setFilter] = useState<Filter>();
  const searchField = useRef<SearchHandle>(null);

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
    searchField,
    setStatus(status: number) {
      searchField.current?.search(false);
      change(statusKey, { status });
    },
  };
}

const stored = (key?: string) => (key ? getStoreData<unknown>(key) : undefined);
