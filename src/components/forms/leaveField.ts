import { useEffect, useEffectEvent, useRef } from 'react';

import { currentScreen } from '@/services/navigation';

// In a browser a press on a button blurs the field first. On a phone the field keeps the focus, and
// gets no `onBlur` when its step goes either.

const mounted = new Set<() => void>();

/** Runs `onLeave` of the field that is being typed in. A button calls it before it reads the form. */
export const leaveField = () => mounted.forEach((leave) => leave());

/**
 * Handlers for a field that tidies or checks its text when it is left. `onLeave` runs at a blur and,
 * if the text has been typed since, at `leaveField` and when the screen goes to another step.
 */
export function useLeave(value: string, onChange: (text: string) => void, onLeave: () => void) {
  const typed = useRef<{ text: string; screen?: string }>(undefined);
  /** `onLeave` has run ahead of the blur, which must not run it again. */
  const leftEarly = useRef(false);

  const leaveEarly = useEffectEvent(() => {
    const last = typed.current;
    typed.current = undefined;
    if (last?.text !== value || last.screen !== currentScreen()) return;
    leftEarly.current = true;
    onLeave();
  });
  useEffect(() => {
    const leave = () => leaveEarly();
    mounted.add(leave);
    return () => {
      mounted.delete(leave);
      leave();
    };
  }, []);

  return {
    onChangeText(text: string) {
      typed.current = { text, screen: currentScreen() };
      leftEarly.current = false;
      onChange(text);
    },
    onBlur() {
      if (!leftEarly.current) onLeave();
      typed.current = undefined;
      leftEarly.current = false;
    },
  };
}
