/** Where the user is in the app, as a browser's history has to know it. */
export interface HistoryPosition {
  /** The address to show. */
  path: string;
  /** How often he can go back before he leaves the app. */
  backSteps: number;
}

export interface History {
  /** His whereabouts may have changed. */
  update: () => void;
  end: () => void;
}

/** Phones have their own way back and no history. */
export const syncHistory = (_where: () => HistoryPosition, _goBack: () => void): History => ({
  update: () => undefined,
  end: () => undefined,
});
