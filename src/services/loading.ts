import { create } from 'zustand';

/** How many tasks cover the screen at present. */
const useTasks = create(() => ({ running: 0 }));

const add = (tasks: number) => useTasks.setState(({ running }) => ({ running: running + tasks }));

/** Covers the whole screen until the task has ended, whatever its end. */
export async function withLoading<T>(task: Promise<T> | (() => Promise<T>)): Promise<T> {
  add(1);
  try {
    return await (typeof task === 'function' ? task() : task);
  } finally {
    add(-1);
  }
}

export const useLoading = (): boolean => useTasks(({ running }) => running > 0);
