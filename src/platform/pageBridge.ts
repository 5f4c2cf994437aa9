import { type Ref } from 'react';

/**
 * A command for an embedded page: set one of its globals, or call one. Phones inject it as a
 * script. Browsers can't script a cross-origin frame, so they post it as a message
 * (backend/pages/bridge.js).
 */
export type PageCommand = { set: string; to: unknown } | { call: string; with?: unknown[] };

/** A message from the page, parsed from JSON. The listener must validate its fields. */
export type PageMessage = Record<string, unknown>;

export interface PageHandle {
  /** The commands only run while the page is still on the origin of `url`. */
  send: (...commands: PageCommand[]) => void;
}

export interface WebPageProps {
  url?: string;
  /** The page's label for screen readers. */
  title?: string;
  /** The background colour while the page is empty. */
  background?: string;
  /**
   * Enables messaging with the page. Only the origin of `url` is trusted, so `url` must come from
   * the build configuration, never from the service or the user.
   */
  onMessage?: (message: PageMessage) => void;
  ref?: Ref<PageHandle>;
  /** Allows the page to use geolocation. */
  locates?: boolean;
  /** Bypasses the cache. On phones the page also gets no cookies from earlier visits. */
  incognito?: boolean;
  /** Called when the page is ready for commands, and again after each navigation. */
  onLoad?: () => void;
  /**
   * Called if the page fails to load; in a browser, only with `onMessage`. Change `key` to retry.
   */
  onError?: (description?: string) => void;
}

export function readMessage(data: unknown): PageMessage | undefined {
  try {
    const message: unknown = typeof data === 'string' && JSON.parse(data);
    return isRecord(message) ? message : undefined;
  } catch {
    return undefined;
  }
}

const isRecord = (value: unknown): value is PageMessage =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Builds the script to inject. It checks the origin first, since the page may have navigated. */
export function scriptOf(commands: PageCommand[], origin: string): string {
  const lines = commands.map((command) =>
    'set' in command
      ? `window.${command.set} = ${literal(command.to)};`
      : `window.${command.call}(${(command.with ?? []).map(literal).join(', ')});`,
  );
  return [`if (location.origin === ${literal(origin)}) {`, ...lines, '}', 'true;'].join('\n');
}

/** Serialises a value as a JavaScript literal that is also safe inside a `<script>` tag. */
export const literal = (value: unknown): string =>
  JSON.stringify(value ?? null).replace(
    /[<\u2028\u2029]/g,
    (character) => `\\u${character.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );
