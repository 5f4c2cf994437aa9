/** Returns a copy of an object with only these properties. */
export function pick<T extends object, Key extends keyof T>(object: T, keys: readonly Key[]) {
  const picked: { [K in Key]?: T[K] } = {};
  for (const key of keys) picked[key] = object[key];
  return picked;
}
