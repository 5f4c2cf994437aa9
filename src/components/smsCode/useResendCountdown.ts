import { useEffect, useState } from 'react';

const waitSeconds = 60;

/**
 * The minute for which no other code can be asked for. It runs by the clock, so that time in the
 * background counts too; a late timer never skips a second, and 1 is always seen before the end.
 */
export function useResendCountdown() {
  const [startedAt, setStartedAt] = useState<number>();
  const [secondsLeft, setSecondsLeft] = useState(0);
  const [ranOut, setRanOut] = useState(false);

  useEffect(() => {
    if (startedAt === undefined) return;
    const start = startedAt;
    let shown = waitSeconds;
    let timer = setTimeout(tick, 1000);

    function tick() {
      if (shown === 1) {
        setSecondsLeft(0);
        setRanOut(true);
        return;
      }
      const elapsed = Math.round((Date.now() - start) / 1000);
      shown = Math.max(1, waitSeconds - elapsed);
      setSecondsLeft(shown);
      timer = setTimeout(tick, start + (elapsed + 1) * 1000 - Date.now());
    }

    return () => clearTimeout(timer);
  }, [startedAt]);

  return {
    secondsLeft,
    /** Whether a countdown has come to its end before. */
    ranOut,
    start: () => {
      setStartedAt(Date.now());
      setSecondsLeft(waitSeconds);
    },
    /** Frees the button at once: no code is on its way. */
    cancel: () => {
      setStartedAt(undefined);
      setSecondsLeft(0);
    },
  };
}
