import { type History, type HistoryPosition } from './history';

/** How long to wait for the `popstate` event after `history.go` before giving up. */
const timeoutMs = 1000;

/** Long enough for the result of going back to be rendered. */
const renderDelayMs = 60;

const depthOf = (state: { depth?: unknown } | null) => Number(state?.depth) || 0;

/**
 * Makes the browser's Back work like a phone's. The history gets one placeholder entry for each
 * thing that Back can close, so that Back stays in the app until all are closed. Entries are only
 * added when something opens, never after a Back: browsers treat that as trapping the user, and
 * skip them.
 */
export function syncHistory(getPosition: () => HistoryPosition, goBack: () => void): History {
  /** The index of the current entry. Earlier entries survive a reload, so it may start above 0. */
  let depth = depthOf(history.state);
  /** The target of our own pending `history.go` call, if any. */
  let targetDepth: number | undefined;
  let url = location.href;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function update() {
    if (timer !== undefined) return;
    const { path, backSteps } = getPosition();
    // Extra entries are harmless, except when the next Back should leave the app.
    if (backSteps === 0 && depth > 0) return goToDepth(0);
    // The path goes in the fragment, because a static server would return 404 for it.
    url = new URL(`/#${path}`, location.origin).href;
    while (depth < backSteps) history.pushState({ depth: ++depth }, '', url);
    if (location.href !== url) history.replaceState({ depth }, '', url);
  }

  function goToDepth(to: number) {
    targetDepth = to;
    history.go(to - depth);
    wait(timeoutMs, () => {
      targetDepth = undefined;
      depth = to;
      history.replaceState({ depth }, '');
      update();
    });
  }

  function wait(delayMs: number, then: () => void) {
    clearTimeout(timer);
    timer = setTimeout(() => {
      timer = undefined;
      then();
    }, delayMs);
  }

  function onPopState({ state }: PopStateEvent) {
    // A null state means that the user has opened a fragment link, which adds an entry. A link to
    // the current URL may not add one, and counting too many would later navigate out of the app.
    if (state === null)
      history.replaceState({ depth: location.href === url ? depth : depth + 1 }, '');
    const before = targetDepth ?? depth;
    targetDepth = undefined;
    depth = depthOf(history.state);
    if (depth >= before) return wait(0, update);
    goBack();
    wait(renderDelayMs, () => {
      // If the app has blocked going back, move forward again to restore the entry.
      const needed = Math.min(getPosition().backSteps, before);
      if (needed > depth) goToDepth(needed);
      else update();
    });
  }

  history.replaceState({ depth }, '');
  addEventListener('popstate', onPopState);
  return {
    // Deferred, because one thing may close and another open in the same render.
    update: () => queueMicrotask(update),
    end() {
      clearTimeout(timer);
      removeEventListener('popstate', onPopState);
    },
  };
}
