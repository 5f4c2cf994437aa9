import { type Page } from '@playwright/test';

/**
 * Tabs through the page, and reports controls that are missed and hidden elements that get focus.
 */
export async function keyboardIssues(page: Page): Promise<string[]> {
  const round = await page.evaluateHandle(beginRound);
  for (let left = await round.evaluate(({ stops }) => stops); left > 0; left--) {
    await page.keyboard.press('Tab');
    if (await round.evaluate(({ arrive }) => arrive())) break;
  }
  return round.evaluate(({ end }) => end());
}

/** Runs in the page. */
function beginRound() {
  const before = document.activeElement;
  const all = [...document.querySelectorAll<HTMLElement>('#root *')];
  const scrolled = all.map(({ scrollLeft, scrollTop }) => ({ scrollLeft, scrollTop }));
  const hidden = (element: Element) =>
    !element.checkVisibility() || element.closest('[inert], [aria-hidden=true]');
  const looksPressable = (element: Element | null) =>
    element !== null && getComputedStyle(element).cursor === 'pointer';
  const isLabel = (element: Element) => element.parentElement?.querySelector('[role=checkbox]');
  // A pressable card that contains buttons needs no tab stop: one of them has the same action.
  const containsButton = (element: Element) => element.querySelector('button');
  const wanted = all.filter(
    (element) =>
      !hidden(element) &&
      // Skip a sheet's backdrop, since Escape closes the sheet too.
      !element.matches('[role=dialog] > [tabindex="-1"]') &&
      !element.closest('[aria-disabled=true], :disabled, .leaflet-container') &&
      (element.matches('button, input, textarea, [role=link]') ||
        (looksPressable(element) &&
          !looksPressable(element.parentElement) &&
          !isLabel(element) &&
          !containsButton(element))),
  );
  const name = (element: Element) =>
    (element.ariaLabel || element.textContent || element.outerHTML).slice(0, 60);
  const reached = new Set<Element>();
  const issues: string[] = [];

  // Tabbing through must not trigger the app's focus and blur handlers.
  const swallow = (event: Event) => event.stopImmediatePropagation();
  const events = ['focusin', 'focusout'];
  events.forEach((event) => addEventListener(event, swallow, true));

  return {
    stops: Math.min(wanted.length * 2 + 10, 200),
    /** Records the focused element. Returns true once the focus is back at an earlier stop. */
    arrive() {
      const stop = document.activeElement;
      if (!stop || stop === document.body || stop.matches('iframe')) return false;
      if (reached.has(stop)) return true;
      reached.add(stop);
      if (hidden(stop)) issues.push(`Tab stops at what is hidden: ${name(stop)}`);
      return false;
    },
    end() {
      if (before instanceof HTMLElement && before !== document.body) before.focus();
      else if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
      // react-native-web's ScrollView replaces the element's `scrollTo`, so set the offsets
      // directly.
      all.forEach((element, index) => Object.assign(element, scrolled[index]));
      events.forEach((event) => removeEventListener(event, swallow, true));
      const missed = wanted.filter((element) => element.isConnected && !reached.has(element));
      return [...issues, ...missed.map((element) => `Tab misses: ${name(element)}`)];
    },
  };
}
