/** A tab of its own, which can't reach back into the app. */
export async function showAddress(address: string): Promise<void> {
  window.open(address, '_blank', 'noopener,noreferrer');
}
