import { type ImageSourcePropType } from 'react-native';

import { sameId } from '@/services/sameId';

export type OptionId = string | number;

/** Any record that can be told apart and shown. Pickers hand it back as it was given. */
export interface Option {
  id: OptionId;
  name: string;
  /** Pictures of short lists: one of the app's own, or an address. */
  icon?: ImageSourcePropType;
  imageUrl?: string | null;
  orderIndex?: number | null;
  /** Listed, but not to be chosen. */
  locked?: boolean;
}

/** What a field holds. The name is enough to show it while its option isn't there (yet). */
export interface Choice {
  id?: OptionId | null;
  name?: string | null;
}

export const chosenOption = <O extends Option>(options: readonly O[], choice?: Choice | null) =>
  options.filter(({ id }) => sameId(id, choice?.id)).at(-1);

/** The service sorts entries such as "Others" last with this number. */
export const alwaysOffered = 2 ** 31 - 1;

/** The options whose name holds the text, and those that are offered whatever is searched for. */
export function searchOptions<O extends Option>(text: string, options: readonly O[]): O[] {
  const wanted = text.toLocaleLowerCase();
  return options.filter(
    ({ name, orderIndex }) =>
      orderIndex === alwaysOffered || String(name).toLocaleLowerCase().includes(wanted),
  );
}

export const optionKey = ({ id, name }: Option) => `${id} ${name}`;

/** The service's lists hold some entries twice. */
export function withoutRepeats<O extends Option>(options: readonly O[]): O[] {
  const seen = new Set<string>();
  return options.filter((option) => seen.size !== seen.add(optionKey(option)).size);
}

/** Whether two lists offer the same, also when one was made anew. */
export const sameOptions = (a: readonly Option[], b: readonly Option[]) =>
  a === b ||
  (a.length === b.length && a.every((option, position) => sameId(option.id, b[position].id)));
