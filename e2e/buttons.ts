import { type Page } from './harness';

/** The button with exactly this name. If several match, the last one, which is rendered on top. */
export const topButton = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last();

export const press = (page: Page, name: string | RegExp) => topButton(page, name).click();
