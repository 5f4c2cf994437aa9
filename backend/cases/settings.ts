/*
 * Builds compensation amounts per rim size, with rows for TW and an empty list for the other
 * markets.
 */
import { type Settings } from '@/contract/settings';
import { type Market } from '@/services/marketTable';

const rims = [14, 15, 16, 17, 18, 19, 20];

/**
 * Amounts grow with the place in `rims`: 16 is at place 2, so it gets '1200' and '900'.
 */
export const caseSettings = (market: Market) =>
  ({
    compensate_setting: (market === 'TW' ? rims : []).map((rim, place) => ({
      rimSize: String(rim),
      compensate: String(800 + 200 * place),
      ostrelCompensate: String(600 + 150 * place),
    })),
  }) satisfies Partial<Settings>;
