/**
 * Whether version `a` is older than `b`, comparing each part as a number. If the common parts are
 * equal, the shorter version is older: "1.4" is older than "1.4.0".
 */
export function isOlder(a: string, b: string): boolean {
  const [own, other] = [a.split('.').map(Number), b.split('.').map(Number)];
  for (let i = 0; i < Math.min(own.length, other.length); i++) {
    if (own[i] < other[i]) return true;
    if (own[i] > other[i]) return false;
  }
  return own.length < other.length;
}
