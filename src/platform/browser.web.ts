/** A tab of its own, which can't reach back into the app. */
export async function showUrl(address: string): Promise<void> {
  window.open(address, '_blank', 'noopener,noreferrer');
}

/** A tab that was opened for a telephone number would stay behind, empty. */
export async function openWithSystem(address: string): Promise<void> {
  if (address.startsWith('tel:')) window.open(address, '_self');
  else await showUrl(address);
}
