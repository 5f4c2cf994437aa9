/*
 * Gives a market's settings for filing cases: TH may file one to four at once, other markets just
 * one.
 */
import { type Settings } from '@/contract/settings';
import { type Market } from '@/services/marketTable';

export const filingSettings = (market: Market) =>
  ({
    case_filed: {
      allow_file_multiple_cases:
        market === 'TH' ? { enabled: true, min: 1, max: 4 } : { enabled: false, min: 1, max: 1 },
      disable_different_retailer_file_case: false,
    },
  }) satisfies Partial<Settings>;
