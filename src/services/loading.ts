import { useSyncExternalStore } from 'react';
import { create } from 'zustand';

import { changesShown } from './changes';
import { currentScreen, rootNavigation, untilFocused } from './navigation';

interface Task {
  /** The key of the screen that started the task. The overlay covers only that screen. */
  screen?: string;
  blocking: boolean;
}

const useTasks = create(() => ({ running: [] as Task[] }));

/**
 * Shows the loading overlay until `work` settles and the page shows what it has changed. With
 * `blocking`, going back is blocked, and a message appears if the wait is long.
 *
 * The returned promise settles only while the screen is focused (see `untilFocused`). So whatever
 * follows `await withLoading(…)` can't show a prompt or open a page over another screen.
 */
export async function withLoading<T>(
  work: Promise<T> | (() => Promise<T>),
  { blocking = false } = {},
): Promise<T> {
  const task = { screen: currentScreen(), blocking };
  useTasks.setState(({ running }) => ({ running: [...running, task] }));
  try {
    return await (typeof work === 'function' ? work() : work);
  } finally {
    // Nobody should press a row that is gone. But what is sent once doesn't wait for a slow list.
    if (!blocking) await changesShown();
    useTasks.setState(({ running }) => ({ running: running.filter((other) => other !== task) }));
    await untilFocused(task.screen);
  }
}

const onScreenChange = (listener: () => void) => rootNavigation.addListener('state', listener);

/** Returns the kind of task that is running on the focused screen, if any. */
export function useLoading(): 'blocking' | 'task' | undefined {
  const focused = useSyncExternalStore(onScreenChange, currentScreen);
  return useTasks(({ running }) => {
    const here = running.filter(({ screen }) => screen === undefined || screen === focused);
    if (here.length === 0) return undefined;
    return here.some(({ blocking }) => blocking) ? 'blocking' : 'task';
  });
}
