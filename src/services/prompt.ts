import { type ReactElement } from 'react';
import { type ImageSourcePropType } from 'react-native';
import { create } from 'zustand';

import { currentScreen, isScreenOpen } from './navigation';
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

interface Entry {
  prompt: Prompt;
  /** The screen that was focused when the prompt was requested. It appears only there. */
  screen?: string;
}

interface PromptState {
  /** The prompts that haven't been closed yet. */
  entries: Entry[];
  focused?: string;
  silenced?: boolean;
}

const usePromptStore = create<PromptState>(() => ({ entries: [] }));

/** The open prompt: the focused screen's first one. */
const openEntry = ({ entries, focused }: PromptState) =>
  entries.find(({ screen }) => !screen || screen === focused);

/**
 * Shows a prompt on the focused screen. A prompt with buttons stays until it is answered, and this
 * one waits for that. One without buttons is replaced, unless this one `waits`, as it should if the
 * user hasn't asked for it.
 */
export function showPrompt(prompt: Prompt, { waits = false } = {}) {
  const state = usePromptStore.getState();
  if (state.silenced) return;
  const focused = currentScreen();
  const open = openEntry({ ...state, focused });
  const replaced =
    state.entries.find((other) => other.screen === focused && hasSameText(other.prompt, prompt)) ??
    (open && !waits && !promptHasButtons(open.prompt) ? open : undefined);
  const entry = { prompt, screen: focused };
  const entries = replaced
    ? state.entries.map((other) => (other === replaced ? entry : other))
    : [...state.entries, entry];
  usePromptStore.setState({ entries, focused });
}

const hasSameText = (one: Prompt, other: Prompt) =>
  one.message === other.message && one.title === other.title;

/** Suppresses prompts while the native "session expired" alert is shown. */
export const silencePrompts = (silenced: boolean) =>
  usePromptStore.setState({ entries: [], silenced });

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

/** Closes the open prompt, then runs `action`. A prompt that this shows comes before waiting ones. */
export function hidePrompt(action?: () => void) {
  const state = usePromptStore.getState();
  const open = openEntry(state);
  usePromptStore.setState({ entries: [] });
  action?.();
  const waiting = state.entries.filter((entry) => entry !== open);
  usePromptStore.setState(({ entries }) => ({ entries: [...entries, ...waiting] }));
}

/** Removes a prompt that is out of date, whether it is open or waiting. */
export const removePrompt = (prompt: Prompt | undefined) =>
  usePromptStore.setState(({ entries }) => ({
    entries: entries.filter((entry) => entry.prompt !== prompt),
  }));

export const promptIsShown = (): boolean => openEntry(usePromptStore.getState()) !== undefined;

export const usePrompt = () => usePromptStore((state) => openEntry(state)?.prompt);

/** Called on every navigation: a screen's prompts are hidden with it, and removed if it closes. */
export const followFocusedScreen = () =>
  usePromptStore.setState(({ entries }) => ({
    focused: currentScreen(),
    entries: entries.filter(({ screen }) => !screen || isScreenOpen(screen)),
  }));
