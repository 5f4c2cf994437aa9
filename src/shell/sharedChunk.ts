declare global {
  /** The URL of the shared chunk, set by the browser build's HTML. */
  var __SHARED_CODE__: string | undefined;
  /** The function that Metro's `import()` uses to fetch a chunk. */
  var __loadBundleAsync: ((path: string) => Promise<void>) | undefined;
}

/**
 * In the browser build, code that many screens share is a separate chunk (scripts/chunks.js). The
 * first screen doesn't need it, so it is only loaded before the first lazy chunk.
 */
export function loadSharedChunkFirst() {
  const { __SHARED_CODE__: shared, __loadBundleAsync: load } = globalThis;
  if (!shared || !load) return;
  globalThis.__loadBundleAsync = (path) => load(shared).then(() => load(path));
}
