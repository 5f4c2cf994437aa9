import { useSyncExternalStore } from 'react';

import { en } from './en';
import { lastResort } from './lastResort';
import type { GroupKey, ListKey, Patch, TextKey, TextTree } from './types';

export type { GroupKey, ListKey, TextKey } from './types';

/**
 * Each language as its patches on `en`, in order. They are loaded when the language is first chosen,
 * so that a run carries its own market's texts and `en` only.
 */
const tables: Record<string, () => Promise<{ default: Patch }[]>> = {
  en: async () => [],
  en_AU: () => Promise.all([import('./en_AU')]),
  en_IN: () => Promise.all([import('./en_IN')]),
  en_TH: () => Promise.all([import('./ms'), import('./en_TH')]),
  ja: () => Promise.all([import('./ja')]),
  ko: () => Promise.all([import('./ko')]),
  ms: () => Promise.all([import('./ms')]),
  ms_MY: () => Promise.all([import('./ms'), import('./ms_MY')]),
  th: () => Promise.all([import('./th')]),
  zh: () => Promise.all([import('./zh')]),
  'zh-Hant': () => Promise.all([import('./zh-Hant')]),
};

let locale = 'en';
let texts: TextTree = en;
let lastChoice = 0;
const listeners = new Set<() => void>();

export const localeIsRegistered = (code: string): boolean => Object.hasOwn(tables, code);

export const currentLocale = (): string => locale;

/**
 * Switches the language of every text read from now on. A code without a table reads as `en`.
 * Rejects when the table can't be fetched; the language then stays as it was.
 */
export async function setLocale(code: string): Promise<void> {
  const choice = ++lastChoice;
  const patches = localeIsRegistered(code) ? await tables[code]() : [];
  if (choice !== lastChoice) return; // another language was chosen while this one was loading
  locale = code;
  texts = patches.reduce<TextTree>((table, patch) => extend(table, patch.default), en);
  listeners.forEach((tell) => tell());
}

/** The text of a key in the current language, with `%{name}` replaced by `values.name`. */
export function t(key: TextKey, values?: Record<string, string | number>): string {
  return find(key, values) ?? `[missing "${locale}.${key}" translation]`;
}

/** A list of texts, such as the names of the months. */
export function tList(key: ListKey): readonly string[] {
  const found = lookUp(texts, key);
  return Array.isArray(found) ? found : [];
}

/** The texts directly in a group, by their last key segment; what the current table lacks is `en`'s. */
export function tGroup(key: GroupKey): Readonly<Record<string, string | undefined>> {
  const found = lookUp(texts, key);
  if (!isTree(found)) return {};
  return Object.fromEntries(
    Object.entries(found).filter(
      (entry): entry is [string, string] => typeof entry[1] === 'string',
    ),
  );
}

/** For keys built at run time: the text that a group has for a code, if it has one. */
export function tCode(
  group: GroupKey,
  code: string | number,
  values?: Record<string, string | number>,
): string | undefined {
  return find(`${group}.${code}`, values);
}

/** Whether a key has a text, for what is shown only in the markets that word it. */
export const hasText = (key: TextKey): boolean => find(key) !== undefined;

/** The current language; the component draws again when it changes. */
export const useLocale = (): string =>
  useSyncExternalStore(subscribe, currentLocale, currentLocale);

function subscribe(tell: () => void) {
  listeners.add(tell);
  return () => {
    listeners.delete(tell);
  };
}

function find(key: string, values: Record<string, string | number> = {}): string | undefined {
  const text = lookUp(texts, key) ?? lookUp(lastResort, key);
  if (typeof text !== 'string') return undefined;
  return text.replace(/%\{(\w+)\}/g, (placeholder, name: string) =>
    Object.hasOwn(values, name) ? String(values[name]) : placeholder,
  );
}

function lookUp(tree: TextTree, key: string): TextTree[string] {
  let found: TextTree[string] = tree;
  for (const segment of key.split('.')) {
    if (!isTree(found) || !Object.hasOwn(found, segment)) return undefined;
    found = found[segment];
  }
  return found;
}

/** `base` with the texts of `patch` in their places; a list is replaced as one text is. */
function extend(base: TextTree, patch: TextTree): TextTree {
  const merged: Record<string, TextTree[string]> = { ...base };
  for (const [key, value] of Object.entries(patch)) {
    const below = Object.hasOwn(base, key) ? base[key] : undefined;
    merged[key] = isTree(value) && isTree(below) ? extend(below, value) : value;
  }
  return merged;
}

const isTree = (value: TextTree[string]): value is TextTree =>
  typeof value === 'object' && !Array.isArray(value);
