import { tyresByIds, tyresOfRegistration } from '@/api/filing';
import { type RegisteredTyre } from '@/contract/filing';
import { type Id } from '@/contract/read';
import { useQuery } from '@/services/queries';
import { type RequestError } from '@/services/requestError';

import { useHandedOver } from '../handOver';
import { filingRules } from '../markets';
import { type Filing, type Scope } from '../order';

export interface TyresToFile {
  plateNumber?: string;
  /** The tyre from which the case takes its customer and retailer. */
  first?: RegisteredTyre;
  /** Undefined until the tyres have loaded. */
  filing?: Filing;
  loading: boolean;
  error?: RequestError;
  reload: () => Promise<void>;
}

/**
 * Loads the tyres for a confirm screen. Depending on `scope`, that is the tyre chosen in the list,
 * all tyres of its registration, or the tyres in `ids`.
 */
export function useTyresToFile(scope: Scope, ids: Id[] = []): TyresToFile {
  const stored = useHandedOver();
  const handed = scope === 'each' ? undefined : stored.handed;
  const { data, error, loading, reload } = useQuery(
    scope === 'each'
      ? ids.length > 0 && tyresByIds(ids)
      : scope === 'all' && handed && tyresOfRegistration(handed.tyre.customerTyreRegistrationId),
  );
  const tyres = (scope === 'one' ? handed && [handed.tyre] : data) ?? [];
  const first = handed?.tyre ?? tyres.at(0);
  const { programId, programName } = handed ?? {};
  const plateNumber = handed?.row.plateNumber ?? first?.plateNumber;
  const lacksProgramme = filingRules().needsProgramme && programId === undefined;
  const filing = { scope, tyres, plateNumber, ids, programId, programName };
  return {
    plateNumber,
    first,
    filing: tyres.length > 0 && !lacksProgramme ? filing : undefined,
    loading: stored.reading || loading,
    error,
    reload,
  };
}
