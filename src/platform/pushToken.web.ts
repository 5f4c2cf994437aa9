/** The programme's notifications don't reach browsers. */
export const getPushToken = async (): Promise<string | undefined> => undefined;
