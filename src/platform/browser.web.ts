/** Opens the URL in a new tab that has no access to the app's window. */
export async function showUrl(address: string): Promise<void> {
  window.open(address, '_blank', 'noopener,noreferrer');
}

/** Opens `tel:` links in the same tab, because a new tab would stay open and empty. */
export async function openWithSystem(address: string): Promise<void> {
  if (address.startsWith('tel:')) window.open(address, '_self');
  else await showUrl(address);
}
