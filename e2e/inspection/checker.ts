import AxeBuilder from '@axe-core/playwright';
import { type Page } from '@playwright/test';

/** What the accessibility checker finds against WCAG 2.2 AA in the app; framed pages are others'. */
export async function checkerFaults(page: Page): Promise<string[]> {
  const { violations } = await new AxeBuilder({ page })
    .setLegacyMode()
    .options({ iframes: false, resultTypes: ['violations'] })
    .withTags(['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'])
    .analyze();
  return violations.flatMap(({ id, nodes }) =>
    nodes.map(({ html }) => `${id}: ${html.replace(/ (class|style)="[^"]*"/g, '').slice(0, 160)}`),
  );
}
