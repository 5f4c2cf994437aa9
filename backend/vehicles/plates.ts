const plain = (plate: string) => plate.replace(/[\s-]/g, '').toUpperCase();

export const samePlate = (one: string, other: string) => plain(one) === plain(other);

/** Whether a plate matches a search. An empty search matches everything, even a missing plate. */
export const plateMatches = (plate: string | null | undefined, search?: string | null) =>
  plain(plate ?? '').includes(plain(search ?? ''));
