import { type ComponentType, lazy } from 'react';

import { label } from '@/i18n/labels';
import { isGone, reloadOnce } from '@/platform/release';
import { showPrompt } from '@/services/prompt';

const pause = 1500;

/**
 * A part of the app whose code is fetched when it is first drawn. Without a network it keeps asking:
 * a failure would stay for good, and take the whole app with it.
 */
export const lazily = <P extends object>(load: () => Promise<{ default: ComponentType<P> }>) =>
  lazy<ComponentType<P>>(() =>
    persistently(load)
      .catch(reloadIfGone)
      .catch((fault) => {
        if (!(fault instanceof CodeGone)) throw fault;
        showPrompt({ message: label('notLoaded') });
        return { default: () => null };
      }),
  );

/** Loads code, if need be as soon as there is a network. */
export async function persistently<T>(load: () => Promise<T>, onMiss?: () => void): Promise<T> {
  for (;;) {
    try {
      return await load();
    } catch (fault) {
      // What the bundler throws when a file doesn't arrive; anything else is a fault in the file.
      if (!(fault instanceof Error && fault.name === 'AsyncRequireError')) throw fault;
      const file = 'request' in fault ? fault.request : undefined;
      if (typeof file === 'string' && (await isGone(file))) throw new CodeGone(file);
      onMiss?.();
      await new Promise((over) => setTimeout(over, pause));
    }
  }
}

/** Its message is the file's address. */
class CodeGone extends Error {}

/** For code that the user waits for: what is only fetched ahead is no reason to interrupt him. */
export function reloadIfGone(fault: unknown): Promise<never> {
  if (fault instanceof CodeGone && reloadOnce(fault.message)) return new Promise(() => undefined);
  throw fault;
}
