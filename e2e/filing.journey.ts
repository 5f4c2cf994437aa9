/*
 * Files cases for registered tyres through the app's pages, and checks that the list of vehicles
 * stays steady and complete while it scrolls, loads, fails or is left. Each journey gets its page
 * from `open` and its steps from `filer`, then usually goes from the splash page to the list, a
 * vehicle and the confirm page. Faults and request listeners have to be in place before the step
 * that sends the request.
 */
import { codeIn } from '../backend/camera/codeReader';
import { examplePlate } from '../backend/registration/examples';
import { expect, test } from './harness';
import { counter, newPhone, plates } from './people/counter';
import { filer } from './people/filer';

// The number is how many cases one filing creates: the TH journey ticks two tyres and expects two
// case numbers, the others tick one wheel.
for (const [market, cases] of [
  ['AU', 1],
  ['JP', 1],
  ['TH', 2],
] as const) {
  test(`${market}: a retailer finds newly registered tyres and files a case`, async ({
    open,
    service,
  }) => {
    const page = await open({ market, as: 'retailer' });
    // The code is passed as a function because no SMS has been sent yet at this point. `lastCode`
    // then polls until one arrives.
    await counter(page, market).register(() => service.client(market).lastCode(newPhone(market)));
    const { t, press, ...self } = filer(page, market);
    await page.goBack();
    await self.openList();
    await self.openVehicle(plates[market].join(''));
    if (market === 'TH') {
      for (const name of ['1000000002', '1000000001'])
        await page.getByRole('checkbox', { name }).click();
      await press(t('my_registartions.file_cases'));
    } else {
      await self.tickWheel();
      await press(t('my_registartions.file_a_case'));
    }
    if (market === 'JP') await press(t('continue'));
    await expect(page.getByText('Kim', { exact: true })).toBeVisible();
    await press(t('confirm'));
    // Matches text that ends in a colon, a space and eight digits starting with 2, such as "Case:
    // 20000001".
    await expect(page.getByText(/: 2\d{7}$/)).toHaveCount(cases);
    await press(t('confirm_your_info_end.validate_now'));
    await expect(page).toHaveURL(/ValidateNow$/);
  });
}

for (const market of ['KR', 'TW'] as const) {
  test(`${market}: an owner files a case, and its QR code contains the case number @checked`, async ({
    open,
  }) => {
    const page = await open({ market, as: 'customer' });
    const { t, press, button, ...self } = filer(page, market);
    const plate = examplePlate(market, 1001);
    await press(t('splash.get_started'));
    await self.openList();
    await self.openVehicle(plate);
    await press(t('my_registartions.file_a_case'));
    await press(t('confirm'));
    // Decodes the code from a screenshot, so the journey checks what a scanner would see on the
    // page.
    const bytes = await page.getByRole('img', { name: t('camera.qrcode') }).screenshot();
    const code = await codeIn({ bytes, type: 'image/png' });
    // The locator matches only eight digits, so the fallback "no code" can't pass and makes the
    // failure readable.
    await expect(page.getByText(/^2\d{7}$/)).toHaveText(code?.data ?? 'no code');

    await press(t('get_a_qrcode.file_another_one'));
    // The search still holds the plate, so the same vehicle can be opened again without typing.
    await expect(page.getByRole('searchbox')).toHaveValue(plate);
    await press(plate);
    await expect(button(t('my_registartions.file_a_case'))).toHaveCount(3);
  });
}

test('a vehicle stays in view when it is opened and the one above closes', async ({ open }) => {
  const page = await open({ market: 'MY', as: 'retailer' });
  const { t, press, button, ...self } = filer(page, 'MY');
  await press(t('splash.get_started'));
  await self.openList();
  // With double text, the tyres of one vehicle are taller than the page.
  await page.evaluate(() => {
    document.documentElement.style.fontSize = '200%';
    // A changed root font size fires no event of its own, so this one gives the app an occasion to
    // notice it.
    dispatchEvent(new Event('focus'));
  });
  // Waits for a tyre size such as 205/55R16 before checking the row's position, since the layout
  // shifts when the tyres appear.
  const openInTurn = async (...plates: string[]) => {
    for (const plate of plates) {
      await press(plate);
      await expect(page.getByText(/\d{3}\/\d{2}R\d{2}/).first()).toBeVisible();
      await expect(button(plate)).toBeInViewport();
    }
  };
  await openInTurn('RAL1001', 'RAL1002', 'RAL1003');
  // Goes down in steps, because a row can't be scrolled to until it has been rendered.
  for (const plate of ['RAL2014', 'RAL2034', 'RAL2045'])
    await button(plate).scrollIntoViewIfNeeded();
  // Alternating between two neighbours covers both cases: the row that closes is above the new
  // one, then below it.
  await openInTurn('RAL2044', 'RAL2045', 'RAL2044', 'RAL2045');
});

