import type { en } from './en';
import type { lastResort } from './lastResort';

/**
 * Keys that only some tables have, with no English fallback. If the user's table lacks one, the
 * screen shows something else or nothing.
 */
type MarketOnly = {
  about_marvek_rallo: { website: { KR: string; TH: string } };
  invitation: { history: { desc: string } };
  my_registartions: { list_details_status: { 7: string } };
};

type AllTexts = typeof en & typeof lastResort & MarketOnly;

type List = readonly string[];
type Name<K> = K extends string | number ? `${K}` : never;

type TextPath<T> = {
  [K in keyof T]: T[K] extends string
    ? Name<K>
    : T[K] extends List
      ? never
      : `${Name<K>}.${TextPath<T[K]>}`;
}[keyof T];

type ListPath<T> = {
  [K in keyof T]: T[K] extends string
    ? never
    : T[K] extends List
      ? Name<K>
      : `${Name<K>}.${ListPath<T[K]>}`;
}[keyof T];

type GroupPath<T> = {
  [K in keyof T]: T[K] extends string | List ? never : Name<K> | `${Name<K>}.${GroupPath<T[K]>}`;
}[keyof T];

/** The dotted key of a text, such as `register_tyre.step_two.resend`. */
export type TextKey = TextPath<AllTexts>;
/** The dotted key of a list of texts. */
export type ListKey = ListPath<AllTexts>;
/** The dotted key of a group of texts. */
export type GroupKey = GroupPath<AllTexts>;

type SameLength<L extends List> = { readonly [I in keyof L]: string };

type PatchOf<T> = {
  readonly [K in keyof T]?: T[K] extends string
    ? string
    : T[K] extends List
      ? SameLength<T[K]>
      : PatchOf<T[K]>;
};

/**
 * The type of every table but `en`: any subset of the keys, with lists as long as those of `en`. An
 * unknown key doesn't compile, and a missing key falls back to `en`.
 */
export type Patch = PatchOf<AllTexts>;

/** A table with untyped keys, as the look-up traverses it. */
export type TextTree = { readonly [key: string]: string | List | TextTree | undefined };
