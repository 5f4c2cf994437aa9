import { createContext, use, useEffect, useEffectEvent, useId, useRef, useState } from 'react';
import { TextInput, type View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';
import { usePrompt } from '@/services/prompt';

import { type ShownError, useFieldError } from './fieldErrors';
import { useReveal } from './FormScroll';

/** An input, or what opens a list. */
interface Control {
  empty: () => boolean;
  focus: () => void;
}

/** What a row tells the controls within it. */
interface Row {
  required?: boolean;
  invalid: boolean;
  /** What is wrong, and the id of the element that says it. */
  message?: string;
  messageId: string;
  controls: Set<Control>;
  fieldError?: ShownError;
  setError: (fieldError?: ShownError) => void;
}

export const RowContext = createContext<Row | undefined>(undefined);

/** Whether something is wrong with a row's field, by its own word or by a check of the form. */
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

  // While the prompt box says the same, once is enough.
  const shownInPrompt = fieldError !== undefined && prompt?.message === fieldError.message;
  const refocus = useEffectEvent(() => {
    // A tap that closes the box takes the cursor away.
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
 * Ties an input or a button to the row around it: it takes the cursor for the row, and another
 * `value` takes the row's mark away. Gives its ref, and what screen readers are to be told.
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

  // A press may tidy an entry up and find fault with it at once: that mark is about the new value.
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
    // Phones know none of the three attributes above.
    accessibilityHint: message ?? (required ? label('required') : undefined),
  };
  return [ref, a11yProps, invalid] as const;
}

/** Whether the row around is marked. */
export const useInvalid = (): boolean => use(RowContext)?.invalid ?? false;

const page: Document | undefined = globalThis.document;

const hasFocus = () =>
  page ? page.activeElement !== page.body : Boolean(TextInput.State.currentlyFocusedInput());

let pressing = false;
page?.addEventListener('mousedown', () => (pressing = true), { capture: true });
page?.addEventListener('mouseup', () => (pressing = false), { capture: true });

/**
 * A browser's field is left before the press that left it has arrived. Words that appeared then
 * would push what is being pressed away from under the pointer, so they wait for the press to end.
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
