/** A new release takes the former one's files away. Some servers answer with the app's page then. */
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
    return false; // without the note it would go on for ever
  }
  location.reload();
  return true;
}
