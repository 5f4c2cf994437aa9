import { type Sent } from '@/contract/read';
import { type Product, type TyrePattern } from '@/contract/registration';

interface Pattern extends TyrePattern {
  /** Can't be registered in the programme's markets. */
  blacklisted?: true;
  /** Can be registered, but no warranty programme covers it. */
  withoutProgramme?: true;
}

export const patterns: Pattern[] = [
  { pattern: 'TOURO GT', hot: true },
  { pattern: 'ECOLINE 3', hot: true },
  { pattern: 'GRIPMAX AT', hot: true },
  { pattern: 'SPORTIVA RS', hot: true },
  { pattern: 'CITYRIDE', withoutProgramme: true },
  { pattern: 'Comfort Plus' },
  { pattern: 'RAINMASTER' },
  { pattern: 'VANGUARD C' },
  { pattern: 'WINTRA X2' },
  { pattern: 'NORDICA 1', blacklisted: true },
  { pattern: 'TRACKDAY SLICK', blacklisted: true },
];

/**
 * The first digit of a ten-digit serial number selects the product, so testers never run out of
 * serial numbers. Numbers that start with any other digit are unknown.
 */
const byFirstDigit: Record<string, Sent<Product> & { registered?: true }> = {
  1: tyre(1, 'TOURO GT', '205', '55', '16', { dot: 'MV1T2055', dotWeek: '1524' }),
  2: tyre(2, 'ECOLINE 3', '185', '65', '15'),
  3: tyre(3, 'GRIPMAX AT', '235', '65', null),
  4: tyre(4, 'CITYRIDE', '195', '65', '15', { dot: 'MV4C1956', dotWeek: '0224' }),
  5: tyre(5, 'NORDICA 1', '205', '55', '16'),
  6: {
    ...tyre(1, 'TOURO GT', '205', '55', '16', { dot: 'MV1T2055', dotWeek: '1524' }),
    registered: true,
  },
  7: tyre(1, 'TOURO GT', '205', '55', '16', { dot: 'MV1T2055', dotWeek: '0819' }),
};

function tyre(
  id: number,
  pattern: string,
  width: string,
  aspectRatio: string,
  rimSize: string | null,
  made: Pick<Sent<Product>, 'dot' | 'dotWeek'> = {},
): Sent<Product> {
  return {
    id: 7000 + id,
    pattern,
    width,
    aspectRatio,
    rimSize,
    articleCode: `MV-${7000 + id}`,
    articleText: `${pattern} ${width}/${aspectRatio}R${rimSize ?? ''}`,
    origin: 'MV',
    plantCode: `P${id}`,
    ...made,
  };
}

export const productOf = (serialNumber: string) =>
  /^\d{10}$/.test(serialNumber) ? byFirstDigit[serialNumber[0]] : undefined;

/** Finds products by DOT code, leaving out the fields that describe an individual tyre. */
export function productsByDot(dot: string): Sent<Product>[] {
  const found = Object.values(byFirstDigit).find(
    (product) => product.dot === dot.trim().toUpperCase(),
  );
  if (!found) return [];
  const { id: _id, dot: _dot, dotWeek: _week, registered: _registered, ...product } = found;
  return [product];
}
