import { useSyncExternalStore } from 'react';

import { en } from './en';
import enAU from './en_AU';
import enIN from './en_IN';
import enTH from './en_TH';
import { lastResort } from './lastResort';
import ms from './ms';
import msMY from './ms_MY';
import type { GroupKey, ListKey, Patch, TextKey, TextTree } from './types';

export type { TextKey } from './types';

/**
 * Each language as a list of patches on `en`. The English variants are small and are in the main
 * bundle. Every other language is one chunk, loaded when it is first chosen.
 */
const tables: Record<string, Patch[] | (() => Promise<{ default: Patch }>)> = {
  en: [],
  en_AU: [enAU],
  en_IN: [enIN],
  en_TH: [ms, enTH],
  ms: [ms],
  ms_MY: [ms, msMY],
  ja: () => import('./ja'),
  ko: () => import('./ko'),
  th: () => import('./th'),
  zh: () => import('./zh'),
  'zh-Hant': () => import('./zh-Hant'),
};

let locale = 'en';
/** The tables to search for a text, in order. */
let layers: TextTree[] = [en];
let lastChoice = 0;
const listeners = new Set<() => void>();

export const localeIsRegistered = (code: string): boolean => Object.hasOwn(tables, code);

export const currentLocale = (): string => locale;

/**
 * Switches the app's language. A code without a table falls back to `en`. Rejects if the table
 * can't be loaded, and the language then stays unchanged.
 */
export async function setLocale(code: string): Promise<void> {
  const choice = ++lastChoice;
  const table = localeIsRegistered(code) ? tables[code] : [];
  const patches = Array.isArray(table) ? table : [(await table()).default];
  if (choice !== lastChoice) return; // another language was chosen while this one was loading
  locale = code;
  layers = [en, ...patches].reverse();
  listeners.forEach((listener) => listener());
}

/** The text of a key in the current language, with `%{name}` replaced by `values.name`. */
export function t(key: TextKey, values?: Record<string, string | number>): string {
  return find(key, values) ?? `[missing "${locale}.${key}" translation]`;
}

/** A list of texts, such as the names of the months. */
export function tList(key: ListKey): readonly string[] {
  return lookUp(key).find((found) => Array.isArray(found)) ?? [];
}

/** A group's direct texts, by their last key segment. Missing ones are filled in from `en`. */
export function tGroup(key: GroupKey): Readonly<Record<string, string | undefined>> {
  const merged: TextTree = Object.assign({}, ...lookUp(key).filter(isTree).reverse());
  return Object.fromEntries(
    Object.entries(merged).filter(
      (entry): entry is [string, string] => typeof entry[1] === 'string',
    ),
  );
}

/** For keys built at run time: returns a group's text for a code, or undefined. */
export function tCode(
  group: GroupKey,
  code: string | number,
  values?: Record<string, string | number>,
): string | undefined {
  return find(`${group}.${code}`, values);
}

/** Whether a key has a text. For content that is only shown in markets that have its text. */
export const hasText = (key: TextKey): boolean => find(key) !== undefined;

/** Returns the current language, and re-renders the component when it changes. */
export const useLocale = (): string =>
  useSyncExternalStore(subscribe, currentLocale, currentLocale);

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

function find(key: string, values: Record<string, string | number> = {}): string | undefined {
  const text = [...lookUp(key), lookIn(lastResort, key)].find((found) => found !== undefined);
  if (typeof text !== 'string') return undefined;
  return text.replace(/%\{(\w+)\}/g, (placeholder, name: string) =>
    Object.hasOwn(values, name) ? String(values[name]) : placeholder,
  );
}

/** Returns each layer's value for a key. */
const lookUp = (key: string) => layers.map((layer) => lookIn(layer, key));

function lookIn(tree: TextTree, key: string): TextTree[string] {
  let found: TextTree[string] = tree;
  for (const segment of key.split('.')) {
    if (!isTree(found) || !Object.hasOwn(found, segment)) return undefined;
    found = found[segment];
  }
  return found;
}

const isTree = (value: TextTree[string]): value is TextTree =>
  typeof value === 'object' && !Array.isArray(value);
