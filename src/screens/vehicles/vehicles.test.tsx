/*
 * Tests the screen that adds or edits a vehicle in each market, and the customer's vehicle list,
 * against a simulated service. A test opens a screen, fills in fields and presses buttons, then
 * checks the texts shown, the current route and the request bodies that `sent` returns. Faults
 * given on opening, or later through `fail` and `hold`, make the service refuse, answer
 * differently, lose a reply or wait.
 */
import { type CustomerLogin } from '@/contract/session';
import { type CustomerVehicle } from '@/contract/vehicles';
import { t, type TextKey } from '@/i18n';
import { label } from '@/i18n/labels';
import { type Market } from '@/services/markets';
import { login, setLogin } from '@/services/session';
import {
  actAndSettle,
  answering,
  field,
  goBack,
  openScreen,
  press,
  pressTwice,
  refusing,
  screen,
  shows,
  topRoute,
  unreachable,
} from '@/testing';

import { type Vehicle } from '../../../backend/vehicles/data';
import { vehicles } from '../../../backend/vehicles/onFile';
import { fillVehicle, type TypedVehicle } from './testForms';

type Opening = Omit<NonNullable<Parameters<typeof openScreen>[1]>, 'params'>;

/**
 * The record alone decides between editing and adding. `opening` is spread last, so it can replace
 * the defaults, but its type leaves out `params`.
 */
const open = (market: Market, editItme?: CustomerVehicle, opening?: Opening) =>
  openScreen(`${market}ConsumerAddAndEditVehicle`, {
    as: 'customer',
    language: 'en',
    params: editItme ? { type: 'edit', editItme } : { type: 'add' },
    ...opening,
  });

const car = { make: 'Brisko', model: 'City' };
/**
 * The part of an add request that doesn't come from the form's fields: the signed-in customer's id
 * and the image.
 */
const own = { customerId: 41, imageUrl: '' };
const brisko = { manufacturerId: 20, manufacturerName: 'Brisko', modelId: 201, modelName: 'City' };
/**
 * Make and model are sent as null, not left out, when the form has no value for them.
 */
const noMake = { manufacturerId: null, manufacturerName: null, modelId: null, modelName: null };
const suv = { categoryId: 2, categoryName: 'SUV' };
/**
 * The category that JP and KR send for a new vehicle when none was picked. Its name depends on the
 * market.
 */
const first = (categoryName: string) => ({ categoryId: 1, categoryName });

// Each row breaks one rule. For TH, `กข` alone lacks the second part, while `กขคงจ` with `1` has
// both parts but isn't a valid plate. The MY row with `wxy1234` is filled in completely and fails
// only because the plate exists already.
test.each<[Market, TypedVehicle, TextKey]>([
  ['AU', {}, 'license_plate_number_tip'],
  ['AU', { plate: ['new1'] }, 'select_vehicle_category_tip'],
  ['IN', { plate: ['AB-12'] }, 'plate_number_tip'],
  ['JP', { plate: ['柏33あ1234'] }, 'plate_number_tip'],
  ['KR', { plate: ['55마5555'], make: 'Brisko' }, 'required_items_tip'],
  ['MY', { plate: ['NEW1'] }, 'select_vehicle_brand_tip'],
  ['MY', { plate: ['wxy1234'], ...car }, 'plate_number_exist_tip'],
  ['TW', {}, 'plate_number_tip'],
  ['TH', { plate: ['กข'] }, 'license_plate_number_tip'],
  ['TH', { plate: ['กขคงจ', '1'] }, 'plate_number_tip'],
])('%s doesn’t add the vehicle %j', async (market, vehicle, text) => {
  await open(market);
  await fillVehicle(vehicle);
  await press('Confirm');
  expect(shows(t(text))).toBe(true);
  expect(topRoute()?.name).toBe(`${market}ConsumerAddAndEditVehicle`);
});

// Confirm is pressed while the plate field still has the focus.
test.each<[Market, TypedVehicle, object]>([
  ['AU', { plate: ['new 1'], category: 'SUV' }, { plateNumber: 'NEW1', ...suv, ...noMake }],
  [
    'JP',
    { plate: ['品川３３０あ１２-３４'], ...car },
    { plateNumber: '品川330あ1234', ...first('乗用車'), ...brisko },
  ],
  [
    'KR',
    { plate: ['55마5555'], ...car },
    { plateNumber: '55마5555', ...first('승용차'), ...brisko },
  ],
  ['MY', { plate: ['new1'], ...car }, { plateNumber: 'NEW1', companyCar: false, ...brisko }],
  [
    'TW',
    { plate: ['ab', '1234'] },
    { plateNumber: 'AB1234', plateHead: 'AB', plateEnd: '1234', ...noMake },
  ],
  [
    'TH',
    { plate: ['ฉช', '55'], category: 'รถตู้', ...car },
    { plateHead: 'ฉช', plateEnd: '55', categoryId: 3, categoryName: 'รถตู้', ...brisko },
  ],
])('%s adds %j once', async (market, vehicle, body) => {
  const { sent } = await open(market);
  await fillVehicle(vehicle);
  await pressTwice('Confirm');
  // Comparing the whole list also proves that the second press sent nothing. The bodies show the
  // clean-up done on Confirm: `new 1` is sent as `NEW1`, and the full-width digits and hyphen of
  // the JP plate become `品川330あ1234`.
  expect(sent('add/vehicle').map((request) => request.body)).toEqual([{ ...own, ...body }]);
  expect(topRoute()?.name).toBe('Navigation');
});

