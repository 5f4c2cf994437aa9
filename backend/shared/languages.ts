import { type Language } from '@/contract/session';
import { type Market, marketTable } from '@/services/marketTable';

/** What each market offers; the first is where a new customer starts. */
export const languages: Record<Market, Language[]> = {
  AU: [
    { id: 1, code: 'en_AU', name: 'English' },
    { id: 2, code: 'zh', name: '简体中文' },
  ],
  IN: [{ id: 1, code: 'en_IN', name: 'English' }],
  MY: [
    { id: 1, code: 'ms_MY', name: 'English' },
    { id: 2, code: 'ms', name: 'Bahasa Melayu' },
    { id: 3, code: 'zh', name: '简体中文' },
  ],
  JP: [
    { id: 1, code: 'ja', name: '日本語' },
    { id: 2, code: 'en', name: 'English' },
  ],
  TW: [
    { id: 1, code: 'zh-Hant', name: '繁體中文' },
    { id: 2, code: 'en', name: 'English' },
  ],
  KR: [
    { id: 1, code: 'ko', name: '한국어' },
    { id: 2, code: 'en', name: 'English' },
  ],
  TH: [
    { id: 1, code: 'th', name: 'ไทย' },
    { id: 2, code: 'en_TH', name: 'English' },
  ],
};

/** The market's own language, as the `lang` of a web page names it. */
export const languageTag = (market: Market) => marketTable[market].locale.replace('_', '-');
