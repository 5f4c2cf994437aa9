export const aDay = 86_400_000;

/** The moment so many days after another, or before it, as replies write it. */
export const daysFrom = (moment: string | number, days: number): string =>
  new Date(new Date(moment).getTime() + days * aDay).toISOString();

export const isPast = (moment: string): boolean => Date.parse(moment) < Date.now();
