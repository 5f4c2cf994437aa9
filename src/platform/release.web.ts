/** A new release removes the old chunks. Some servers then return the app's HTML, not a 404. */
export async function isChunkRemoved(file: string): Promise<boolean> {
  const response = await fetch(file, { method: 'HEAD', cache: 'no-store' }).catch(() => undefined);
  if (!response) return false;
  const isPage = response.ok && /html/.test(response.headers.get('Content-Type') ?? '');
  return isPage || response.status === 404 || response.status === 410;
}

export function reloadOnce(file: string): boolean {
  const marker = `reloaded for ${file}`;
  try {
    if (sessionStorage.getItem(marker)) return false;
    sessionStorage.setItem(marker, 'yes');
  } catch {
    return false; // without the marker, the page would reload forever
  }
  location.reload();
  return true;
}
