/** Whether a file of the app's code is no longer served. A phone has all of them with it. */
export const isChunkRemoved = async (_file: string): Promise<boolean> => false;

/** Starts the app anew for the sake of a file; false when that has been tried already. */
export const reloadOnce = (_file: string): boolean => false;
