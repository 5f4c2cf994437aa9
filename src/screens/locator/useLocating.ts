import { useFocusEffect } from '@react-navigation/native';
import { type RefObject, useCallback, useEffect, useRef, useState } from 'react';

import { showPermissionDenied } from '@/components/permissionDenied';
import { useOnForeground } from '@/components/useOnForeground';
import { PagePosition, type Position } from '@/contract/locator';
import { readOrNothing } from '@/contract/read';
import { askForLocation } from '@/platform/location';
import { type PageHandle, type PageMessage } from '@/platform/pageBridge';

import { isNear } from './distance';

/** How long to wait after each page's load event, because its globals may not exist earlier. */
const setUpDelayMs = { map: 500, location: 200 };

export interface Locating {
  /** The last position that the web page reported. */
  position?: Position;
  /** `asking`: waiting for permission. `finding`: waiting for a position. `failed`: timed out. */
  stage: 'asking' | 'finding' | 'found' | 'refused' | 'failed';
  /**
   * True at first, while the position may arrive in a moment. Lists wait for it, so that they don't
   * change under the user's finger.
   */
  isSoonKnown: boolean;
  /**
   * How many times the page has loaded, or 0 while it isn't ready for commands. Commands must be
   * sent again after each load.
   */
  loads: number;
  locate: () => Promise<void>;
  /** Props for the web page that finds the position. */
  listeners: { onLoad: () => void; onMessage: (message: PageMessage) => void };
}

/**
 * Finds the device's position, through one of the programme's web pages: each time the screen gains
 * focus, and on return from the background. A denied permission is shown once, and again on each
 * call to `locate`.
 */
export function useLocating(
  page: RefObject<PageHandle | null>,
  kind: keyof typeof setUpDelayMs,
  timeoutMs: number,
): Locating {
  const [position, setPosition] = useState<Position>();
  const [stage, setStage] = useState<Locating['stage']>('asking');
  const [loaded, setLoaded] = useState(0);
  const [setUp, setSetUp] = useState(0);
  const loads = setUp === loaded ? loaded : 0;
  const refused = useRef(false);
  const focused = useRef(false);

  // Memoised, because `useFocusEffect` reruns whenever its callback changes.
  const locate = useCallback(async () => {
    setStage('asking');
    const access = await askForLocation();
    refused.current = access !== 'granted';
    setStage(refused.current ? 'refused' : 'finding');
    if (!refused.current || !focused.current) return;
    showPermissionDenied(access === 'approximate' ? 'exactLocation' : 'location');
  }, []);

  useFocusEffect(
    useCallback(() => {
      focused.current = true;
      if (!refused.current) void locate();
      return () => void (focused.current = false);
    }, [locate]),
  );

  useEffect(() => {
    if (loaded === 0) return;
    const timer = setTimeout(() => setSetUp(loaded), setUpDelayMs[kind]);
    return () => clearTimeout(timer);
  }, [loaded, kind]);

  useEffect(() => {
    if (stage !== 'finding') return;
    if (loads > 0) page.current?.send({ call: 'getCurrentLocation', with: [true] });
    const timer = setTimeout(() => setStage('failed'), timeoutMs);
    return () => clearTimeout(timer);
  }, [stage, loads, page, timeoutMs]);

  const [isEarly, setIsEarly] = useState(true);
  useEffect(() => {
    const canFind = stage === 'finding' && loads > 0;
    // Before that, the user may still have to answer, or the network may be slow.
    const timer = setTimeout(() => setIsEarly(false), canFind ? 1500 : 5000);
    return () => clearTimeout(timer);
  }, [stage, loads]);
  const isSoonKnown = isEarly && !position && (stage === 'asking' || stage === 'finding');

  const onMessage = (message: PageMessage) => {
    const reported = readOrNothing(PagePosition, message);
    if (!reported) return;
    // Another position starts the list over, and a device at rest never reports the same one twice.
    if (!position || !isNear(position, reported)) setPosition(reported);
    setStage('found');
  };
  const findAgain = () => {
    if (stage === 'failed' || stage === 'found') setStage('finding');
  };
  useOnForeground(findAgain);
  const onLoad = () => {
    setLoaded((count) => count + 1);
    findAgain();
  };
  return { position, stage, isSoonKnown, loads, locate, listeners: { onLoad, onMessage } };
}
