import { expect, markets, test } from './harness';

for (const market of markets) {
  test(`the app starts in ${market}`, async ({ open }) => {
    const page = await open({ market });
    await expect(page.getByRole('button').first()).toBeVisible();
  });
}
