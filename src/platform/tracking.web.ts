/** Only iOS has a tracking prompt. */
export const askForTracking = async (): Promise<void> => undefined;
