import { type ComponentType, lazy } from 'react';

import { label } from '@/i18n/labels';
import { isChunkRemoved, reloadOnce } from '@/platform/release';
import { showPrompt } from '@/services/prompt';

const retryDelayMs = 1500;

/**
 * Like `lazy`, but retries while offline. `lazy` caches a rejection for good, so one failed
 * download would crash the whole app.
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

/** Loads a chunk, retrying until the network is back. */
export async function loadWithRetry<T>(load: () => Promise<T>, onMiss?: () => void): Promise<T> {
  for (;;) {
    try {
      return await load();
    } catch (error) {
      // Expo throws this when a chunk fails to download. Other errors come from the chunk's code.
      if (!(error instanceof Error && error.name === 'AsyncRequireError')) throw error;
      const file = 'request' in error ? error.request : undefined;
      if (typeof file === 'string' && (await isChunkRemoved(file))) throw new ChunkGoneError(file);
      onMiss?.();
      await new Promise((resolve) => setTimeout(resolve, retryDelayMs));
    }
  }
}

/** The chunk no longer exists on the server. The message is its URL. */
class ChunkGoneError extends Error {}

/** Reloads the app if the chunk is gone. Don't use it for prefetches: it interrupts the user. */
export function reloadIfGone(error: unknown): Promise<never> {
  if (error instanceof ChunkGoneError && reloadOnce(error.message))
    return new Promise(() => undefined);
  throw error;
}
