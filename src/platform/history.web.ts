import { type History, type HistoryPosition } from './history';

/** How long to wait for the `popstate` event after `history.go` before giving up. */
const timeoutMs = 1000;

/** Long enough for the result of going back to be rendered. */
const drawn = 60;

const depthOf = (state: { depth?: unknown } | null) => Number(state?.depth) || 0;

/**
 * Makes the browser's Back work like a phone's. The history gets one placeholder entry for each
 * thing that Back can close, so that Back stays in the app until all are closed. Entries are only
 * added when something opens, never after a Back: browsers treat that as trapping the user, and
 * skip them.
 */
export function syncHistory(where: () => HistoryPosition, goBack: () => void): History {
  /** The index of the current entry. Earlier entries survive a reload, so it may start above 0. */
  let depth = depthOf(history.state);
  /** The target of our own pending `history.go` call, if any. */
  let heading: number | undefined;
  let url = location.href;
  let pause: ReturnType<typeof setTimeout> | undefined;

  function update() {
    if (pause !== undefined) return;
    const { path, backSteps } = where();
    // Extra entries are harmless, except when the next Back should leave the app.
    if (backSteps === 0 && depth > 0) return travel(0);
    // The path goes in the fragment, because a static server would return 404 for it.
    url = new URL(`/#${path}`, location.origin).href;
    while (depth < backSteps) history.pushState({ depth: ++depth }, '', url);
    if (location.href !== url) history.replaceState({ depth }, '', url);
  }

  function travel(to: number) {
    heading = to;
    history.go(to - depth);
    wait(timeoutMs, () => {
      heading = undefined;
      depth = to;
      history.replaceState({ depth }, '');
      update();
    });
  }

  function wait(time: number, then: () => void) {
    clearTimeout(pause);
    pause = setTimeout(() => {
      pause = undefined;
      then();
    }, time);
  }

  function onPopState({ state }: PopStateEvent) {
    // A null state means that the user has opened a fragment link, which adds an entry. A link to
    // the current URL may not add one, and counting too many would later navigate out of the app.
    if (state === null)
      history.replaceState({ depth: location.href === url ? depth : depth + 1 }, '');
    const before = heading ?? depth;
    heading = undefined;
    depth = depthOf(history.state);
    if (depth >= before) return wait(0, update);
    goBack();
    wait(drawn, () => {
      // If the app has blocked going back, move forward again to restore the entry.
      const needed = Math.min(where().backSteps, before);
      if (needed > depth) travel(needed);
      else update();
    });
  }

  history.replaceState({ depth }, '');
  addEventListener('popstate', onPopState);
  return {
    // Deferred, because one thing may close and another open in the same render.
    update: () => queueMicrotask(update),
    end() {
      clearTimeout(pause);
      removeEventListener('popstate', onPopState);
    },
  };
}
