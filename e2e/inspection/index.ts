/// <reference lib="dom.iterable" />

import { createHash } from 'node:crypto';
import { appendFileSync, existsSync, mkdirSync } from 'node:fs';

import { type Page } from '@playwright/test';

import { accessibilityIssues } from './checker';
import { keyboardIssues } from './keyboard';
import { layoutIssues } from './layout';

/** The folder in which a full inspection writes its screenshots and `faults.txt`. */
const folder = process.env.INSPECT;

/**
 * Inspects each new page, step and dialog before the journey acts on it. With `INSPECT` set this is
 * the full inspection; otherwise only the accessibility check runs, and only if `report` is given.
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
    // Contrast can't be checked while a page fades in, and journeys don't wait for the fade.
    const check = () => accessibilityIssues(page, { colours: false });
    if ((await check()).length === 0) return;
    // A page that is still sliding in may cover a button. An issue counts if it stays.
    await page.waitForTimeout(1000);
    for (const issue of await check()) report?.(`checker: ${place}: ${issue}`);
  };
  await page.addLocatorHandler(page.locator('body'), () => inspectNew().catch(ignoreClosedPage), {
    noWaitAfter: true,
  });
}

/** A journey may end or reload the app while its page is being inspected. */
function ignoreClosedPage(error: Error) {
  if (!/closed|destroyed|ended/.test(error.message)) throw error;
}

/** Runs the full inspection on the current page, once per name, market and width. */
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

/** Simulates changing the font size in the browser's settings. */
async function setTextScale(page: Page, scale: number) {
  await page.evaluate((percent) => {
    document.documentElement.style.fontSize = `${percent}%`;
    dispatchEvent(new Event('focus'));
  }, scale * 100);
  await waitUntilIdle(page);
}

/**
 * Waits until no spinner is visible and the DOM has stopped changing, for about two seconds at
 * most.
 */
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

/**
 * Identifies the screen by route, headings and dialog. Returns undefined while a brief prompt
 * shows.
 */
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

/** Labels can be in any script, so the file name uses a short hash of them. */
function fileName(name: string) {
  const [first, ...labels] = name.split(' ');
  const hash = createHash('sha1').update(labels.join()).digest('hex').slice(0, 4);
  return first.replace(/\W/g, '_') + (labels.length > 0 ? `-${hash}` : '');
}
