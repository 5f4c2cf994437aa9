import { useFocusEffect } from '@react-navigation/native';
import { type RefObject, useCallback, useEffect, useRef, useState } from 'react';

import { showPermissionDenied } from '@/components/permissionDenied';
import { PagePosition, type Position } from '@/contract/locator';
import { readOrNothing } from '@/contract/read';
import { mayLocate } from '@/platform/location';
import { type PageHandle, type PageMessage } from '@/platform/pageBridge';

/** Milliseconds that each page needs after its load event: its globals may not exist earlier. */
const setUpDelayMs = { map: 500, location: 200 };

export interface Locating {
  /** The last that the page has told. */
  position?: Position;
  /** `asking` for the permission, `result` the position; `failed` when none came in time. */
  stage: 'asking' | 'finding' | 'found' | 'refused' | 'failed';
  /** How often the page has loaded; 0 while it can't take commands yet. It forgets them at each load. */
  loads: number;
  locate: () => Promise<void>;
  /** For the web page that finds the position. */
  listeners: { onLoad: () => void; onMessage: (message: PageMessage) => void };
}

/**
 * Finds the device's position through one of the programme's pages, each time the screen comes to the
 * front, and without keeping the user from anything. A refusal is told once, and again at `locate`.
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

  // The navigator runs its effect anew whenever this is another function.
  const locate = useCallback(async () => {
    setStage('asking');
    refused.current = !(await mayLocate());
    setStage(refused.current ? 'refused' : 'finding');
    if (refused.current && focused.current) showPermissionDenied('location');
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

  const onMessage = (message: PageMessage) => {
    const reported = readOrNothing(PagePosition, message);
    if (!reported) return;
    setPosition(reported);
    setStage('found');
  };
  const onLoad = () => {
    setLoaded((count) => count + 1);
    if (stage === 'failed' || stage === 'found') setStage('finding');
  };
  return { position, stage, loads, locate, listeners: { onLoad, onMessage } };
}
