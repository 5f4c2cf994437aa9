/*
 * Supplies the choices and the exclusions for entering a tyre, from three independent queries.
 * Patterns and blacklist come from the product service and the sizes from a setting. Each render
 * derives sorted options from the cached answers. Of the results, `patterns` alone tells loading
 * from empty; the other lists are simply empty until their data is there.
 */
import { useQuery } from '@tanstack/react-query';

import { type TyrePattern } from '@/contract/registration';
import { getBlacklist, getPatterns } from '@/services/products';
import { dataOf, queries, untilThere } from '@/services/queries';
import { readSettings } from '@/services/settings';

/** What tyres can be chosen from. */
export interface Catalogue {
  /** Absent while they are on their way. */
  patterns?: PatternOption[];
  /**
   * The patterns marked `hot`, in the same alphabetical order. They also remain in `patterns`.
   */
  recommended: PatternOption[];
  /** Patterns that can't be registered. */
  blacklist: string[];
  sizes: Record<'section' | 'aspect' | 'rim', string[]>;
}

interface PatternOption {
  id: string;
  name: string;
}

/**
 * Compares in upper case, so that case doesn't affect the order. Names that differ in nothing else
 * give 0 and keep their order.
 */
const byName = (a: TyrePattern, b: TyrePattern) => {
  const [first, second] = [a.pattern.toUpperCase(), b.pattern.toUpperCase()];
  return first < second ? -1 : Number(first > second);
};

const option = ({ pattern }: TyrePattern): PatternOption => ({ id: pattern, name: pattern });

/**
 * Times are in milliseconds: an answer counts as fresh for ten minutes, so reopening the step
 * within that time uses the cache.
 */
const list = { ...untilThere, staleTime: 600_000 };

/** Loads the lists when a tyres step opens. */
export function useCatalogue(): Catalogue {
  const patterns = useQuery(
    {
      queryKey: ['patterns'],
      // A query function may not return undefined, so an answer without data becomes an empty
      // list.
      queryFn: async () => dataOf(await getPatterns()) ?? [],
      ...list,
    },
    queries,
  );
  const blacklist = useQuery(
    {
      queryKey: ['blacklist'],
      queryFn: async () => dataOf(await getBlacklist()) ?? [],
      ...list,
    },
    queries,
  );
  const sizes = useQuery(
    {
      queryKey: ['sizes'],
      queryFn: async () => {
        const lists = await readSettings('section_aspect_rim');
        // Throwing makes the query fail, so that a missing setting isn't cached as a loaded
        // answer.
        if (!lists) throw new Error('no sizes');
        return lists;
      },
      ...list,
    },
    queries,
  );
  // Sorts a copy, because `sort` works in place and would reorder the array held in the query
  // cache.
  const sorted = [...(patterns.data ?? [])].sort(byName);
  return {
    patterns: patterns.data && sorted.map(option),
    recommended: sorted.filter(({ hot }) => hot).map(option),
    blacklist: [...(blacklist.data ?? [])].sort(byName).map(({ pattern }) => pattern),
    sizes: {
      section: sizes.data?.section ?? [],
      aspect: sizes.data?.aspect ?? [],
      rim: sizes.data?.rim ?? [],
    },
  };
}
