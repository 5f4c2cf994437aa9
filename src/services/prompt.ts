import { type ReactElement } from 'react';
import { type ImageSourcePropType } from 'react-native';
import { create } from 'zustand';

import { currentScreen } from './navigation';
import { getErrorMessage, getSubmitErrorMessage, toRequestError } from './requestError';

export interface PromptButton {
  text?: string;
  /** Runs after the prompt has closed, so it may show another one. */
  action?: () => void;
}

/** A prompt's content and actions. A prompt without buttons closes automatically. */
export interface Prompt {
  /** Defaults to the generic error message. */
  message?: string;
  /** Defaults to "Tip". An empty string hides the title. */
  title?: string;
  icon?: ImageSourcePropType;
  iconElement?: ReactElement;
  /** Adds a confirm button, and a cancel button unless `cancel` is false. */
  confirm?: PromptButton;
  cancel?: PromptButton | false;
  /**
   * Runs when the user dismisses a prompt with Back, for example to leave a page that needs an
   * answer. Back never runs a button's action, since that could give consent, send or delete
   * something.
   */
  onBack?: () => void;
  /** How long a prompt without buttons stays, in milliseconds. Never less than its reading time. */
  delay?: number;
  /** Runs when a prompt without buttons has closed, automatically or by a tap. */
  onDelay?: () => void;
}

/** Whether the prompt has buttons, and so blocks the screen until it is answered. */
export const promptHasButtons = ({ confirm, cancel }: Prompt): boolean =>
  Boolean(confirm || cancel);

interface PromptState {
  prompt?: Prompt;
  screen?: string;
  silenced?: boolean;
}

const usePromptStore = create<PromptState>(() => ({}));

/** Shows a prompt, replacing any other. It closes when the user leaves the current screen. */
export function showPrompt(prompt: Prompt) {
  if (!usePromptStore.getState().silenced)
    usePromptStore.setState({ prompt, screen: currentScreen() }, true);
}

/** Suppresses prompts while the native "session expired" alert is shown. */
export const silencePrompts = (silenced: boolean) => usePromptStore.setState({ silenced }, true);

/** Shows a request's error in a prompt, unless the session has ended: that has its own alert. */
export function showError(error?: unknown, otherwise?: string) {
  if (toRequestError(error).sessionEnded) return;
  showPrompt({ message: getErrorMessage(error, otherwise) });
}

/**
 * Like `showError`, but for a request that must not be sent twice. If the request may have arrived,
 * the prompt says so and stays until the user confirms it.
 */
export function showSubmitError(error: unknown, otherwise?: string) {
  if (!toRequestError(error).mayHaveArrived) return showError(error, otherwise);
  showPrompt({ message: getSubmitErrorMessage(error), confirm: {}, cancel: false });
}

export const hidePrompt = () => usePromptStore.setState({ prompt: undefined, screen: undefined });

export const promptIsShown = (): boolean => usePromptStore.getState().prompt !== undefined;

export const usePrompt = () => usePromptStore(({ prompt }) => prompt);

/** Called on every navigation, to close a prompt whose screen is no longer focused. */
export function hidePromptOfLeftScreen() {
  const { prompt, screen } = usePromptStore.getState();
  if (prompt && screen && screen !== currentScreen()) hidePrompt();
}
