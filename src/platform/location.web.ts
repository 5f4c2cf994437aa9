/** Browsers only prompt when a position is requested. The permission applies to iframes too. */
export async function mayLocate(): Promise<boolean> {
  const known = await navigator.permissions?.query({ name: 'geolocation' }).catch(() => undefined);
  if (known && known.state !== 'prompt') return known.state === 'granted';
  return new Promise((answer) =>
    navigator.geolocation.getCurrentPosition(
      () => answer(true),
      (error) => answer(error.code !== error.PERMISSION_DENIED),
      { maximumAge: Infinity, timeout: 1000 },
    ),
  );
}
