import { type Page } from './harness';

/** The button of exactly this name. Of several it is the last: what lies on top is drawn last. */
export const topButton = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last();

export const press = (page: Page, name: string | RegExp) => topButton(page, name).click();
