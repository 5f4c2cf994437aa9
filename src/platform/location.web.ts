import { type LocationAccess } from './location';

/** Browsers only prompt when a position is requested. The permission applies to iframes too. */
export async function askForLocation(): Promise<LocationAccess> {
  const known = await navigator.permissions?.query({ name: 'geolocation' }).catch(() => undefined);
  if (known && known.state !== 'prompt') return known.state === 'granted' ? 'granted' : 'refused';
  return new Promise((resolve) =>
    navigator.geolocation.getCurrentPosition(
      () => resolve('granted'),
      (error) => resolve(error.code === error.PERMISSION_DENIED ? 'refused' : 'granted'),
      { maximumAge: Infinity, timeout: 1000 },
    ),
  );
}
