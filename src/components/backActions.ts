import { useEffect, useEffectEvent, useLayoutEffect } from 'react';
import { BackHandler } from 'react-native';
import { createStore } from 'zustand';

// Escape, Android's back button and the browser's Back all close the topmost layer first.

/** The stacking order, lowest first. Within a level, the layer opened last is on top. */
const levels = ['overlay', 'prompt', 'blocking'] as const;
type Level = (typeof levels)[number];

interface Layer {
  level: Level;
  back: () => void;
}

const open = createStore(() => ({ layers: [] as Layer[], steps: 0 }));

/** Runs the topmost layer's back action. Returns false if no layer is open. */
export function runTopBackAction(): boolean {
  const { layers } = open.getState();
  const front = levels.flatMap((level) => layers.filter((layer) => layer.level === level)).at(-1);
  front?.back();
  return front !== undefined;
}

/** How many Back presses the open layers and wizard steps consume before the page is left. */
export const countBackActions = () => open.getState().layers.length + open.getState().steps;

export const onBackActionsChange = open.subscribe;

// Listens in the capture phase, because text inputs stop their key events from bubbling.
globalThis.document?.addEventListener(
  'keydown',
  ({ key, isComposing }) => key === 'Escape' && !isComposing && runTopBackAction(),
  { capture: true },
);

/**
 * Adds a new function for each layer. `BackHandler` holds the same one only once, so the first layer
 * to close would remove it for all. In a hook, the React Compiler would make it the same one.
 */
function listenForBackKey() {
  return BackHandler.addEventListener('hardwareBackPress', () => runTopBackAction());
}

/** Handles Back and Escape while the calling component is the topmost layer. */
export function useBackAction(onBack: (() => void) | undefined, level: Level = 'overlay') {
  const enabled = onBack !== undefined;
  const act = useEffectEvent(() => onBack?.());
  useEffect(() => {
    if (!enabled) return;
    const layer = { level, back: () => act() };
    open.setState(({ layers }) => ({ layers: [...layers, layer] }));
    const key = listenForBackKey();
    return () => {
      open.setState(({ layers }) => ({ layers: layers.filter((other) => other !== layer) }));
      key.remove();
    };
  }, [enabled, level]);
}

/** Registers how many Back presses a page handles itself, such as one per wizard step. */
export function useBackSteps(count: number) {
  useLayoutEffect(() => {
    const add = (more: number) => open.setState(({ steps }) => ({ steps: steps + more }));
    add(count);
    return () => add(-count);
  }, [count]);
}
