/*
 * Registers tyres as an owner: once in each market, once with a dealer who isn't listed, and once
 * through a saved draft. The form itself is operated by the methods of `owner`, called in the
 * order of the wizard: tyres, purchase, retailer, confirmation. The journeys add what differs,
 * such as the camera picture, the dealer's name or a reload.
 */
import { marketTable } from '../src/services/marketTable';
import { codePicture } from './codePicture';
import { expect, type Market, markets, test } from './harness';
import { owner } from './people/owner';

/**
 * Puts the device at the centre of the market's map and grants the permission, so that a search
 * nearby starts from a place in that market.
 */
const atHome = (market: Market) => ({
  market,
  as: 'customer' as const,
  geolocation: marketTable[market].mapCentre,
  permissions: ['geolocation'],
});

/**
 * Spreads the three ways of finding a retailer over the markets, so each way is covered without
 * trying all of them everywhere.
 */
const ways = {
  AU: 'scan',
  IN: 'near',
  MY: 'search',
  JP: 'near',
  TW: 'search',
  KR: 'search',
  TH: 'near',
} as const;

for (const market of markets) {
  test(`an owner registers tyres in ${market}, and picks the retailer by ${ways[market]}`, async ({
    open,
  }) => {
    // The picture has to exist before the page is opened, since it's passed to open as the
    // camera's image.
    const camera = ways[market] === 'scan' ? await codePicture('QRCode', '200001') : undefined;
    const page = await open({ ...atHome(market), camera });
    const self = owner(page, market);
    await self.open();
    await self.enterTyres();
    await self.next();
    await self.enterPurchase();
    await self.chooseRetailer(ways[market]);
    await self.confirm();
  });
}

test('an owner in IN registers truck tyres from a dealer who isn’t listed', async ({ open }) => {
  const page = await open(atHome('IN'));
  const self = owner(page, 'IN');
  await self.press('Get Started');
  await self.press('Register a Truck Tyre');
  await page.getByLabel('Number of Tyres').fill('1');
  await page.getByLabel('Serial Number Tyre 1', { exact: true }).fill('1000000001');
  await self.next();
  await page.getByRole('combobox', { name: 'Date of Purchase' }).click();
  // The space after the number keeps days apart: on the 2nd, "2 " matches but "20 " to "29 "
  // don't.
  await page.getByRole('button', { name: new RegExp(`^${new Date().getDate()} `) }).click();
  await page.getByLabel('GST Invoice Number').fill('GST-118');
  await self.next();
  await page.getByRole('combobox', { name: 'Dealer Name' }).click();
  await page.getByRole('searchbox').fill('Rao Tyres');
  await page.getByRole('radio', { name: 'Others' }).click();
  await page.getByLabel(self.t('register_tt.step_three.name_detail_of_other')).fill('RAO TYRES');
  await self.confirm();
});

test('an owner’s draft is finished after a restart, and then removed @checked', async ({
  open,
}) => {
  const page = await open(atHome('MY'));
  const self = owner(page, 'MY');
  // Starts on the home screen, and is used both to resume the draft and to check that it's gone.
  const openDrafts = async () => {
    await self.press(self.t('homeindex.file_case'));
    await page.getByRole('button', { name: /draft|saved/i }).click();
  };
  await self.open();
  await self.enterTyres();
  await self.next();
  await self.enterPurchase();
  await self.chooseRetailer('search');
  await self.press('Save as draft');
  await self.press('OK');

  // A reload drops whatever the page holds in memory, so the entries checked below must come from
  // the saved draft.
  await page.reload();
  await self.press('Get Started');
  await openDrafts();
  await self.next();
  // Back is blocked while the draft's retailer is being fetched.
  await expect(page.getByText('Kedai Tayar Bangsar')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('button', { name: 'Show the photo' })).toBeVisible();
  await page.goBack();
  await expect(page.getByLabel('Mileage', { exact: true })).toHaveValue('13910');
  await self.next();
  await self.next();
  await self.confirm();

  // The draft has now been registered, so the list reached from the home screen must be empty.
  await self.press('Home');
  await openDrafts();
  await expect(page.getByText(self.t('no_data'), { exact: true }).last()).toBeVisible();
});
