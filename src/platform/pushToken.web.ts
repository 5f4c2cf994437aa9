/** The browser build gets no push notifications. */
export const getPushToken = async (): Promise<string | undefined> => undefined;
