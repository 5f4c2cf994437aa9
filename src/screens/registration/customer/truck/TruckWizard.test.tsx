/*
 * Runs the truck tyre wizard from its first step to the success screen against the test service,
 * and checks the request bodies and what the service stored. `openAtDealer` brings a test to the
 * dealer step, `choose` picks an option there, and the test then confirms and looks at what was
 * sent. Faults given at the start or added later make a request fail or answer differently.
 */
import { type RegisterOwnTruckTyres } from '@/contract/registration';
import { t } from '@/i18n';
import {
  answering,
  chooseToday,
  enter,
  field,
  openScreen,
  press,
  refusing,
  shows,
  type Start,
  topRoute,
} from '@/testing';

import { retailers } from '../../../../../backend/locator/retailers';
import { registrations } from '../../../../../backend/registration/registrations';

const code = () => t('register_tt.step_three.dealer_code');
const name = () => t('register_tt.step_three.name_detail_of_other');

async function openAtDealer(start: Start = {}) {
  const app = await openScreen('INConsumerRegisterTT', {
    as: 'customer',
    language: 'en',
    ...start,
  });
  enter('Number of Tyres', '2');
  enter('Serial Number Tyre 1', '1000000001');
  enter('Serial Number Tyre 2', '2000000002');
  await press('Continue');
  await chooseToday(/Date of Purchase/);
  enter('Invoice Number', 'INV-7');
  // Going back and forth checks that the entries are kept: Back leads to the tyres, and the two
  // Continues pass both steps without anything being typed again.
  await press('Back');
  await press('Continue');
  await press('Continue');
  return {
    ...app,
    bodies: () => app.sent<RegisterOwnTruckTyres>('tt/register').map(({ body }) => body),
  };
}

async function choose(dealer: string) {
  await press(t('register_tt.step_three.dealer_name'), 'combobox');
  enter(t('common.placeholder.search'), dealer);
  await press(new RegExp(`^${dealer}`), 'radio');
}

// 21 is the listed dealer's own id, sent when the code is untouched or emptied. A typed code is
// sent as a string instead, and the service stores 507 for 200007.
test.each([
  [undefined, 21, 21],
  ['', 21, 21],
  ['200007', '200007', 507],
])('a listed dealer with %p typed as the code is sent as %p', async (typed, retailerId, kept) => {
  const { bodies, programme } = await openAtDealer();
  await press('Confirm');
  // Without a dealer, Confirm sends nothing.
  expect(bodies()).toEqual([]);
  const [dealer] = retailers(programme);
  await choose(dealer.name);
  if (typed !== undefined) enter(code(), typed);
  await press('Confirm');

  expect(bodies()).toMatchObject([
    {
      retailerId,
      retailerName: dealer.name,
      retailerCity: '',
      selectRetailer: true,
      invoiceNumber: 'INV-7',
    },
  ]);
  expect(registrations(programme)[0]).toMatchObject({
    retailerId: kept,
    tyres: [{ productId: '1000000001' }, { productId: '2000000002' }],
  });
  expect(topRoute()?.name).toBe('ConsumerRegisterSuccess');
});

test('the customer’s number is sent as it is now', async () => {
  const { bodies } = await openAtDealer({
    faults: [answering('customer/41/info', { id: 41, name: 'Ana', phone: '9000000009' })],
  });
  // No name is typed, so the option's own name is used and Confirm is still accepted.
  await choose('Others');
  await press('Confirm');
  expect(bodies()).toMatchObject([{ customerName: 'Ana', phone: '9000000009' }]);
});

test('"Others" is offered if the list fails; its name and city survive Back and a rejection', async () => {
  const { bodies, fail } = await openAtDealer({
    faults: [refusing('retailer/list', 1, 'No list.')],
  });
  expect(shows('No list.')).toBe(true);
  await choose('Others');
  enter(name(), 'RAO TYRES');
  enter(t('register_tt.step_three.dealer_city'), 'PUNE');
  await press('Back');
  await press('Continue');
  expect(field(name())).toHaveDisplayValue('RAO TYRES');

  fail(refusing('tt/register', 30000, 'Busy.', 1));
  await press('Confirm');
  expect(shows('Busy.')).toBe(true);
  // The refusal holds for one request, so this second try is `bodies()[1]`. Its retailer id 0 is a
  // real choice, not a missing one.
  await press('Confirm');
  expect(bodies()[1]).toMatchObject({
    retailerId: 0,
    retailerName: 'RAO TYRES',
    retailerCity: 'PUNE',
    selectRetailer: false,
  });
  expect(topRoute()?.name).toBe('ConsumerRegisterSuccess');
});
