import { country, type Market } from '@/services/markets';

/** The market-specific rules for confirming and filing a case, and for the draft lists. */
interface FilingRules {
  /** A retailer's confirm page for a case on one tyre. */
  oneTyre: {
    dot: 'always' | 'ifKnown' | 'never';
    showsInvoice?: true;
    /** Checks that the store may take cases before filing. */
    checksStore?: true;
  };
  /** Owners are asked to call the store before they go there. */
  callsAhead?: true;
  /** Owners see their own number without the dialling code. */
  omitsDiallingCode?: true;
  /** A programme must be chosen before a case can be filed. */
  needsProgramme?: true;
  /** The request path for a case on one tyre, after `customer/` or `retailer/`. */
  path: 'file/case' | 'kr/file/case';
  /** The last part of the text key for a draft list's title. */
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