// The check can answer no, be refused or get no response. Each case has its own text, and none of
// them may let the add through.
test.each([
  [answering('limitation', false), 'register_tyre.step_two.vehicle_limitation'],
  [refusing('limitation'), 'save_vehicle_failed_tip'],
  [unreachable('limitation'), 'timeout'],
] as const)('nothing is added unless the vehicle limit check passes: %j', async (fault, text) => {
  const { sent } = await open('TW', undefined, { faults: [fault] });
  await fillVehicle({ plate: ['AB', '12'] });
  await press('Confirm');
  expect(shows(t(text))).toBe(true);
  expect(sent('add/vehicle')).toEqual([]);
});

test('a customer without a phone number for the limit check can add a vehicle', async () => {
  const { sent } = await open('TW');
  const record = login() as CustomerLogin;
  // The phone number is removed once the screen is open, and the screen has to settle with the new
  // login before the form is filled in.
  await actAndSettle(() =>
    setLogin({ ...record, customer: { ...record.customer, phone: undefined } }),
  );
  await fillVehicle({ plate: ['AB', '12'] });
  await press('Confirm');
  expect([sent('add/vehicle').length, topRoute()?.name]).toEqual([1, 'Navigation']);
});

// The add reaches the service and only its reply is lost. The list answers empty until `recover`,
// so the vehicle can be found only by loading the list again. The limit then answers no, which
// would stop a second add, yet the screen must still finish with one add in total.
test('a vehicle whose response was lost is found, and not added again or blocked by the limit', async () => {
  const { sent, fail, recover } = await open('TW', undefined, {
    faults: [{ path: 'add/vehicle', lose: 'reply' }, answering('/vehicles', [])],
  });
  await fillVehicle({ plate: ['AB', '12'] });
  await press('Confirm');
  await press('OK');
  recover('/vehicles');
  fail(answering('limitation', false));
  await press('Confirm');
  expect([sent('add/vehicle').length, topRoute()?.name]).toEqual([1, 'Navigation']);
});

// The opposite case: the first add never arrived. The next save finds no vehicle whose whole plate
// is ABC1234, so it has to add again and must not update another vehicle.
test('an existing vehicle isn’t mistaken for the one whose request was lost', async () => {
  const { sent } = await open('TW', undefined, { faults: [unreachable('add/vehicle', 1)] });
  await fillVehicle({ plate: ['ABC', '1234'] });
  await press('Confirm');
  await press('OK');
  await press('Confirm');
  expect([sent('add/vehicle').length, sent('update/vehicle').length]).toEqual([2, 0]);
});

// A record without a category stays without one, since a preselected value would be saved along
// with the user's other changes.
test.each([
  ['is preselected for a new vehicle', undefined, true],
  ['isn’t preselected for a vehicle on file', { id: 801, plateNumber: 'ABC12D' }, false],
])('the only category %s', async (_, record, shown) => {
  await open('AU', record, { faults: [answering('categories', [{ id: 7, name: 'Car' }])] });
  expect(shows('Car')).toBe(shown);
});

test('a plate on file is locked, not validated, and sent even if the pickers fail to load', async () => {
  // The space in the plate matters: the form removes whitespace from a plate on file but keeps the
  // hyphen, so `DL3C-AB1234` is sent.
  const record = { id: 801, customerId: 41, plateNumber: 'DL3C-AB 1234', ...suv, ...brisko };
  const { sent } = await open('IN', record, {
    faults: [unreachable('/vehicle/c'), unreachable('cascade')],
  });
  expect(field('Vehicle Plate Number').props.editable).toBe(false);
  await press('Confirm');
  expect(sent('update/vehicle/801')[0].body).toMatchObject({
    plateNumber: 'DL3C-AB1234',
    ...brisko,
  });
  // An update doesn't ask for the vehicle limit, as it adds no vehicle.
  expect(sent('limitation')).toEqual([]);
});

// With both parts untouched, the plate is sent as it is on file, hyphen included. After typing
// `xy-z`, the first part becomes `XYZ` and the full plate is built again from the parts, giving
// `XYZ12345`.
test.each<[TypedVehicle, object]>([
  [{}, { plateNumber: 'ABC-12345', plateHead: 'ABC', plateEnd: '12345' }],
  [{ plate: ['xy-z'] }, { plateNumber: 'XYZ12345', plateHead: 'XYZ', plateEnd: '12345' }],
])('TW: only the edited part of a plate on file is filtered: %j', async (vehicle, body) => {
  const record = { id: 801, plateNumber: 'ABC-12345', plateHead: 'ABC', plateEnd: '12345' };
  const { sent } = await open('TW', record);
  await fillVehicle(vehicle);
  await press('Confirm');
  expect(sent('update/vehicle/801')[0].body).toMatchObject(body);
});

