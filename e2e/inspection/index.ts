/// <reference lib="dom.iterable" />

import { createHash } from 'node:crypto';
import { appendFileSync, existsSync, mkdirSync } from 'node:fs';

import { type Page } from '@playwright/test';

import { accessibilityIssues } from './checker';
import { keyboardIssues } from './keyboard';
import { layoutIssues } from './layout';

/** Where a thorough inspection leaves its pictures and `faults.txt`. */
const folder = process.env.INSPECT;

/**
 * Looks at every page, step and dialog that a journey comes by, before the journey acts on it:
 * thoroughly when `INSPECT` names a folder, else by the checker alone, if somebody wants a `report`.
 */
export async function inspectEachScreen(page: Page, report?: (issue: string) => void) {
  if (!folder && !report) return;
  const seen = new Set<string>();
  const inspectNew = async () => {
    const place = await page.evaluate(currentScreen);
    if (!place || seen.has(place)) return;
    seen.add(place);
    if (folder) {
      await waitUntilIdle(page);
      return inspect(page, (await page.evaluate(currentScreen)) ?? place);
    }
    // Colours can't be judged while a page fades in, and a journey doesn't wait for that.
    const issues = await accessibilityIssues(page, { colours: false });
    issues.forEach((issue) => report?.(`checker: ${place}: ${issue}`));
  };
  await page.addLocatorHandler(page.locator('body'), () => inspectNew().catch(ignoreClosedPage), {
    noWaitAfter: true,
  });
}

/** A journey may end, or start the app anew, while its page is looked at. */
function ignoreClosedPage(error: Error) {
  if (!/closed|destroyed|ended/.test(error.message)) throw error;
}

/** The thorough inspection of the page as it stands, once for a name, a market and a width. */
export async function inspect(page: Page, name: string) {
  if (!folder) return;
  const market = new URL(page.url()).hostname.slice(0, 2).toUpperCase();
  const file = `${market}-${page.viewportSize()?.width}-${fileName(name)}`;
  if (existsSync(`${folder}/${file}.1.png`)) return;
  mkdirSync(folder, { recursive: true });
  const write = (issues: string[], size = '') =>
    appendFileSync(`${folder}/faults.txt`, issues.map((f) => `${file}\t${size}${f}\n`).join(''));

  await waitUntilIdle(page);
  await page.screenshot({ path: `${folder}/${file}.1.png` });
  const usual = await page.evaluate(layoutIssues);
  write([...usual, ...(await accessibilityIssues(page)), ...(await keyboardIssues(page))]);

  await setTextScale(page, 2);
  await page.screenshot({ path: `${folder}/${file}.2.png` });
  const large = (await page.evaluate(layoutIssues)).filter((issue) => !usual.includes(issue));
  write(large, '×2 ');
  await setTextScale(page, 1);
}

/** As if the user had chosen another font size in the browser's settings. */
async function setTextScale(page: Page, scale: number) {
  await page.evaluate((percent) => {
    document.documentElement.style.fontSize = `${percent}%`;
    dispatchEvent(new Event('focus'));
  }, scale * 100);
  await waitUntilIdle(page);
}

/** Until nothing loads and nothing has changed for a moment; what never rests is taken as it is. */
const waitUntilIdle = (page: Page) =>
  page.evaluate(async () => {
    await document.fonts.ready;
    for (let tries = 0, last = ''; tries < 15; tries++) {
      const now = document.body.innerHTML;
      const loads = [...document.querySelectorAll('[role=progressbar]')].some((spinner) =>
        spinner.checkVisibility(),
      );
      if (now === last && !loads) return;
      last = now;
      await new Promise((resolve) => setTimeout(resolve, 120));
    }
  });

/** The route, with the headings and the dialog in front; nothing while a notice comes and goes. */
function currentScreen(): string | undefined {
  if (document.querySelector('[role=alertdialog]:not([aria-modal=true])')) return undefined;
  const marks = [
    ...document.querySelectorAll(
      '[role=dialog], [role=alertdialog], [role=heading], [role=tab][aria-selected=true]',
    ),
  ].filter((mark) => mark.checkVisibility() && !mark.closest('[inert], [aria-hidden=true]'));
  if (!document.querySelector('button')) return undefined;
  const labels = marks.slice(0, 3).map((mark) => mark.ariaLabel ?? mark.textContent);
  return [location.hash.slice(2) || 'Splash', ...labels].join(' ');
}

/** Words in any script are told apart by a short print of them. */
function fileName(name: string) {
  const [first, ...labels] = name.split(' ');
  const hash = createHash('sha1').update(labels.join()).digest('hex').slice(0, 4);
  return first.replace(/\W/g, '_') + (labels.length > 0 ? `-${hash}` : '');
}
