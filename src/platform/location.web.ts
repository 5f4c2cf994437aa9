/** A browser asks its user only when a position is wanted. The answer holds for the app's frames too. */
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
