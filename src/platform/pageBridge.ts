import { type Ref } from 'react';

/**
 * What the app asks of a page, by the names of the page's globals. A phone runs it as a script. A
 * browser can't script another site's frame and sends it as a message (backend/pages/bridge.js).
 */
export type PageCommand = { set: string; to: unknown } | { call: string; with?: unknown[] };

/** A page's message is the JSON text of a record. What its fields hold is for the listener to check. */
export type PageMessage = Record<string, unknown>;

export interface PageHandle {
  /** Reaches the page only while it is one of the site that `url` names. */
  send: (...commands: PageCommand[]) => void;
}

export interface WebPageProps {
  url?: string;
  /** Names the page for those who don't see it. */
  title?: string;
  /** The colour of the empty page. */
  background?: string;
  /**
   * Makes it a page that talks with the app. Only the site that `url` names is heard, so `url` must
   * be a setting of the build, never something that the service or a user has said.
   */
  onMessage?: (message: PageMessage) => void;
  ref?: Ref<PageHandle>;
  /** The page may ask where the device is. */
  locates?: boolean;
  /** The page never comes from the device's cache; on a phone it finds no cookie of an earlier visit. */
  incognito?: boolean;
  /** The page is there and takes commands: once more for every page that follows it. */
  onLoad?: () => void;
  /** The page can't be shown; in a browser only known of one that talks. A new `key` tries again. */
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

/** A script runs in whatever page is shown by then, so it first looks where it has landed. */
export function scriptOf(commands: PageCommand[], origin: string): string {
  const lines = commands.map((command) =>
    'set' in command
      ? `window.${command.set} = ${literal(command.to)};`
      : `window.${command.call}(${(command.with ?? []).map(literal).join(', ')});`,
  );
  return [`if (location.origin === ${literal(origin)}) {`, ...lines, '}', 'true;'].join('\n');
}

/** A value as it may stand in a script, also in one inside a page. */
export const literal = (value: unknown): string =>
  JSON.stringify(value ?? null).replace(
    /[<\u2028\u2029]/g,
    (character) => `\\u${character.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );
