/** Whether a code chunk is no longer on the server. Never true on phones, which have no chunks. */
export const isChunkRemoved = async (_file: string): Promise<boolean> => false;

/** Reloads the app because a chunk is missing. Returns false if that was already tried for it. */
export const reloadOnce = (_file: string): boolean => false;
