import { type TyrePattern } from '@/contract/registration';
import { type Settings } from '@/contract/settings';
import { type QueryDefinition } from '@/services/defineQuery';
import { useQuery } from '@/services/queries';
import { type RequestError } from '@/services/requestError';

/** What tyres can be chosen from. */
export interface Catalogue {
  /** Absent while they are on their way. */
  patterns?: PatternOption[];
  recommended: PatternOption[];
  /** Patterns that can't be registered. */
  blacklist: string[];
  sizes: Record<'section' | 'aspect' | 'rim', string[]>;
  /** Why a list hasn't come; it is being asked for again. */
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

/** Loads the sizes, the patterns that are offered, and those that are barred where some are. */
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
