import { checkDot, updateDot } from '@/api/validation';
import { type CaseToValidate, DotStatus, type DotVerdict } from '@/contract/validation';
import { ifRefused, type RequestError, toResult } from '@/services/requestError';

import { type DotCheck, type ValidationMarket } from './markets';
import { loadCase, type ValidationRecords } from './records';

/** The result of checking one tyre's DOT code. */
export interface Result {
  tyre: CaseToValidate;
  outcome: 'written' | 'accepted' | 'invalid' | 'notWritten' | 'unchecked' | 'unknown' | 'empty';
  verdict?: DotVerdict;
  /** The service's error, if the outcome is `unchecked`. */
  error?: RequestError;
}

export const passed = ({ outcome }: Result) => outcome === 'written' || outcome === 'accepted';

interface Correction {
  /** One result per tyre, up to and including the first tyre with an empty code. */
  results: Result[];
  /** True if the attempts are used up and the service's DOT mapping table still rejects a code. */
  offersSkip: boolean;
}

/** The requests that check and correct a case's DOT codes. Each throws if there is no response. */
export function dotChecks(market: ValidationMarket, records: ValidationRecords) {
  const changeTyre = ({ customerCaseId }: CaseToValidate, changes: Partial<CaseToValidate>) =>
    records.change({
      tyres: records
        .read('tyres')
        .map((tyre) => (tyre.customerCaseId === customerCaseId ? { ...tyre, ...changes } : tyre)),
    });

  async function requestCheck(
    tyre: CaseToValidate,
    how: DotCheck,
    dot = '',
    dotSkipMapping?: boolean,
  ) {
    const { internalProductId = '', customerCaseId } = tyre;
    const params = { internalProductId, dot, customerCaseId, dotSkipMapping };
    const { data: verdict, error } = await toResult(
      checkDot(how.omits ? { ...params, [how.omits]: undefined } : params),
    );
    if (error && (!error.isBusinessError || error.sessionEnded)) throw error;
    if (verdict && how.takesDepth) changeTyre(tyre, { originTreadDepth: verdict.originTreadDepth });
    return { verdict, error };
  }

  async function write(tyre: CaseToValidate, code: DotVerdict) {
    const taken = await updateDot(tyre.customerCaseId, code).then(() => true, ifRefused(false));
    if (!taken) return 'notWritten';
    changeTyre(tyre, { productDot: code.dot ?? tyre.productDot, validated: true });
    records.patch('dot', { written: true });
    return 'written';
  }

  async function checkOne(tyre: CaseToValidate): Promise<Result> {
    if (tyre.validated) return { tyre, outcome: 'accepted' };
    const { first } = market.dot;
    const { verdict, error } = await requestCheck(tyre, first, tyre.productDot);
    if (!verdict) return { tyre, outcome: 'unchecked', error };
    if (!isRight(verdict)) return { tyre, outcome: rejection(verdict) };
    const toWrite = first.written.some((status) => status === verdict.status);
    return { tyre, outcome: toWrite ? await write(tyre, verdict) : 'accepted' };
  }

  async function correctOne(tyre: CaseToValidate, usedUp: boolean): Promise<Result> {
    const { correction } = market.dot;
    const typed = records.read('dot').typed[tyre.customerCaseId]?.trim();
    if (!typed) return { tyre, outcome: 'empty' };
    const { verdict, error } = await requestCheck(tyre, correction, typed, usedUp);
    if (!verdict) return { tyre, outcome: 'unchecked', error };
    const code = correction.writesTyped ? { ...verdict, dot: typed.toUpperCase() } : verdict;
    const outcome = isRight(verdict) ? await write(tyre, code) : rejection(verdict);
    return { tyre, outcome, verdict };
  }

  // If the reload fails, the locally updated case is good enough.
  const reload = () => loadCase(market, records).catch(() => undefined);

  return {
    /** Checks the registered DOT codes, one after the other. */
    async check(): Promise<Result[]> {
      const results: Result[] = [];
      for (const tyre of records.read('tyres')) results.push(await checkOne(tyre));
      if (results.every(passed)) records.patch('dot', { skipped: undefined });
      if (market.allTyres && results.some(({ outcome }) => outcome === 'written')) await reload();
      return results;
    },

    /** Checks and saves the DOT codes that the retailer typed for these tyres. */
    async correct(tyres: CaseToValidate[], allowance: number): Promise<Correction> {
      const { mapped } = records.read('dot');
      const usedUp = mapped >= allowance;
      const results: Result[] = [];
      for (const tyre of tyres) {
        const result = await correctOne(tyre, usedUp);
        results.push(result);
        if (result.outcome === 'empty') break;
      }

      const allPassed = results.every(passed);
      const allMapped = results.every(({ verdict }) => verdict?.validateByMapping);
      // A round uses up an attempt if the mapping table checked every code. In a case for all
      // tyres, it only does so if a code failed.
      const counts = allMapped && !usedUp && !(market.allTyres && allPassed);
      if (counts) records.patch('dot', { mapped: mapped + 1 });
      if (allPassed) records.patch('dot', { skipped: undefined, typed: {} });
      if (results.some(passed)) await reload();
      const rejected = results.some(({ outcome }) => outcome === 'invalid');
      return { results, offersSkip: usedUp && allMapped && rejected };
    },
  };
}

const isRight = ({ status }: DotVerdict) =>
  status === DotStatus.FITS || status === DotStatus.ACCEPTED || status === DotStatus.DIFFERS;

const rejection = ({ status }: DotVerdict) =>
  status === DotStatus.INVALID ? 'invalid' : 'unknown';
