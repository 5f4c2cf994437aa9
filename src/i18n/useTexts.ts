import { useMemo } from 'react';

import { hasText, t, tCode, tGroup, tList, useLocale } from '.';
import { label } from './labels';

/**
 * The translation functions for components. React Compiler memoises output by its inputs, so these
 * functions get a new identity for each language, which re-renders exactly what shows a text. Pass
 * this `t` to any helper that builds a text during render.
 */
export function useTexts(): Texts {
  const locale = useLocale();
  // Memoised by hand, because effects depend on these functions even where the compiler is off.
  return useMemo(() => textsFor(locale), [locale]);
}

export type Texts = ReturnType<typeof textsFor>;
export type Translate = Texts['t'];

const textsFor = (locale: string) => ({
  locale,
  t: withNewIdentity(t),
  tList: withNewIdentity(tList),
  tGroup: withNewIdentity(tGroup),
  tCode: withNewIdentity(tCode),
  hasText: withNewIdentity(hasText),
  label: withNewIdentity(label),
});

/** Gives a function a new identity. It still reads the current language when it is called later. */
const withNewIdentity =
  <Args extends unknown[], Result>(read: (...args: Args) => Result) =>
  (...args: Args) =>
    read(...args);
