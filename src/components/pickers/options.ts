import { type ImageSourcePropType } from 'react-native';

import { sameId } from '@/services/sameId';

export type OptionId = string | number;

/** Any object with an id and a name. Pickers pass the same object to `onChange`. */
export interface Option {
  id: OptionId;
  name: string;
  /** The picture shown in short lists: a bundled `icon` or an `imageUrl`. */
  icon?: ImageSourcePropType;
  imageUrl?: string | null;
  orderIndex?: number | null;
  /** The option is listed but disabled. */
  locked?: boolean;
}

/** A picker's value. Its `name` is shown while no option has its id. */
export interface Choice {
  id?: OptionId | null;
  name?: string | null;
}

export const chosenOption = <O extends Option>(options: readonly O[], choice?: Choice | null) =>
  options.filter(({ id }) => sameId(id, choice?.id)).at(-1);

/** The `orderIndex` that the service gives entries such as "Others", to sort them last. */
export const alwaysOffered = 2 ** 31 - 1;

/** Returns the options whose name contains the text, plus those that are always offered. */
export function searchOptions<O extends Option>(text: string, options: readonly O[]): O[] {
  const wanted = text.toLocaleLowerCase();
  return options.filter(
    ({ name, orderIndex }) =>
      orderIndex === alwaysOffered || String(name).toLocaleLowerCase().includes(wanted),
  );
}

export const optionKey = ({ id, name }: Option) => `${id} ${name}`;

/** Removes duplicates, which some of the service's lists contain. */
export function withoutRepeats<O extends Option>(options: readonly O[]): O[] {
  const seen = new Set<string>();
  return options.filter((option) => seen.size !== seen.add(optionKey(option)).size);
}

/** Whether two lists have the same ids in the same order. */
export const sameOptions = (a: readonly Option[], b: readonly Option[]) =>
  a === b ||
  (a.length === b.length && a.every((option, position) => sameId(option.id, b[position].id)));
