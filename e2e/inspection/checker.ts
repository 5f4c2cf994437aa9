import { AxeBuilder } from '@axe-core/playwright';
import { type Page } from '@playwright/test';

/** Returns the app's WCAG 2.2 AA violations. Pages in iframes are skipped, as they aren't ours. */
export async function accessibilityIssues(page: Page, { colours = true } = {}): Promise<string[]> {
  const rules = {
    'aria-dialog-name': { enabled: true },
    'color-contrast': { enabled: colours },
    // This rule wants all of a row's text in its name. `labelMismatches` is a looser version.
    'label-content-name-mismatch': { enabled: false },
  };
  const { violations } = await new AxeBuilder({ page })
    .setLegacyMode()
    .options({ iframes: false, rules, resultTypes: ['violations'] })
    .withTags(['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'])
    .analyze();
  const found = violations.flatMap(({ id, nodes }) =>
    nodes.map(({ html }) => `${id}: ${html.replace(/ (class|style)="[^"]*"/g, '').slice(0, 160)}`),
  );
  return [...found, ...(await page.evaluate(labelMismatches))];
}

/**
 * Finds controls whose accessible name contains no line of their visible text, which is what users
 * of voice control say. Runs in the page.
 */
function labelMismatches(): string[] {
  const plain = (text: string) => text.toLowerCase().replace(/[^\p{L}\p{M}\p{N}]/gu, '');
  const controls = 'button, [role=link], [role=tab], [role=radio], [role=checkbox]';
  return [...document.querySelectorAll<HTMLElement>(controls)]
    .filter((control) => control.checkVisibility() && !control.closest('[aria-hidden=true]'))
    .flatMap(({ ariaLabel: name, innerText }) => {
      const lines = innerText
        .split('\n')
        .map(plain)
        .filter((line) => /\p{L}/u.test(line));
      const matches =
        !name || lines.length === 0 || lines.some((line) => plain(name).includes(line));
      return matches ? [] : `named “${name}”, but says “${innerText}”`.replace(/\s+/g, ' ');
    });
}
