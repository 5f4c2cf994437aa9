/*
 * Drives the registration routes through signed-in clients and checks the replies, mostly by their
 * codes. `retailerOf` signs in a retailer and returns a `register` function that posts a
 * registration meant to be valid in that market, so a test states only what it changes. A test
 * that needs a second client or the stored data creates the service itself and passes it in,
 * because `retailerOf` otherwise makes its own and the other client would look at different data.
 */
import {
  type RegisteredTyres,
  type RegisterTyres,
  type RegistrationDraft,
  type RegistrationItem,
  type WarrantyPlan,
} from '@/contract/registration';
import { type VehicleOnFile } from '@/contract/vehicles';
import { type Market, markets } from '@/services/marketTable';

import { createService } from '../app';
import { phones } from '../shared/users';
import { clientOf } from '../testClient';
import { vehicles } from '../vehicles/onFile';

/**
 * The defaults describe the product that serial numbers starting with 1 lead to, id 7001. The
 * wheel is '1', so a second tyre in the same passenger registration needs another `wheelPostion`,
 * or `checkWheels` refuses the pair.
 */
const tyre = (serial: string, changes: Partial<RegistrationItem> = {}): RegistrationItem => ({
  wheelPostion: '1',
  productAspect: '55',
  productDot: null,
  productRim: '16',
  productPattern: 'TOURO GT',
  productSection: '205',
  productId: serial,
  internalProductId: 7001,
  serialNumberImage: '',
  articleCode: '',
  dotWeek: '',
  origin: '',
  plantCode: '',
  ...changes,
});

/**
 * Swapping the last two digits of the seeded customer's number keeps the market's prefix and
 * length, so the number can pass the phone check while leading to a new customer.
 */
const newPhone = (market: Market) => `${phones[market].customer.slice(0, -2)}77`;

/**
 * The default body has to satisfy the strictest market on each point: two tyres on different
 * wheels for TH, a postal code for IN and TH, an invoice number for IN, a manufacturer and a model
 * for MY.
 */
async function retailerOf(market: Market, service = createService()) {
  const client = clientOf(service, market);
  const { data } = await client.signInAs('retailer');
  // These three markets have a path segment of their own, such as `kr/`; the others post to the
  // path without one.
  const own = ['KR', 'JP', 'TW'].includes(market) ? `${market.toLowerCase()}/` : '';
  // Pass `place` to post to another market's path, or to `tt/` for truck tyres.
  const register = (changes: Partial<RegisterTyres> = {}, place = own) =>
    client.post<RegisteredTyres>(client.own(`retailer/${place}register/tyre`), {
      accountId: data.account?.id,
      customerId: null,
      customerName: 'New Customer',
      customerVehicleId: null,
      email: null,
      registrationItems: [tyre('1000000001'), tyre('1000000002', { wheelPostion: '2' })],
      operatorId: data.retailer?.id,
      operatorType: data.role,
      phone: newPhone(market),
      purchaseDate: new Date().toISOString(),
      retailerId: data.retailer?.id,
      retailerName: data.retailer?.name,
      plateNumber: 'NEW1',
      manufacturerId: 10,
      modelId: 101,
      postalCode: '10160',
      proofOfPurchase: 'https://receipt',
      invoiceNumber: 'INV-1',
      mileage: '1200',
      mileageImage: 'https://photo',
      ...changes,
    });
  return { client, register };
}

test.each(markets)(
  '%s: a registration marks its tyres as registered and stores the vehicle',
  async (market) => {
    // The service is shared with the consumer client below, which must find the customer that this
    // registration creates.
    const service = createService();
    const { client, register } = await retailerOf(market, service);
    const { data, message } = await register();
    expect(message).toBe('success');
    const plans = client.own(`customer/warrantly/plans?itemId=${data.id}`);
    expect((await client.get<WarrantyPlan[]>(plans)).data).toHaveLength(market === 'JP' ? 3 : 2);

    // The serial numbers are the same and only the plate differs, so the refusal comes from the
    // tyres: `checkItems` finds them in the first registration.
    const again = await register({ plateNumber: 'NEW2' });
    expect(again).toMatchObject({ success: false, code: 5010 });
    const isRegisteredPath = client.own('product/is-product-registered?productId=1000000002');
    expect(await client.get(isRegisteredPath)).toMatchObject(
      market === 'JP' ? { code: 404 } : { data: true },
    );

    // The query asks for "new 1" while NEW1 was registered, so the lookup has to ignore case and
    // spaces. In TH the registration has just locked the vehicle, and the lookup itself answers
    // 5014.
    const details = client.own('retailer/car/details?plateNumber=new%201');
    const found = await client.get<VehicleOnFile[]>(details);
    if (market === 'TH') expect(found.code).toBe(5014);
    else expect(found.data[0]).toMatchObject({ customerId: data.customerId, modelId: 101 });

    // Signing in with the phone number proves that registering created a customer who can use it,
    // with the id that the reply gave.
    const customer = await clientOf(service, market).signIn('consumer', newPhone(market));
    expect(customer.data.customer?.id).toBe(data.customerId);
  },
);

// Each row makes one change to a valid registration, in a market whose rules reject it. In the TW
// row, the rims 15, 16 and 17 make three sizes where two are allowed; the wheels differ, so that
// `checkWheels` doesn't refuse the tyres first.
test.each([
  ['AU', 5025, { purchaseDate: '2020-01-01T12:00:00Z' }],
  ['AU', 5026, { proofOfPurchase: '' }],
  ['AU', 1001, { proofOfPurchase: 'file:///receipt.jpg' }],
  ['IN', 5026, { invoiceNumber: '' }],
  ['TH', 1001, { postalCode: '' }],
  ['TH', 1001, { registrationItems: [tyre('1000000001')] }],
  ['AU', 1001, { registrationItems: [tyre('1000000001'), tyre('1000000002')] }],
  ['AU', 5100, { mileageImage: '' }],
  ['MY', 12006, { manufacturerId: null }],
  ['MY', 12007, { modelId: null }],
  ['MY', 5004, { mileage: '' }],
  ['KR', 5004, { mileage: '' }],
  ['KR', 5100, { mileageImage: '' }],
  [
    'TW',
    40000,
    {
      registrationItems: ['15', '16', '17'].map((productRim, index) =>
        tyre(`100000000${index}`, { productRim, wheelPostion: (['1', '2', '3'] as const)[index] }),
      ),
    },
  ],
  ['TH', 300001, { inviteCode: 'NOBODY' }],
  ['TH', 300002, { inviteCode: 'CROWD88' }],
  ['TH', 300003, { inviteCode: 'FRIEND88', customerId: 41 }],
  ['TH', 5014, { plateNumber: 'คง7890' }],
  ['AU', 4007, { retailerId: 22 }],
  ['AU', 9002, { phone: phones.AU.employee }],
] as const)('%s rejects an invalid registration with %i', async (market, code, changes) => {
  const { register } = await retailerOf(market);
  // The leading `undefined` gives rows without tyres a property to take out, which keeps the types
  // of the rows compatible.
  const { registrationItems, ...rest } = { registrationItems: undefined, ...changes };
  // `as const` makes the rows' arrays readonly, so they are copied into a mutable one. Without
  // tyres in the row, `items` is undefined, spreads to nothing and leaves the default tyres in
  // place.
  const items = registrationItems && { registrationItems: [...registrationItems] };
  expect(await register({ ...rest, ...items })).toMatchObject({ success: false, code });
});

test.each([
  ['KR', ''],
  ['AU', 'kr/'],
  ['TW', 'jp/'],
  ['AU', 'tt/'],
] as const)('%s rejects a registration at another market’s path "%s"', async (market, place) => {
  const { register } = await retailerOf(market);
  expect(await register({}, place)).toMatchObject({ success: false, code: 404 });
});

test.each(markets)('%s: the owner of the vehicle without a model can register', async (market) => {
  const service = createService();
  const { register } = await retailerOf(market, service);
  // Each market's seeded vehicles must include one without a model, or this destructuring fails.
  // The expected `customerId` shows that the owner was found by phone, not created again.
  const { plateNumber, phone, customerId } = vehicles(service.programmeOf(market)).find(
    ({ modelId }) => !modelId,
  )!;
  expect(await register({ plateNumber, phone: String(phone) })).toMatchObject({
    data: { customerId },
  });
});

test('each truck tyre can be registered only once, also one with an unknown serial number', async () => {
  const { register } = await retailerOf('IN');
  const send = (...serials: string[]) => {
    // `checkTruckTyres` wants `serialNumber` and `productId` to be equal, so both are set.
    const registrationItems = serials.map((serial) => ({ ...tyre(serial), serialNumber: serial }));
    return register({ invoiceNumber: 'INV-1', registrationItems }, 'tt/');
  };
  // A repeat within one request is refused and must store nothing, since the next call registers
  // the same serial number successfully. No product starts with 9, so the last refusal can only
  // come from the stored registration.
  expect(await send('1000000001', '1000000001')).toMatchObject({ success: false, code: 5010 });
  expect(await send('1000000001', '9000000002')).toMatchObject({ success: true });
  expect(await send('9000000002')).toMatchObject({ success: false, code: 5010 });
});

test('a draft keeps the steps that a later save does not send, and is private to its store', async () => {
  const service = createService();
  const { client } = await retailerOf('AU', service);
  const save = (changes: object) =>
    client.post<{ id: number }>(client.own('retailer/tyre/registration/save/draft'), {
      id: null,
      currentStep: 1,
      retailerId: 21,
      retailerName: '',
      type: 'RETAILER',
      operatorType: 'RETAILER',
      plateNumber: '',
      tyreRegistrationDraftItems: [],
      ...changes,
    });
  const item = (step: number, data: string) => ({ step, data });
  const { data } = await save({
    currentStep: 3,
    tyreRegistrationDraftItems: [item(1, 'a'), item(2, 'b'), item(3, 'c'), item(4, 'null')],
  });
  // Only steps 1 and 4 are sent, so 2 and 3 must survive from the first save: a, b, c, null
  // becomes new, b, c, d. `currentStep` falls back to the default 1 and replaces the 3.
  await save({ id: data.id, tyreRegistrationDraftItems: [item(1, 'new'), item(4, 'd')] });

  const info = `retailer/tyre/registration/draft/info?tyreRegistrationDraftId=${data.id}`;
  // An employee reads the draft that the retailer saved, whereas the customer below is refused.
  const employee = clientOf(service, 'AU');
  await employee.signInAs('employee');
  const draft = await employee.get<RegistrationDraft>(employee.own(info));
  expect(draft.data.currentStep).toBe(1);
  expect(draft.data.tyreRegistrationDraftItems.map((saved) => saved.data).join(' ')).toBe(
    'new b c d',
  );

  const customer = clientOf(service, 'AU');
  await customer.signInAs('customer');
  expect((await customer.get(customer.own(info))).success).toBe(false);

  const end = client.own(`customer/tyre/registration/draft/delete?draftId=${data.id}`);
  expect((await client.post(end)).success).toBe(true);
  expect((await client.get(client.own(info))).success).toBe(false);
});

test('a user can’t register under a colleague’s name', async () => {
  const { register } = await retailerOf('AU');
  // `accountId` and `retailerId` stay the sender's own, so `checkSender` gets past its first
  // condition and the refusal comes from `checkOperator`.
  expect((await register({ operatorId: 31, operatorType: 'SUBACCOUNT' })).code).toBe(4007);
});

test('a plate that is registered for a new owner stays on file for the old one', async () => {
  const service = createService();
  const { client, register } = await retailerOf('AU', service);
  const owner = clientOf(service, 'AU');
  await owner.signInAs('customer');
  const owned = () => owner.get(owner.own('customer/41/vehicles'));
  // The list is read before and after, because the new owner's registration must not change it.
  // The plate lookup, however, returns the new owner alone.
  const before = await owned();
  expect((await register({ plateNumber: 'ABC12D' })).success).toBe(true);
  expect(await owned()).toEqual(before);
  const { data } = await client.get(client.own('retailer/car/details?plateNumber=ABC12D'));
  expect(data).toMatchObject([{ customerName: 'New Customer' }]);
});
