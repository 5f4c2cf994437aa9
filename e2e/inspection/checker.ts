import { AxeBuilder } from '@axe-core/playwright';
import { type Page } from '@playwright/test';

/** What the accessibility checker finds against WCAG 2.2 AA in the app; framed pages are others'. */
export async function checkerFaults(page: Page, { colours = true } = {}): Promise<string[]> {
  const rules = {
    'aria-dialog-name': { enabled: true },
    'color-contrast': { enabled: colours },
    // A row or a tile is named by its title; this rule would have all its small print in the name.
    'label-content-name-mismatch': { enabled: false },
  };
  const { violations } = await new AxeBuilder({ page })
    .setLegacyMode()
    .options({ iframes: false, rules, resultTypes: ['violations'] })
    .withTags(['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'])
    .analyze();
  return violations.flatMap(({ id, nodes }) =>
    nodes.map(({ html }) => `${id}: ${html.replace(/ (class|style)="[^"]*"/g, '').slice(0, 160)}`),
  );
}
