/*
 * Drives the app in a browser through its start: where a link or Back leads, how much script is
 * fetched and when, and what happens if a script is blocked, gone or out of reach. The tests share
 * no variables; each gets its page from `open`, with a `market` and, where a signed-in user is
 * needed, `as`. Sizes come from the browser's resource timing, and faults from Playwright's routes
 * and offline switch. A test that provokes a browser error passes a text to `expectError` before
 * causing it.
 */
import { expect, markets, test } from './harness';
import { textsOf } from './texts';

for (const market of markets) {
  test(`the app starts in ${market}`, async ({ open }) => {
    const page = await open({ market });
    await expect(page.getByRole('heading')).toBeVisible();
    await expect(page.getByRole('button')).toHaveCount(2);
  });
}

test('a link to the messages opens after the start page, which uses the saved language', async ({
  open,
}) => {
  const page = await open({ market: 'AU', as: 'customer' });
  const japanese = JSON.stringify({ id: 1, code: 'ja' });
  await page.evaluate((choice) => localStorage.setItem('local_language', choice), japanese);
  // This address differs in its path, so the browser loads a new document and the app starts again
  // with the language just stored. The Japanese button text below proves that it was read.
  await page.goto(new URL('/MailList?tab=1', page.url()).href);
  await page.getByRole('button', { name: textsOf('JP')('splash.get_started') }).click();
  await expect(page).toHaveURL(/MailList$/);
  await page.goBack();
  // The route is in the hash, so a reload requests "/", which any static server can serve.
  await expect(page).toHaveURL(/\d\/#\/Navigation$/);

  // A link opened in the running app changes only the hash, and must not be treated as Back.
  await page.goto(new URL('/#/MailList?tab=1', page.url()).href);
  await expect(page.getByRole('tab', { selected: true })).toHaveText(
    textsOf('JP')('message_center.feedback_tab_name'),
  );
  await page.goBack();
  await expect(page).toHaveURL(/Navigation$/);
});

test('the first screen needs little code, however many screens there are', async ({ open }) => {
  const page = await open({ market: 'TH' }); // the largest language chunk
  await expect(page.getByRole('heading')).toBeVisible();
  // The browser reports a paint a moment after it.
  await page.waitForFunction(() => performance.getEntriesByName('first-contentful-paint').length);
  const bytes = await page.evaluate(() => {
    const [firstPaint] = performance.getEntriesByName('first-contentful-paint');
    const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    // Sums the encoded, usually compressed, sizes of scripts whose loading began before the first
    // paint. With a paint at 450 ms, a script begun at 300 ms counts even if it ended later; one
    // begun at 500 ms doesn't.
    return files
      .filter(({ name, startTime }) => name.endsWith('.js') && startTime < firstPaint.startTime)
      .reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0);
  });
  // A filter that matched nothing would give 0 and pass the upper limit, so a lower bound is
  // needed too.
  expect(bytes).toBeGreaterThan(100_000);
  // 1.5 times the code of an empty app, as measured by `npm run bench`.
  expect(bytes).toBeLessThan(265_000);
});

test('the sign-in doesn’t load the code of later screens', async ({ open }) => {
  const page = await open({ market: 'AU' });
  await page.getByRole('button', { name: 'Consumer' }).click();
  await expect(page.getByRole('heading', { name: 'Sign In' })).toBeVisible();
  const sizes = await page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name }) => /\/(__common|SignIn)-/.test(name))
      .map(({ encodedBodySize }) => encodedBodySize),
  );
  expect(sizes).toHaveLength(2);
  expect(sizes[0] + sizes[1]).toBeLessThan(70_000);
});

test('a page that is opened fetches its own code, and no other', async ({ open }) => {
  const page = await open({ market: 'AU', as: 'customer' });
  await page.getByRole('button', { name: 'Get Started' }).click();
  await expect(page.getByRole('button', { name: 'File a Case' })).toBeVisible();
  const fetched: string[] = [];
  // Listening starts only once the home screen is shown, so its own chunks aren't recorded. The
  // pattern keeps the word before the hyphen: `Settings-1a2b.js` adds `Settings`, and other URLs
  // add nothing.
  page.on('request', (one) => fetched.push(...(/(\w+)-\w+\.js$/.exec(one.url())?.slice(1) ?? [])));

  await page.getByRole('tab', { name: 'My Profile' }).click();
  await page.getByRole('button', { name: 'Settings' }).click();
  await expect(page.getByRole('button', { name: /Language/ })).toBeVisible();
  expect(fetched).toEqual(['ProfileTab', 'Settings']);
});

test('the Content Security Policy blocks injected scripts and requests to other hosts', async ({
  open,
  expectError,
}) => {
  const page = await open({ market: 'AU' });
  await expect(page.getByRole('heading')).toBeVisible();
  expectError('Content Security Policy');
  const outcome = await page.evaluate(async () => {
    const script = document.createElement('script');
    script.textContent = 'document.title = "taken"';
    document.head.append(script);
    // With `no-cors`, a missing CORS header doesn't reject the request, so a rejection can't be
    // blamed on that.
    const sent = await fetch(location.href.replace('au.', 'kr.'), { mode: 'no-cors' }).then(
      () => true,
      () => false,
    );
    return { ran: document.title === 'taken', sent };
  });
  expect(outcome).toEqual({ ran: false, sent: false });
  const headers = (await page.reload())?.headers();
  expect(headers?.['content-security-policy']).toContain("frame-ancestors 'none'");
});

test('a chunk that a new release removed reloads the page, only once', async ({
  open,
  expectError,
}) => {
  expectError('SignIn-');
  const page = await open({ market: 'AU' });
  await page.route(/SignIn-/, (route) => route.fulfill({ status: 404 }));
  // Reloading after the route is in place discards any copy of the chunk that the page already
  // held.
  await page.reload();
  const signIn = () => page.getByRole('button', { name: 'Consumer' }).click();
  // The wait is registered together with the click, since a `load` event that came before it would
  // be missed.
  await Promise.all([page.waitForEvent('load'), signIn()]);
  // The second failure must end in an error page; reloading again would never stop while the chunk
  // is gone.
  await signIn();
  await expect(page.getByText('This page can’t be loaded')).toBeVisible();
  await page.unrouteAll();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('heading', { name: 'Sign In' })).toBeVisible();
});

test('a page opened offline shows an error, and loads when the network is back', async ({
  open,
  expectError,
}) => {
  expectError('ERR_INTERNET_DISCONNECTED');
  const page = await open({ market: 'AU', as: 'customer' });
  await page.getByRole('button', { name: 'Get Started' }).click();
  await page.getByRole('tab', { name: 'My Profile' }).click();
  const settings = page.getByRole('button', { name: 'Settings' });
  await expect(settings).toBeVisible();

  await page.context().setOffline(true);
  await settings.click();
  await expect(page.getByText('This page can’t be loaded')).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await settings.click();
  await expect(page.getByText('This page can’t be loaded')).toBeVisible();
  await page.context().setOffline(false);
  // Nothing is pressed after the network returns, so the error page must recover by itself.
  await expect(page.getByRole('button', { name: /Language/ })).toBeVisible();
});
