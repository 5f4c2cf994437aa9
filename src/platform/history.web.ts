import { type History, type HistoryPosition } from './history';

/** A journey through the history that doesn't end by then never will. */
const timeoutMs = 1000;

/** What a step back has changed has been drawn by then. */
const drawn = 60;

const depthOf = (state: { depth?: unknown } | null) => Number(state?.depth) || 0;

/**
 * Makes the browser's Back the same key as a phone's. The history holds no pages, only an entry for
 * each way back, so that Back stays in the app while there is something to close. Entries are added
 * when something opens and never after a Back: browsers skip those, as a page's trick to hold its user.
 */
export function syncHistory(where: () => HistoryPosition, goBack: () => void): History {
  /** After a reload the entries of before are still there. */
  let depth = depthOf(history.state);
  /** The entry to which we are on our way ourselves. */
  let heading: number | undefined;
  let url = location.href;
  let pause: ReturnType<typeof setTimeout> | undefined;

  function update() {
    if (pause !== undefined) return;
    const { path, backSteps } = where();
    // Spare entries do no harm, until Back is due to leave the app.
    if (backSteps === 0 && depth > 0) return travel(0);
    // The page's name goes in the fragment: a static server has no file for it, and would answer 404.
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
    // The user has opened a link to a fragment, and the browser has added an entry. For the current
    // address it may not have; counting one too many would later step back out of the app.
    if (state === null)
      history.replaceState({ depth: location.href === url ? depth : depth + 1 }, '');
    const before = heading ?? depth;
    heading = undefined;
    depth = depthOf(history.state);
    if (depth >= before) return wait(0, update);
    goBack();
    wait(drawn, () => {
      // Where the app has refused to go back, the entry that was left is needed again.
      const needed = Math.min(where().backSteps, before);
      if (needed > depth) travel(needed);
      else update();
    });
  }

  history.replaceState({ depth }, '');
  addEventListener('popstate', onPopState);
  return {
    // One thing closes and the next opens in the same drawing.
    update: () => queueMicrotask(update),
    end() {
      clearTimeout(pause);
      removeEventListener('popstate', onPopState);
    },
  };
}
