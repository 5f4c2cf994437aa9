/** A new release removes the old chunks. Some servers then return the app's HTML, not a 404. */
export async function isChunkRemoved(file: string): Promise<boolean> {
  const reply = await fetch(file, { method: 'HEAD', cache: 'no-store' }).catch(() => undefined);
  if (!reply) return false;
  const isPage = reply.ok && /html/.test(reply.headers.get('Content-Type') ?? '');
  return isPage || reply.status === 404 || reply.status === 410;
}

export function reloadOnce(file: string): boolean {
  const note = `reloaded for ${file}`;
  try {
    if (sessionStorage.getItem(note)) return false;
    sessionStorage.setItem(note, 'yes');
  } catch {
    return false; // without the marker, the page would reload forever
  }
  location.reload();
  return true;
}
