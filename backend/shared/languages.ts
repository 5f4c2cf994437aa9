import { type Language } from '@/contract/session';
import { type Market, marketTable } from '@/services/marketTable';

/** The languages that each market offers. The first is the default for new customers. */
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

/** The market's default language, formatted for an HTML `lang` attribute. */
export const languageTag = (market: Market) => marketTable[market].locale.replace('_', '-');
