import { type ComponentType, lazy } from 'react';

const pause = 1500;

/**
 * A part of the app whose code is fetched when it is first drawn. Without a network it keeps asking:
 * a failure would stay for good, and take the whole app with it.
 */
export const lazily = <P extends object>(load: () => Promise<{ default: ComponentType<P> }>) =>
  lazy(() => persistently(load));

/** Loads code, if need be as soon as there is a network. */
export async function persistently<T>(load: () => Promise<T>): Promise<T> {
  for (;;) {
    try {
      return await load();
    } catch (fault) {
      // What the bundler throws when a file doesn't arrive; anything else is a fault in the file.
      if (!(fault instanceof Error && fault.name === 'AsyncRequireError')) throw fault;
      await new Promise((over) => setTimeout(over, pause));
    }
  }
}
