export const askForTracking = async (): Promise<void> => undefined;