test('the rows of a long list only move when the user scrolls', async ({ open }) => {
  // In a window this low, even 51 rows are a long list.
  const page = await open({ market: 'AU', as: 'retailer', viewport: { width: 390, height: 320 } });
  const { t, press, button, ...self } = filer(page, 'AU');
  const top = async (plate: string) => (await button(plate).boundingBox())!.y;
  // Scrolling moves both rows equally, so their distance changes only if something between them
  // changes height. Tops of -900 and 300 give 1200, and so do -1100 and 100 after scrolling on by
  // 200.
  const distance = async () => (await top('RA2030')) - (await top('RA1001'));
  await press(t('splash.get_started'));
  await self.openList();
  await press('RA2010');
  await expect(page.getByRole('checkbox').first()).toBeVisible();
  for (const plate of ['RA2013', 'RA2030']) await button(plate).scrollIntoViewIfNeeded();
  const before = await distance();
  // Goes past RA2030 and back up, so that rows leave and re-enter the low window in both
  // directions.
  for (const plate of ['RA2033', 'RA2036', 'RA2039', 'RA2033', 'RA2030']) {
    await button(plate).scrollIntoViewIfNeeded();
    // `toBeCloseTo` allows a difference of less than 0.005 pixels here, so even a small jump
    // fails.
    expect(await distance()).toBeCloseTo(before);
  }
});

test('a double click on the way to the confirm page files nothing', async ({ open }) => {
  const page = await open({ market: 'JP', as: 'customer' });
  const { t, press, button, ...self } = filer(page, 'JP');
  const filings: string[] = [];
  page.on(
    'request',
    (request) => request.url().includes('file/case') && filings.push(request.url()),
  );
  await press(t('splash.get_started'));
  await self.openList();
  await self.openVehicle(examplePlate('JP', 1001));
  await self.tickWheel();
  await press(t('my_registartions.file_a_case'));
  await press(t('continue'));
  // The second click only proves something if the button could react to it, so wait until it is
  // enabled.
  await expect(button(t('confirm'))).toBeEnabled();
  // The pointer isn't moved, so this second half of the double click lands wherever the first
  // click left it.
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
  // If the click had confirmed the case, one step back wouldn't be sure to show the page with the
  // continue button.
  await page.goBack();
  await expect(button(t('continue'))).toBeVisible();
  expect(filings).toEqual([]);
});

test('a rejected filing shows the reason, and the user can go back', async ({ open }) => {
  const page = await open({ market: 'AU', as: 'retailer' });
  const { t, press, ...self } = filer(page, 'AU');
  await press(t('splash.get_started'));
  await self.openList();
  // No fault is injected here: the service itself rejects the filing for this vehicle.
  await self.openVehicle('RA1002');
  await self.tickWheel();
  await press(t('my_registartions.file_a_case'));
  await press(t('confirm'));
  await expect(page.getByText(t('case.error_messages.5009'))).toBeVisible();
  await expect(page.getByText(t('confirm_your_info_end.info'))).toBeHidden();
  await page.goBack();
  await expect(page.getByRole('heading', { name: t('confirm_your_info.title') })).toBeVisible();
});

test('a list of three pages is complete after a failed page is retried', async ({
  open,
  service,
}) => {
  const page = await open({ market: 'AU', as: 'fleetCustomer' });
  const { t, press, button, ...self } = filer(page, 'AU');
  const requestedPages: (string | null)[] = [];
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url());
    if (pathname.endsWith('registration/vehicles')) requestedPages.push(searchParams.get('page'));
  });
  await press(t('splash.get_started'));
  await self.openList();
  await expect(button('RA2001')).toBeVisible();
  // The first page is already visible, so the fault hits the request for the second one.
  await service.fail('AU', { path: 'registration/vehicles', text: 'Bad gateway' });
  await button('RA2020').scrollIntoViewIfNeeded();
  await press('Try again');
  await button('RA2040').scrollIntoViewIfNeeded();
  await button('RA3001').scrollIntoViewIfNeeded();
  await expect(page.getByRole('button', { name: /^RA\d{4}$/ })).toHaveCount(47);
  // Page 1 appears twice, once for the failed request and once for the retry. The retry neither
  // starts over at page 0 nor skips a page.
  expect(requestedPages).toEqual(['0', '1', '1', '2']);
});

test('a list keeps its place and loads on, however slow, after a row was opened', async ({
  open,
  service,
}) => {
  const page = await open({ market: 'AU', as: 'fleetCustomer' });
  const { t, press, button, ...self } = filer(page, 'AU');
  await press(t('splash.get_started'));
  // The delay applies to every matching request from here on, so it must be set before the list
  // opens.
  await service.fail('AU', { path: 'customer/tyre/registration', delay: 1000, times: Infinity });
  const lastPages: string[] = [];
  page.on('request', (request) => /page=2/.test(request.url()) && lastPages.push(request.url()));
  await self.openList();
  await button('RA2020').scrollIntoViewIfNeeded();
  await button('RA2025').scrollIntoViewIfNeeded();
  await press('RA2025');
  await page.getByRole('checkbox', { name: t('register_tyre.step_three.cartyre.RL') }).click();
  await press(t('my_registartions.file_a_case'));
  await expect(button(t('confirm'))).toBeVisible();
  await page.goBack();
  // The last page must still be unloaded here, or the scrolling below wouldn't show that loading
  // goes on after the return.
  expect(lastPages).toEqual([]);
  await button('RA2040').scrollIntoViewIfNeeded();
  await button('RA3001').scrollIntoViewIfNeeded();
  await expect(page.getByRole('button', { name: /^RA\d{4}$/ })).toHaveCount(47);
});
