import { country, type Market } from '@/services/markets';

/** What confirming and filing a case, and the lists of drafts, are like in a market. */
interface FilingRules {
  /** A retailer's confirm page for a case on one tyre. */
  oneTyre: {
    dot: 'always' | 'ifKnown' | 'never';
    showsInvoice?: true;
    /** The store's right to take cases is asked for first. */
    checksStore?: true;
  };
  /** Owners are asked to call the store before they go there. */
  callsAhead?: true;
  /** Owners read their own number without its dialling code. */
  omitsDiallingCode?: true;
  /** No case is filed before one of the tyre's programmes has been chosen. */
  needsProgramme?: true;
  /** Where a case on one tyre is sent, below `customer/` or `retailer/`. */
  path: 'file/case' | 'kr/file/case';
  /** Which text of its group names a list of drafts. */
  draftsTitle: 'title' | 'au_title';
}

const usual: FilingRules = {
  oneTyre: { dot: 'ifKnown', checksStore: true },
  path: 'file/case',
  draftsTitle: 'title',
};

const differences: Partial<Record<Market, Partial<FilingRules>>> = {
  AU: { draftsTitle: 'au_title' },
  IN: { oneTyre: { dot: 'always', showsInvoice: true } },
  JP: { needsProgramme: true },
  TW: { oneTyre: { ...usual.oneTyre, dot: 'never' } },
  KR: { callsAhead: true, omitsDiallingCode: true, path: 'kr/file/case' },
};

export const filingRules = (): FilingRules => ({ ...usual, ...differences[country()] });
