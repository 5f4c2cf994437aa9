import { useEffect, useState } from 'react';

const waitSeconds = 60;

/**
 * The 60-second wait before another code can be requested. It follows the clock, so time in the
 * background counts too. It always shows 1 before it ends.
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
    /** Whether a countdown has finished before. */
    ranOut,
    start: () => {
      setStartedAt(Date.now());
      setSecondsLeft(waitSeconds);
    },
    /** Ends the countdown at once, for when no code was sent. */
    cancel: () => {
      setStartedAt(undefined);
      setSecondsLeft(0);
    },
  };
}
