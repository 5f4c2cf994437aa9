const plain = (plate: string) => plate.replace(/[\s-]/g, '').toUpperCase();

export const samePlate = (one: string, other: string) => plain(one) === plain(other);

/** Whether a list's search finds a plate. An empty search finds all, also what has no plate. */
export const plateMatches = (plate: string | null | undefined, search?: string | null) =>
  plain(plate ?? '').includes(plain(search ?? ''));
