import { expect, type Locator, type Page } from '@playwright/test';

const withoutPointer = new WeakSet<Page>();
let patched = false;

/**
 * Makes the page keyboard-only: whatever a journey clicks or fills in must first be reached with
 * Tab, and clicks become Enter or Space.
 */
export function forceKeyboard(page: Page) {
  withoutPointer.add(page);
  if (patched) return;
  patched = true;

  // Journeys create locators everywhere, so patch their shared prototype.
  const locators: Locator = Object.getPrototypeOf(page.locator('body'));
  const { click, fill, press } = locators;
  locators.click = async function (this: Locator, options) {
    if (!withoutPointer.has(this.page())) return click.call(this, options);
    const key = await this.evaluate(keyFor);
    if (key !== 'Escape') await tabTo(this);
    if (key) await this.page().keyboard.press(key);
  };
  locators.fill = async function (this: Locator, ...entry) {
    if (withoutPointer.has(this.page())) await tabTo(this);
    return fill.apply(this, entry);
  };
  locators.press = async function (this: Locator, ...key) {
    if (withoutPointer.has(this.page())) await tabTo(this);
    return press.apply(this, key);
  };
}

async function tabTo(target: Locator) {
  await expect(target).toBeVisible();
  await expect(async () => {
    const key = await target.evaluate(keyTowards);
    for (let left = 150; left > 0; left--) {
      if (await target.evaluate(hasFocus)) return;
      await target.page().keyboard.press(key);
    }
    throw new Error(`The Tab key doesn’t lead to ${target}`);
  }).toPass({ timeout: 30_000 });
}

// The functions below run in the page.

function keyFor(target: Element) {
  const inNotice = target.closest('[role=alertdialog]:not([aria-modal=true])');
  if (inNotice) return 'Escape';
  if (target.matches('input, textarea')) return undefined;
  return target.matches('[role=checkbox], [role=radio]') ? 'Space' : 'Enter';
}

/** Text inside a control counts as focused when the control is. */
const hasFocus = (target: Element) =>
  document.hasFocus() &&
  target.closest('[tabindex], a, button, input, textarea') === document.activeElement;

function keyTowards(target: Element) {
  const place = document.activeElement?.compareDocumentPosition(target) ?? 0;
  return place & Node.DOCUMENT_POSITION_PRECEDING ? 'Shift+Tab' : 'Tab';
}
