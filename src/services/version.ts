/**
 * Whether version `a` comes before `b`, part by part as numbers. Where one has fewer parts and they
 * are all equal, it is the older: "1.4" comes before "1.4.0".
 */
export function isOlder(a: string, b: string): boolean {
  const [own, other] = [a.split('.').map(Number), b.split('.').map(Number)];
  for (let i = 0; i < Math.min(own.length, other.length); i++) {
    if (own[i] < other[i]) return true;
    if (own[i] > other[i]) return false;
  }
  return own.length < other.length;
}
