/*
 * Checks, without opening any screen, how stored records become a registration request and how
 * error codes become messages. `registrationOf` is run on `fullRecords` with single values
 * changed, for one market or for all of them, and `stepErrorOf` on made-up service errors. A login
 * has to exist first, since `partiesOf` throws without a role and a retailer.
 */
import { retailerProfile } from '@/api/account';
import { type RegisterTyres } from '@/contract/registration';
import { type Market, markets } from '@/services/marketTable';
import { setLogin } from '@/services/session';
import { answering, startService } from '@/testing/service';

import { stepErrorOf } from '../errorTexts';
import { wheelsOf } from '../tyres/wheels';
import { retailerWizards } from './markets';
import { type RetailerRecords } from './retailerRecords';
import { registrationOf } from './submit';
import { fullRecords, retailerLogin } from './testRecords';

beforeEach(() => setLogin(retailerLogin));

/**
 * Returns undefined when `registrationOf` reports an error, so a body is there only if every
 * required value is.
 */
const bodyOf = (market: Market, records: Partial<RetailerRecords> = fullRecords) =>
  registrationOf(retailerWizards[market], records).body;

/**
 * These fields don't depend on the market. The device values differ between machines, so only
 * their type is checked.
 */
const sentByAll = {
  accountId: 7,
  customerId: 90,
  customerName: 'Kim',
  customerVehicleId: 91,
  email: 'kim@example.org',
  city: 'Town',
  postalCode: '123456',
  address: 'Street 1',
  registrationItems: [expect.objectContaining({ wheelPostion: '2', productId: '1234567890' })],
  operatorId: 70,
  operatorType: 'RETAILER',
  phone: '400000009',
  plateNumber: 'AB1234',
  manufacturerId: 11,
  modelId: 12,
  comments: 'Fitted today',
  proofOfPurchase: 'https://photos/invoice.jpg',
  purchaseDate: '2024-03-05T03:00:00.000Z',
  retailerId: 70,
  retailerName: 'Tyre House',
  os: expect.any(String),
  osVersion: expect.any(String),
  appVersion: expect.any(String),
  deviceDetail: expect.any(String),
};

const category = { categoryId: 3 };
const mileage = { mileage: '12000' };
const mileageImage = { mileageImage: 'https://photos/km.jpg' };
const inviteCode = { inviteCode: 'FRIEND88' };
const plateParts = { plateHead: 'AB', plateEnd: '1234' };

/**
 * The fields that each market adds through `submit.fields`. The `Record<Market, …>` type makes a
 * new market fail to compile until it is listed here. MY, for example, adds mileage, invitation
 * code and company car, but no category or mileage photo.
 */
const sentBeside: Record<Market, Partial<RegisterTyres>> = {
  AU: { ...category, ...mileage, ...mileageImage },
  IN: { ...category, ...mileage, ...mileageImage, invoiceNumber: 'INV-1' },
  MY: { ...mileage, ...inviteCode, companyCar: true },
  JP: {
    ...category,
    proofOfWarrantyPurchase: 'https://photos/warranty.jpg',
    purchasePrice: '400',
  },
  TW: { ...plateParts, ...inviteCode },
  KR: { ...category, ...mileage, ...mileageImage, ...inviteCode, readPiiPolicy: false },
  TH: { ...plateParts, ...category, ...mileage, ...inviteCode },
};

// An unexpected extra field fails the test too, unless its value is undefined, which `toEqual`
// ignores and JSON leaves out.
test.each(markets)('%s sends exactly the expected fields', (market) => {
  expect(bodyOf(market)).toEqual({ ...sentByAll, ...sentBeside[market] });
});

// The same tyre gives two results because `registrationItems` also receives the market's
// `tyres.entry`.
test('a missing serial number is sent as null, or as an empty string in JP', () => {
  const tyreData = wheelsOf({ 1: { hasRegis: true, data: { pattern: 'TOURER' } } });
  const records = { ...fullRecords, tyres: { ...fullRecords.tyres, tyreData } };
  expect(bodyOf('KR', records)?.registrationItems[0].productId).toBeNull();
  expect(bodyOf('JP', records)?.registrationItems[0].productId).toBe('');
});

// `uploadUrl` is normally a copy of `proof`. Here they differ, and `proof` must win.
test('the photo that the page shows is sent, whatever earlier app versions saved beside it', () => {
  const purchase = { ...fullRecords.purchase, uploadUrl: 'https://photos/replaced.jpg' };
  expect(bodyOf('MY', { ...fullRecords, purchase })?.proofOfPurchase).toBe(purchase.proof);
});

