import { useEffect, useEffectEvent, useRef } from 'react';

import { currentScreen } from '@/services/navigation';

// In a browser, pressing a button blurs the field first. On a phone the field keeps the focus, and
// gets no `onBlur` when its step unmounts either.

const mounted = new Set<() => void>();

/** Runs `onLeave` for the field being edited. Call it in a button before reading the form. */
export const leaveField = () => mounted.forEach((leave) => leave());

/**
 * Returns handlers for a field that formats or checks its text when the user leaves it. `onLeave`
 * runs on blur. If the user has typed since the last run, it also runs on `leaveField` and when the
 * screen moves to another step.
 */
export function useLeave(value: string, onChange: (text: string) => void, onLeave: () => void) {
  const typed = useRef<{ text: string; screen?: string }>(undefined);
  /** True if `onLeave` has already run, so that the following blur doesn't run it again. */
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
