/** The user's position in the app, as needed for the browser's history. */
export interface HistoryPosition {
  /** The path to show in the address bar. */
  path: string;
  /** How many times the user can go back before leaving the app. */
  backSteps: number;
}

export interface History {
  /** Call when the position may have changed. */
  update: () => void;
  end: () => void;
}

/** Phones have no browser history, so this does nothing. */
export const syncHistory = (_getPosition: () => HistoryPosition, _goBack: () => void): History => ({
  update: () => undefined,
  end: () => undefined,
});
