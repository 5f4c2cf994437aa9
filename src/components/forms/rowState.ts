import { createContext, use, useEffect, useEffectEvent, useId, useRef, useState } from 'react';
import { TextInput, type View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';
import { usePrompt } from '@/services/prompt';

import { type ShownError, useFieldError } from './fieldErrors';
import { useReveal } from './FormScroll';

/** An input or button inside a row. */
interface Control {
  empty: () => boolean;
  focus: () => void;
}

/** The context that a row provides to its controls. */
interface Row {
  required?: boolean;
  invalid: boolean;
  /** The error message, and the id of the element that shows it. */
  message?: string;
  messageId: string;
  controls: Set<Control>;
  fieldError?: ShownError;
  setError: (fieldError?: ShownError) => void;
}

export const RowContext = createContext<Row | undefined>(undefined);

/** Returns a row's ref and context, combining its `error` prop with the form's validation error. */
export function useRowState(name?: string, required?: boolean, error?: string) {
  const { label } = useTexts();
  const element = useRef<View>(null);
  const [controls] = useState(() => new Set<Control>());
  const [fieldError, setError] = useFieldError(name);
  const ownError = useAfterPress(error);
  const prompt = usePrompt();
  const reveal = useReveal();
  const messageId = useId();

  const focusRow = useEffectEvent(() => {
    const all = [...controls];
    (all.find(({ empty }) => empty()) ?? all[0])?.focus();
    if (element.current) reveal?.(element.current);
  });
  useEffect(() => {
    if (fieldError?.first) focusRow();
  }, [fieldError]);

  // Don't repeat the message under the field while the prompt box is showing it.
  const shownInPrompt = fieldError !== undefined && prompt?.message === fieldError.message;
  const refocus = useEffectEvent(() => {
    // Tapping the prompt box to close it blurs the field, so focus the field again.
    if (fieldError?.first && !hasFocus()) focusRow();
  });
  useEffect(() => {
    if (!shownInPrompt) refocus();
  }, [shownInPrompt]);

  const validationMessage = fieldError?.missing
    ? label('required')
    : shownInPrompt
      ? undefined
      : fieldError?.message;
  const message = ownError ?? validationMessage;
  const invalid = Boolean(message || fieldError);
  const row: Row = { required, invalid, message, messageId, controls, fieldError, setError };
  return [element, row] as const;
}

/**
 * Connects an input or button to its row, so that the row can focus it and a new `value` clears the
 * row's validation error. Returns a ref, accessibility props and whether the row is invalid.
 */
export function useControl<Element extends { focus: () => void }>(value: unknown) {
  const { label } = useTexts();
  const { controls, fieldError, setError, required, invalid, message, messageId } =
    use(RowContext) ?? {};
  const ref = useRef<Element>(null);

  const empty = useEffectEvent(() => !value);
  useEffect(() => {
    const control = { empty: () => empty(), focus: () => ref.current?.focus() };
    controls?.add(control);
    return () => void controls?.delete(control);
  }, [controls]);

  // One press may both reformat the value and set an error. That error must not be cleared.
  const before = useRef({ value, fieldError });
  useEffect(() => {
    if (fieldError === before.current.fieldError && value !== before.current.value)
      setError?.(undefined);
    before.current = { value, fieldError };
  }, [value, fieldError, setError]);

  const a11yProps = {
    'aria-required': required || undefined,
    'aria-invalid': invalid || undefined,
    'aria-describedby': message ? messageId : undefined,
    // Phones support none of the three attributes above.
    accessibilityHint: message ?? (required ? label('required') : undefined),
  };
  return [ref, a11yProps, invalid] as const;
}

/** Whether the surrounding row has an error. */
export const useInvalid = (): boolean => use(RowContext)?.invalid ?? false;

const page: Document | undefined = globalThis.document;

const hasFocus = () =>
  page ? page.activeElement !== page.body : Boolean(TextInput.State.currentlyFocusedInput());

let pressing = false;
page?.addEventListener('mousedown', () => (pressing = true), { capture: true });
page?.addEventListener('mouseup', () => (pressing = false), { capture: true });

/**
 * Delays a message until the current mouse press ends. Browsers blur a field on mouse down, and an
 * error shown at that moment would push the pressed element out from under the pointer.
 */
function useAfterPress(message: string | undefined) {
  const [shown, setShown] = useState(message);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const show = () => setShown(message);
    const ended = () => (timer = setTimeout(show));
    if (!pressing) return show();
    page?.addEventListener('mouseup', ended, { capture: true, once: true });
    return () => {
      clearTimeout(timer);
      page?.removeEventListener('mouseup', ended, { capture: true });
    };
  }, [message]);
  return shown;
}
