import { useMemo } from 'react';

import { hasText, t, tCode, tGroup, tList, useLocale } from '.';
import { label } from './labels';

/**
 * The texts for whatever draws. The compiler keeps what a component has drawn for as long as all
 * that went into it is the same, so these functions are new for each language: what shows a text is
 * drawn again, and nothing else. A helper that words something for a component is handed `t`.
 */
export function useTexts(): Texts {
  const locale = useLocale();
  // By hand, since effects that word something depend on these, with the compiler or without.
  return useMemo(() => textsFor(locale), [locale]);
}

export type Texts = ReturnType<typeof textsFor>;
export type Translate = Texts['t'];

const textsFor = (locale: string) => ({
  locale,
  t: anew(t),
  tList: anew(tList),
  tGroup: anew(tGroup),
  tCode: anew(tCode),
  hasText: anew(hasText),
  label: anew(label),
});

/** It still reads the language of the moment, so that a late answer is worded in that one. */
const anew =
  <Args extends unknown[], Words>(read: (...args: Args) => Words) =>
  (...args: Args) =>
    read(...args);
