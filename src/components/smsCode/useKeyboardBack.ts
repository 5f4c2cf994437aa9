import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import { Platform, TextInput } from 'react-native';

import { useLoading } from '@/services/loading';
import { promptHasButtons, usePrompt } from '@/services/prompt';

const isTyping = () => Boolean(TextInput.State.currentlyFocusedInput());

/**
 * The loading overlay and prompts close a phone's keyboard. This opens it again for the field that
 * had it: under an error's prompt, since a wrong code is typed anew, and once a prompt has closed.
 * Returns a function to call when the field loses the focus.
 */
export function useKeyboardBack(field: RefObject<TextInput | null>) {
  const loading = useLoading();
  const prompt = usePrompt();
  const interrupted = useRef(false);
  const goOn = useEffectEvent(() => {
    const covered = loading || (prompt && promptHasButtons(prompt));
    if (interrupted.current && !covered && !isTyping()) field.current?.focus();
  });
  useEffect(() => goOn(), [prompt]);
  return () => {
    interrupted.current = Platform.OS !== 'web' && Boolean(loading || prompt) && !isTyping();
  };
}
