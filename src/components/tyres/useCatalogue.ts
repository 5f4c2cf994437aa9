import { type TyrePattern } from '@/contract/registration';
import { type Settings } from '@/contract/settings';
import { type QueryDefinition } from '@/services/defineQuery';
import { useQuery } from '@/services/queries';
import { type RequestError } from '@/services/requestError';

/** The patterns and sizes that the user can choose from. */
export interface Catalogue {
  /** Undefined while loading. */
  patterns?: PatternOption[];
  recommended: PatternOption[];
  /** Patterns that can't be registered. */
  blacklist: string[];
  sizes: Record<'section' | 'aspect' | 'rim', string[]>;
  /** The errors of lists that failed to load. Their queries keep retrying. */
  errors: { patterns?: RequestError; sizes?: RequestError };
}

interface PatternOption {
  id: string;
  name: string;
}

const byName = (a: TyrePattern, b: TyrePattern) => {
  const [first, second] = [a.pattern.toUpperCase(), b.pattern.toUpperCase()];
  return first < second ? -1 : Number(first > second);
};

const option = ({ pattern }: TyrePattern): PatternOption => ({ id: pattern, name: pattern });

type Patterns = QueryDefinition<TyrePattern[]>;

/** Loads the sizes, the offered patterns and, if given, the barred patterns. */
export function useCatalogue(
  tyreSizes: QueryDefinition<Settings['section_aspect_rim']>,
  offered: Patterns,
  barred?: Patterns,
): Catalogue {
  const patterns = useQuery(offered);
  const blacklist = useQuery(barred);
  const sizes = useQuery(tyreSizes);
  const sorted = [...(patterns.data ?? [])].sort(byName);
  return {
    patterns: patterns.data && sorted.map(option),
    recommended: sorted.filter(({ hot }) => hot).map(option),
    blacklist: [...(blacklist.data ?? [])].sort(byName).map(({ pattern }) => pattern),
    errors: { patterns: patterns.error, sizes: sizes.data ? undefined : sizes.error },
    sizes: {
      section: sizes.data?.section ?? [],
      aspect: sizes.data?.aspect ?? [],
      rim: sizes.data?.rim ?? [],
    },
  };
}
