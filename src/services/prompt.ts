import { type ReactElement } from 'react';
import { type ImageSourcePropType } from 'react-native';
import { create } from 'zustand';

import { currentScreen } from './navigation';
import { getErrorMessage, getSubmitErrorMessage, toRequestError } from './requestError';

export interface PromptButton {
  text?: string;
  /** The box closes first, so that the action may show another. */
  action?: () => void;
}

/** All that a prompt says and does. Without a button it closes by itself. */
export interface Prompt {
  /** The default text for failures when there is none. */
  message?: string;
  /** "Tip" when absent; an empty text shows no title. */
  title?: string;
  icon?: ImageSourcePropType;
  iconElement?: ReactElement;
  /** A question: shown with a cancel button too, unless `cancel` is false. */
  confirm?: PromptButton;
  cancel?: PromptButton | false;
  /**
   * Runs when the user goes back from a question, to leave a page that is of no use without an answer.
   * Going back never runs a button's action: any of them may consent, send or delete.
   */
  onBack?: () => void;
  /** Milliseconds for which a prompt without buttons stays, if that is longer than it takes to read. */
  delay?: number;
  /** Runs when such a prompt has closed, by itself or by a tap. */
  onDelay?: () => void;
}

/** Whether the user has to answer before anything else. */
export const isQuestion = ({ confirm, cancel }: Prompt): boolean => Boolean(confirm || cancel);

interface Shown {
  prompt?: Prompt;
  screen?: string;
  silenced?: boolean;
}

const useShown = create<Shown>(() => ({}));

/** Shows the app's one message box over the current screen; with that screen it goes. */
export function showPrompt(prompt: Prompt) {
  if (!useShown.getState().silenced) useShown.setState({ prompt, screen: currentScreen() }, true);
}

/** While the system's own box says that the session is over, nothing else is worth saying. */
export const silencePrompts = (silenced: boolean) => useShown.setState({ silenced }, true);

/** Says why a request failed, in the words of `getErrorMessage`. The end of a session has its own box. */
export function showError(error?: unknown, otherwise?: string) {
  if (toRequestError(error).sessionEnded) return;
  showPrompt({ message: getErrorMessage(error, otherwise) });
}

/** The same for something that must not be sent twice. That it may have arrived waits to be read. */
export function showSubmitError(error: unknown, otherwise?: string) {
  if (!toRequestError(error).mayHaveArrived) return showError(error, otherwise);
  showPrompt({ message: getSubmitErrorMessage(error), confirm: {}, cancel: false });
}

export const hidePrompt = () => useShown.setState({ prompt: undefined, screen: undefined });

export const promptIsShown = (): boolean => useShown.getState().prompt !== undefined;

export const usePrompt = () => useShown(({ prompt }) => prompt);

/** Called at every change of screen: a prompt never outlives the screen on which it was shown. */
export function hidePromptOfLeftScreen() {
  const { prompt, screen } = useShown.getState();
  if (prompt && screen && screen !== currentScreen()) hidePrompt();
}