// This record has a full plate but no separate parts, so the plate isn't locked. The full plate is
// shown as a hint for typing them.
test('TH: the parts that a record lacks can be entered', async () => {
  const { sent } = await open('TH', { id: 801, plateNumber: 'กข1234', ...suv, ...brisko });
  expect(shows('กข1234')).toBe(true);
  await fillVehicle({ plate: ['กข', '1234'] });
  await press('Confirm');
  expect(sent('update/vehicle/801')[0].body).toMatchObject({ plateHead: 'กข', plateEnd: '1234' });
});

describe('the list', () => {
  test('expands at most one row, and deletes only after confirmation', async () => {
    const { sent } = await openScreen('ConsumerVehicleInfo', { as: 'customer' });
    // Counted before anything is deleted, to compare with the rows left at the end.
    const rows = screen.getAllByRole('button', { name: /^Delete / }).length;
    await press(/^\w+1001$/);
    await press('ABC12D');
    expect(screen.getAllByRole('button', { expanded: true })).toHaveLength(1);
    await press('Delete ABC12D');
    expect(shows(/license plate number ABC12D\?$/)).toBe(true);
    await press('Cancel');
    expect(sent('delete')).toEqual([]);
    await press('Delete ABC12D');
    await press('OK');
    expect(screen.getAllByRole('button', { name: /^Delete / })).toHaveLength(rows - 1);
  });

  describe('"Edit"', () => {
    const edit = () => press('Edit ABC12D');

    /** Opens the list, then changes the service's data as another device would. */
    async function openOld(change: (own: Vehicle[]) => unknown) {
      // The list loads first and the data changes afterwards, so the rows on screen are out of
      // date. `change` has to modify the array in place, because its return value is ignored.
      const service = await openScreen('ConsumerVehicleInfo', { as: 'customer' });
      change(vehicles(service.programme));
      return service;
    }

    test('opens the vehicle as it is by now, however old the list is', async () => {
      await openOld((own) => Object.assign(own[0], { plateNumber: 'NEW1', modelName: 'Town' }));
      await edit();
      expect(topRoute()?.params).toMatchObject({
        editItme: { plateNumber: 'NEW1', modelName: 'Town' },
      });
    });

    test('says so if the vehicle is gone, and takes it off the list', async () => {
      await openOld((own) => own.shift());
      await edit();
      // The message and the missing row are checked together: the stale entry must go without a
      // manual reload.
      expect([shows(label('entryGone')), shows('ABC12D')]).toEqual([true, false]);
      expect(topRoute()?.name).toBe('ConsumerVehicleInfo');
    });

    test('says so if the vehicle can’t be fetched', async () => {
      const { fail } = await openOld(() => undefined);
      // Set only after the list has loaded, so that it hits the request made by pressing Edit.
      fail(unreachable('/vehicles', 1));
      await edit();
      expect(topRoute()?.name).toBe('ConsumerVehicleInfo');
      expect(shows(t('timeout'))).toBe(true);
    });
  });

  test('isn’t called empty while the first vehicle is on its way', async () => {
    const { hold, recover } = await openScreen('ConsumerVehicleInfo', {
      as: 'customer',
      faults: [answering('/vehicles', [])],
    });
    expect(shows(t('no_data'))).toBe(true);
    recover();
    // Set before leaving the list, so that the reload is still waiting when the user comes back.
    // Until it is released, the list must not claim to be empty.
    const release = hold('/vehicles');
    await press(t('add_vehicle'));
    await goBack();
    expect(shows(t('no_data'))).toBe(false);
    await release();
    expect(shows('ABC12D')).toBe(true);
  });

  test('shows dashes for missing values, and no category in KR', async () => {
    // Null and an empty string both count as missing. The plate, make and model give three dashes,
    // and a category row would add a fourth.
    const odd = { id: 1, plateNumber: null, manufacturerName: '', modelName: null };
    const faults = [answering('/vehicles', [odd])];
    await openScreen('ConsumerVehicleInfo', { as: 'customer', market: 'KR', faults });
    // The row's own title is a dash here, because the plate is missing. Pressing it expands the
    // row.
    await press('---');
    expect(screen.getAllByText('---')).toHaveLength(3);
  });

  test('shows an error instead of the empty state when it fails to load', async () => {
    const faults = [refusing('/vehicles', 1, 'Not now.', 1)];
    await openScreen('ConsumerVehicleInfo', { as: 'customer', faults });
    expect([shows('Not now.'), shows(t('no_data'))]).toEqual([true, false]);
    // The fault has ended by now, so the second attempt loads the real list.
    await press('Try again');
    expect(shows('ABC12D')).toBe(true);
  });
});
