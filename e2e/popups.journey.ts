/*
 * Plays through chains of pop-ups in the browser, where dealing with one brings up the next. The
 * first test follows a chain up to a question after the address form. The second reads and closes
 * pop-ups, then reloads to check that the service has none left to show.
 */
import { expect, test } from './harness';

test('a customer wins on the lucky wheel and enters a delivery address @checked', async ({
  open,
}) => {
  // Sideways, where a pop-up has the least room for its buttons.
  const page = await open({ market: 'AU', as: 'winner', viewport: { width: 667, height: 375 } });
  // Looked up again at each use, so it stands for each pop-up in turn.
  const popup = page.getByRole('dialog');
  await page.getByRole('button', { name: 'Get Started' }).click();
  await expect(popup).toContainText('Welcome gift');
  await popup.getByRole('button', { name: 'Close' }).click();

  await popup.getByRole('button', { name: 'Spin the wheel' }).click();
  await expect(popup).toContainText('Travel mug');
  await popup.getByRole('button', { name: 'Close' }).click();

  // A ratio of 1 requires the whole button to be in the 375 pixel high window.
  await expect(popup.getByRole('button', { name: 'Send' })).toBeInViewport({ ratio: 1 });
  // "Postal code" stays empty, so the first Send brings up the prompt.
  for (const field of ['Name', 'Address', 'City']) await popup.getByLabel(field).fill('Kingston');
  await popup.getByRole('button', { name: 'Send' }).click();
  await expect(page.getByRole('alertdialog')).toContainText('Please fill in every field');
  await expect(page.getByRole('alertdialog')).toBeHidden();
  await popup.getByLabel('Postal code').fill('2604');
  await popup.getByRole('button', { name: 'Send' }).click();
  await expect(popup).toContainText('One question');
});

test('a notice is read and closed, and does not come back', async ({ open }) => {
  const page = await open({ market: 'KR', as: 'reader' });
  const popup = page.getByRole('dialog');
  const start = page.getByRole('button', { name: '로그인' });
  await start.click();
  await expect(popup).toContainText('장마철 점검');
  await popup.getByRole('button', { name: '더 읽기' }).click();
  await expect(popup).toBeHidden();
  await page.goBack();
  await expect(popup).toContainText('질문 하나');
  await expect(popup.getByRole('textbox')).toBeInViewport({ ratio: 1 });
  // Listening starts before the click. Awaiting the response before the reload keeps the reload
  // from cutting the request off.
  const reported = page.waitForResponse(/adv\/update/);
  await popup.getByRole('button', { name: '닫기' }).click();
  await expect(popup).toBeHidden();
  await reported;

  await page.reload();
  const popupResponse = page.waitForResponse(/adv\/check\/popup/);
  await start.click();
  // A pop-up missing from the page might just be late, so the response itself is checked for an
  // empty list.
  expect(await (await popupResponse).json()).toMatchObject({ success: true, data: [] });
});
