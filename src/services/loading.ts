import { useSyncExternalStore } from 'react';
import { create } from 'zustand';

import { currentScreen, rootNavigation } from './navigation';

interface Task {
  /** The screen that it covers, and no other. */
  screen?: string;
  lastSend: boolean;
}

const useTasks = create(() => ({ running: [] as Task[] }));

/**
 * Covers the screen until the task has ended, whatever its end. While a `lastSend` is under way
 * there is no way back, and a long wait is explained.
 */
export async function withLoading<T>(
  work: Promise<T> | (() => Promise<T>),
  { lastSend = false } = {},
): Promise<T> {
  const task = { screen: currentScreen(), lastSend };
  useTasks.setState(({ running }) => ({ running: [...running, task] }));
  try {
    return await (typeof work === 'function' ? work() : work);
  } finally {
    useTasks.setState(({ running }) => ({ running: running.filter((other) => other !== task) }));
  }
}

const onScreenChange = (tell: () => void) => rootNavigation.addListener('state', tell);

/** What covers the screen in front, if anything does. */
export function useLoading(): 'lastSend' | 'task' | undefined {
  const front = useSyncExternalStore(onScreenChange, currentScreen);
  return useTasks(({ running }) => {
    const here = running.filter(({ screen }) => screen === undefined || screen === front);
    if (here.length === 0) return undefined;
    return here.some(({ lastSend }) => lastSend) ? 'lastSend' : 'task';
  });
}