test('only a customer on file has ids, and KR sends the marketing consent only if it is ticked', () => {
  // Earlier app versions saved such drafts, also with another name and number than the owner's.
  const customer = { ...fullRecords.customer, consents: undefined, hasData: false };
  // `hasData` is false, so `factsOnFile` finds nothing on file and `partiesOf` sends null for the
  // ids and email, even though the record still contains them.
  expect(bodyOf('KR', { ...fullRecords, customer })).toMatchObject({
    customerId: null,
    customerVehicleId: null,
    email: null,
    readPiiPolicy: false,
  });
  // `as const` keeps the literal type; a plain string wouldn't fit `Consent[]`.
  const agreed = { ...customer, consents: ['marketing' as const] };
  expect(bodyOf('KR', { ...fullRecords, customer: agreed })?.readPiiPolicy).toBe(true);
});

// The name comes from the login, not from the records: after the profile has loaded, `Tyre Palace`
// is sent instead of `Tyre House`.
test('the store’s name is sent as it is now', async () => {
  const renamed = answering('retailer/profile', { retailerId: '100100', name: 'Tyre Palace' });
  await startService({ as: 'employee', faults: [renamed] });
  await retailerProfile().load();
  expect(bodyOf('AU')?.retailerName).toBe('Tyre Palace');
});

test('a missing value returns an error with the step where it is entered', () => {
  const stepOf = (market: Market, records: Partial<RetailerRecords>) =>
    registrationOf(retailerWizards[market], { ...fullRecords, ...records }).error?.step;
  // One record is removed at a time, so each error must name the step of that record.
  for (const market of markets) {
    expect(stepOf(market, { vehicle: undefined })).toBe('vehicle');
    expect(stepOf(market, { tyres: undefined })).toBe('tyres');
    expect(stepOf(market, { purchase: undefined })).toBe('purchase');
    expect(stepOf(market, { customer: undefined })).toBe('customer');
  }
  // The same vehicle without a model is an error in MY, which lists `brandAndModel` in
  // `submit.needs`, but passes in AU. An empty `km` stops MY in the same way.
  expect(stepOf('MY', { vehicle: { ...fullRecords.vehicle, modelId: null } })).toBe('vehicle');
  expect(stepOf('AU', { vehicle: { ...fullRecords.vehicle, modelId: null } })).toBeUndefined();
  expect(stepOf('MY', { tyres: { ...fullRecords.tyres, km: '' } })).toBe('tyres');
});

test('error codes map to each market’s messages; only TH returns to the vehicle step on 5014', () => {
  const own = 'Words of the service';
  // Each row gives a code, the markets it applies to, the expected text and, if the retailer is
  // sent back, the step. `own` is expected where a market has no text for the code: TH doesn't
  // include `lateDate`, so 5025 keeps the service's words there. Code 777 stands for one that no
  // market knows.
  const errorTexts: [code: number, markets: Market[], text: string, step?: string][] = [
    [5025, ['AU', 'IN', 'MY', 'JP', 'TW', 'KR'], 'Product purchase date is unavailable.'],
    [5025, ['TH'], own],
    [40000, ['MY', 'TW', 'KR', 'TH'], 'Sorry, the tire size you added does not match.'],
    [40000, ['AU', 'IN', 'JP'], own],
    [
      5014,
      ['TH'],
      'The currently vehicle still has a valid registration, so it cannot be registered again.',
      'vehicle',
    ],
    [5014, ['AU', 'IN', 'MY', 'JP', 'TW', 'KR'], own],
    [5004, ['MY'], 'Please input mileage'],
    [5004, ['AU', 'TW'], own],
    [12006, ['AU'], own],
    [777, [...markets], own],
  ];
  for (const [code, where, message, step] of errorTexts) {
    for (const market of where) {
      expect(stepErrorOf(retailerWizards[market], { code, message: own })).toEqual({
        message,
        step,
      });
    }
  }
  // The service is still processing the first request.
  expect(stepErrorOf(retailerWizards.AU, { code: 30000, message: own })).toBeUndefined();
  // With an unknown code and an empty message there is nothing to pass on, so a general server
  // error is shown instead of a blank one.
  expect(stepErrorOf(retailerWizards.AU, { code: 1, message: '' })?.message).toMatch(
    /Server error/,
  );
});
