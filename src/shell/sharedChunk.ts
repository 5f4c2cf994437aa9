declare global {
  /** The function that Metro's `import()` uses to fetch a chunk. */
  var __loadBundleAsync: ((path: string) => Promise<void>) | undefined;
}

/**
 * In the browser build, code that many screens share is a separate chunk (scripts/chunks.js). The
 * first screen doesn't need it, so it is only loaded before the first lazy chunk.
 */
export function loadSharedChunkFirst() {
  const { document: page, __loadBundleAsync: load } = globalThis;
  const shared = page?.querySelector<HTMLMetaElement>('meta[name=shared-code]')?.content;
  if (!shared || !load) return;
  globalThis.__loadBundleAsync = (path) => load(shared).then(() => load(path));
}
