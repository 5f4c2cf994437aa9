/*
 * Serves a folder with the browser build through one catch-all route. A path with a file extension
 * goes to `file`, which adds caching headers and compression; other paths and index.html go to
 * `page`, which fits the HTML to the market of the host name. Both read from disk at each request,
 * so a new build shows without a restart.
 */
import { createHash } from 'node:crypto';
import { readdir, readFile } from 'node:fs/promises';
import { extname, join, resolve, sep } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

import { type Context, Hono } from 'hono';
import { getMimeType } from 'hono/utils/mime';

import { type BuildConfig } from '@/contract/build';
import { contentPolicy } from '@/platform/contentPolicy';
import { literal } from '@/platform/pageBridge';
import { marketTable } from '@/services/marketTable';

import { pageConfigFor } from '../build.config';
import { marketOf } from './app';
import { onThisHost } from './shared/replies';

const encoders = {
  // Quality 9 is below brotli's maximum of 11 and gives up some size for speed.
  br: (bytes: Buffer) =>
    promisify(brotliCompress)(bytes, { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } }),
  gzip: (bytes: Buffer) => promisify(gzip)(bytes),
};
const compressible = /\.(js|css|html|json|map|svg|txt|wasm|ttf|otf)$/;
/** Files with a content hash in their name can be cached forever. */
const hashed = /[.-][0-9a-f]{32}\./;

/** Serves the browser build. All markets share one build, and the host name selects the market. */
export function site(folder: string) {
  const root = resolve(folder);
  // Holds promises rather than buffers, so requests that arrive during a compression wait for the
  // same one. The keys contain the content's hash: a changed file gets a new entry, and old
  // entries stay as long as the site does.
  const sent = new Map<string, Promise<Buffer>>();

  async function file(c: Context, path: string) {
    const bytes = await readFile(path).catch(() => undefined);
    if (!bytes) return c.text('Not found', 404);
    const etag = `"${createHash('sha1').update(bytes).digest('base64url')}"`;
    const headers: Record<string, string> = {
      'Content-Type': getMimeType(path) ?? 'application/octet-stream',
      'Cache-Control': hashed.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache',
      ETag: etag,
      Vary: 'Accept-Encoding',
    };
    if (c.req.header('If-None-Match') === etag) return c.body(null, 304, headers);

    const accepted = c.req.header('Accept-Encoding') ?? '';
    // Brotli comes first if the browser accepts both: 'gzip, deflate, br' gives br.
    const encoding = (['br', 'gzip'] as const).find((name) => accepted.includes(name));
    if (!encoding || !compressible.test(path)) return c.body(new Uint8Array(bytes), 200, headers);
    const key = `${encoding} ${etag}`;
    const encoded = sent.get(key) ?? encoders[encoding](bytes);
    sent.set(key, encoded);
    return c.body(new Uint8Array(await encoded), 200, { ...headers, 'Content-Encoding': encoding });
  }

  async function page(c: Context) {
    const html = await readFile(join(root, 'index.html'), 'utf8').catch(() => undefined);
    if (!html) return c.text('There is no browser build yet: npm run preview makes it.', 503);
    // A missing folder counts as empty, and the page then goes out without an added language
    // script.
    const files = await readdir(join(root, scripts)).catch(() => []);
    const config = pageConfigFor(marketOf(c.req.url), onThisHost(c, '/api/'));
    const translated = withLanguage(html, marketTable[config.country].locale, files);
    const whole = withConfiguration(translated, config);
    // The policy is computed from `whole` and not from `html`, because the injected configuration
    // is an inline script and the browser needs its hash too.
    return c.html(whole, 200, {
      'Cache-Control': 'no-store',
      'Content-Security-Policy': `${contentPolicy(config, inlineScripts(whole))}; frame-ancestors 'none'`,
    });
  }

  return new Hono().get('*', (c) => {
    // The dot makes the path relative; resolve would otherwise drop `root` for a path that starts
    // with a slash.
    const path = resolve(root, `.${tryDecode(c.req.path)}`);
    // With root /srv/dist, the path /srv/dist-old/a.js also starts with root, and the added
    // separator rules it out.
    if (path !== root && !path.startsWith(root + sep)) return c.text('Not found', 404);
    return extname(path) && !path.endsWith('index.html') ? file(c, path) : page(c);
  });
}

function tryDecode(path: string): string {
  try {
    // Throws on a malformed escape such as '/%zz', and the path is then used undecoded.
    return decodeURIComponent(path);
  } catch {
    return path;
  }
}

const scripts = '_expo/static/js/web';

/**
 * Adds the market's language to the scripts of the page. A build has only its own market's there
 * (scripts/chunks.js).
 */
function withLanguage(html: string, locale: string, files: string[]): string {
  // A name made of 'ja', a hyphen, 32 hex digits and '.js' reduces to 'ja' for the comparison.
  const language = files.find((name) => name.replace(/-[0-9a-f]{32}\.js$/, '') === locale);
  if (!language || html.includes(language)) return html;
  // Goes before the entry script, since deferred scripts run in document order.
  return html.replace(
    /<script src="[^"]*\/entry-/,
    (entry) => `<script src="/${scripts}/${language}" defer></script>${entry}`,
  );
}

/** Injects the market's build configuration ahead of the page's own scripts. */
const withConfiguration = (html: string, config: BuildConfig) =>
  html.replace(
    /<head[^>]*>/,
    (head) => `${head}<script>globalThis.__BUILD_CONFIG__=${literal(config)}</script>`,
  );

/** The hashes of the page's inline scripts, for the Content Security Policy. */
const inlineScripts = (html: string) =>
  [...html.matchAll(/<script>(.*?)<\/script>/gs)].map(
    ([, code]) => `'sha256-${createHash('sha256').update(code).digest('base64')}'`,
  );
