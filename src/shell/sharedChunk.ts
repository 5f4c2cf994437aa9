declare global {
  /** Named by the page of the browser build. */
  var __SHARED_CODE__: string | undefined;
  /** How the bundler's `import()` fetches a file. */
  var __loadBundleAsync: ((path: string) => Promise<void>) | undefined;
}

/**
 * In the browser build, what many screens share is a file of its own (scripts/chunks.js). The first
 * screen needs none of it, so it comes before the first of the pieces that are loaded later.
 */
export function loadSharedChunkFirst() {
  const { __SHARED_CODE__: shared, __loadBundleAsync: load } = globalThis;
  if (!shared || !load) return;
  globalThis.__loadBundleAsync = (path) => load(shared).then(() => load(path));
}
