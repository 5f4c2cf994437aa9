import { type ComponentType, lazy } from 'react';

import { label } from '@/i18n/labels';
import { isChunkRemoved, reloadOnce } from '@/platform/release';
import { showPrompt } from '@/services/prompt';

const retryDelayMs = 1500;

/**
 * A part of the app whose code is fetched when it is first drawn. Without a network it keeps asking:
 * a failure would stay for good, and take the whole app with it.
 */
export const lazyWithRetry = <P extends object>(
  load: () => Promise<{ default: ComponentType<P> }>,
) =>
  lazy<ComponentType<P>>(() =>
    loadWithRetry(load)
      .catch(reloadIfGone)
      .catch((error) => {
        if (!(error instanceof ChunkGoneError)) throw error;
        showPrompt({ message: label('notLoaded') });
        return { default: () => null };
      }),
  );

/** Loads code, if need be as soon as there is a network. */
export async function loadWithRetry<T>(load: () => Promise<T>, onMiss?: () => void): Promise<T> {
  for (;;) {
    try {
      return await load();
    } catch (error) {
      // What the bundler throws when a file doesn't arrive; anything else is a fault in the file.
      if (!(error instanceof Error && error.name === 'AsyncRequireError')) throw error;
      const file = 'request' in error ? error.request : undefined;
      if (typeof file === 'string' && (await isChunkRemoved(file))) throw new ChunkGoneError(file);
      onMiss?.();
      await new Promise((resolve) => setTimeout(resolve, retryDelayMs));
    }
  }
}

/** Its message is the file's address. */
class ChunkGoneError extends Error {}

/** For code that the user waits for: what is only fetched ahead is no reason to interrupt him. */
export function reloadIfGone(error: unknown): Promise<never> {
  if (error instanceof ChunkGoneError && reloadOnce(error.message))
    return new Promise(() => undefined);
  throw error;
}
