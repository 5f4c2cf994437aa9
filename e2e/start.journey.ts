import { expect, markets, test } from './harness';

for (const market of markets) {
  test(`the app starts in ${market}`, async ({ open }) => {
    const page = await open({ market });
    await expect(page.getByRole('heading')).toBeVisible();
    await expect(page.getByRole('button')).toHaveCount(2);
  });
}

test('the first screen needs little code, however many screens there are', async ({ open }) => {
  const page = await open({ market: 'TH' }); // whose texts weigh the most
  await expect(page.getByRole('heading')).toBeVisible();
  const bytes = await page.evaluate(() => {
    const [drawn] = performance.getEntriesByName('first-contentful-paint');
    const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    return files
      .filter(({ name, startTime }) => name.endsWith('.js') && startTime < drawn.startTime)
      .reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0);
  });
  expect(bytes).toBeGreaterThan(100_000);
  // 1.5 times the code of an empty app, as `npm run bench` weighs it.
  expect(bytes).toBeLessThan(265_000);
});
