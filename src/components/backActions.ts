import { useEffect, useEffectEvent, useLayoutEffect } from 'react';
import { BackHandler } from 'react-native';
import { createStore } from 'zustand';

// What lies on top closes first: by Escape, by the phone's key and by the browser's Back.

/** As they are drawn, lowest first. Among its like, what opened last is in front. */
const levels = ['overlay', 'prompt', 'lastSend'] as const;
type Level = (typeof levels)[number];

interface Layer {
  level: Level;
  back: () => void;
}

const open = createStore(() => ({ layers: [] as Layer[], steps: 0 }));

/** Hands the way back to what lies in front of the page; false when nothing does. */
export function runTopBackAction(): boolean {
  const { layers } = open.getState();
  const front = levels.flatMap((level) => layers.filter((layer) => layer.level === level)).at(-1);
  front?.back();
  return front !== undefined;
}

/** How often the way back is taken by layers and steps, before it leaves a page. */
export const countBackActions = () => open.getState().layers.length + open.getState().steps;

export const onBackActionsChange = open.subscribe;

// Input fields keep their keys to themselves, so these are heard before they arrive there.
globalThis.document?.addEventListener(
  'keydown',
  ({ key, isComposing }) => key === 'Escape' && !isComposing && runTopBackAction(),
  { capture: true },
);

/** What every way back does while the caller lies in front of the page. */
export function useBackAction(onBack: (() => void) | undefined, level: Level = 'overlay') {
  const enabled = onBack !== undefined;
  const act = useEffectEvent(() => onBack?.());
  useEffect(() => {
    if (!enabled) return;
    const layer = { level, back: () => act() };
    open.setState(({ layers }) => ({ layers: [...layers, layer] }));
    const key = BackHandler.addEventListener('hardwareBackPress', runTopBackAction);
    return () => {
      open.setState(({ layers }) => ({ layers: layers.filter((other) => other !== layer) }));
      key.remove();
    };
  }, [enabled, level]);
}

/** Counts the steps that a page goes back by itself. */
export function useBackSteps(count: number) {
  useLayoutEffect(() => {
    const add = (more: number) => open.setState(({ steps }) => ({ steps: steps + more }));
    add(count);
    return () => add(-count);
  }, [count]);
}
