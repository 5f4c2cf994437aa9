import { en } from '../src/i18n/en';
import enAU from '../src/i18n/en_AU';
import enIN from '../src/i18n/en_IN';
import ja from '../src/i18n/ja';
import ko from '../src/i18n/ko';
import { type Label, labelIn } from '../src/i18n/labels';
import { lastResort } from '../src/i18n/lastResort';
import ms from '../src/i18n/ms';
import msMY from '../src/i18n/ms_MY';
import th from '../src/i18n/th';
import { type TextKey } from '../src/i18n/types';
import zhHant from '../src/i18n/zh-Hant';
import { marketTable } from '../src/services/marketTable';
import { type Market } from './harness';

/** Each market's text tables, in order of precedence. */
const tables: Record<Market, unknown[]> = {
  AU: [enAU],
  IN: [enIN],
  MY: [msMY, ms],
  JP: [ja],
  TW: [zhHant],
  KR: [ko],
  TH: [th],
};

/** Looks up a text by its key, in the market's default language. */
export const textsOf =
  (market: Market) =>
  (key: TextKey): string => {
    for (const table of [...tables[market], en, lastResort]) {
      const found = key.split('.').reduce(within, table);
      if (typeof found === 'string') return found;
    }
    throw new Error(`No text for ${key}`);
  };

/** Like `textsOf`, but for the labels in src/i18n/labels.ts. */
export const labelsOf = (market: Market) => (name: Label) =>
  labelIn(marketTable[market].locale, name);

const within = (tree: unknown, name: string): unknown =>
  typeof tree === 'object' && tree !== null ? Reflect.get(tree, name) : undefined;
