/*
 * Tests the tyres step inside the complete wizard, which `openWizard` opens for a market. The
 * tests act through what the customer sees, then check the screen or the records kept in device
 * storage. Faults given to `openWizard` script the server's answers until `owner.recover()` is
 * called. Vehicle changes made elsewhere are imitated by calling `saveVehicle` directly.
 */
import { saveVehicle } from '@/api/vehicles';
import { t } from '@/i18n';
import { userId } from '@/services/session';
import { getStoreData } from '@/services/storage';
import {
  actAndSettle,
  answering,
  enter,
  field,
  goBack,
  press,
  refusing,
  screen,
  shows,
  topRoute,
} from '@/testing';

import { type TyresRecord } from './customerRecords';
import { next, openWizard, plates, showsText } from './testOwner';

/**
 * The `!` relies on the step having been stored before this is called.
 */
const entered = async () => (await getStoreData<TyresRecord>('customerRegisterStepOne'))!;
/**
 * Lists the serial numbers in the order of the wheel map, skipping wheels that aren't accepted, so
 * that tests can compare exact lists.
 */
const accepted = async () =>
  Object.values((await entered()).allData).flatMap(({ hasRegis, data }) =>
    hasRegis ? data.serialNumber : [],
  );

test('nothing can be entered before a vehicle is chosen', async () => {
  const { sent } = await openWizard('KR');
  enter('Mileage', '5');
  await press(/^Take a photo/);
  await press('Manually Input');
  await press(t('register_tyre.add_tyre.autofill'));
  // The text appears below the field, as the field's error and in the prompt.
  expect(screen.getAllByText(t('consumer_register_tyre.choose_car')).length).toBeGreaterThan(1);
  // The typed 5 must have been rejected, not just reported.
  expect(field('Mileage')).toHaveDisplayValue('');
  // No upload and no tyre form with its Done button: the other ways of entering were stopped too.
  expect(sent('file/upload')).toEqual([]);
  expect(shows('Done')).toBe(false);
});

// The second column is the mileage expected after the switch. `takeVehicle` carries it over just
// where the market sets `keepsMileage`.
test.each([
  ['AU', ''],
  ['IN', ''],
  ['MY', '13910'],
] as const)(
  '%s: the tyres are cleared only when a different vehicle is chosen',
  async (market, mileage) => {
    const owner = await openWizard(market);
    await owner.enterTyres();
    // Choosing the same vehicle again, or cancelling the list, must leave both tyres accepted.
    await owner.chooseVehicle();
    await owner.openVehicles();
    await press('Cancel');
    expect(await accepted()).toHaveLength(2);

    await owner.chooseVehicle(/1001$/);
    expect(await accepted()).toEqual([]);
    expect(field('Mileage')).toHaveDisplayValue(mileage);
    // Covers a cleared photo as well as an absent one, since `noTyres` adds the field just for
    // markets with a mileage photo.
    expect((await entered()).photo).toBeFalsy();
  },
);

// `TyresField` is keyed by the plate, so the switch remounts it and it forgets the wheel entered
// before.
test('JP: nothing is copied from the wheel of another vehicle', async () => {
  const owner = await openWizard('JP');
  await owner.enterTyres();
  await owner.openVehicles();
  await press(/1001$/, 'radio');
  await press(/^Front Left/);
  expect(showsText('register_tyre.step_two.copy_tips')).toBe(false);
});

test('an accepted tyre that was changed must be accepted again, and its changes stay', async () => {
  const owner = await openWizard('AU');
  await owner.enterTyres();
  await press(/^Front Left/);
  await press('Edit');
  enter('Serial Number', '2000000002');
  await press('Close');
  // Closing without Done withdraws the acceptance of the front left tyre, which leaves the other
  // one.
  expect(await accepted()).toEqual(['1000000002']);
  await press(/^Front Left/);
  // The serial number isn't typed again, so its presence in the list below proves that the closed
  // form kept it.
  await press('Done');
  expect(await accepted()).toEqual(['2000000002', '1000000002']);
});

test('the vehicle list shows a load error, and stays open to show a newly added vehicle', async () => {
  const owner = await openWizard('AU', { faults: [refusing('/vehicles', 1, 'Not now.')] });
  await owner.openVehicles();
  expect(shows('Not now.')).toBe(true);
  owner.recover();
  await press('Try again');
  expect(shows(plates.AU)).toBe(true);

  await press('Add Vehicle');
  expect(topRoute()).toMatchObject({
    name: 'AUConsumerAddAndEditVehicle',
    params: { type: 'add' },
  });
  await actAndSettle(() =>
    saveVehicle({ customerId: userId()!, imageUrl: '', plateNumber: 'NEW1' }),
  );
  await goBack();
  // The new vehicle is listed but must not be selected without a tap.
  expect(screen.getByRole('radio', { name: 'NEW1' })).not.toBeChecked();
});

test('the vehicle list isn’t called empty while the first vehicle is on its way', async () => {
  const owner = await openWizard('AU', { faults: [answering('/vehicles', [])] });
  await owner.openVehicles();
  expect(shows(/No Result/)).toBe(true);
  owner.recover();
  // Holding the reply keeps the reload pending, so that the list can be checked before the vehicle
  // arrives.
  const release = owner.hold('/vehicles');
  await press('Add Vehicle');
  await goBack();
  expect(shows(/No Result/)).toBe(false);
  await release();
  expect(shows(plates.AU)).toBe(true);
});

test('TH: a vehicle under warranty can’t be chosen', async () => {
  const owner = await openWizard('TH', { as: 'winner' });
  await owner.chooseVehicle('คง7890');
  expect(screen.getByRole('radio', { name: 'คง7890' })).toBeDisabled();
  // Nothing was stored, so the tap on the locked vehicle had no effect.
  expect(await getStoreData('vehicleBasicInfo')).toBeNull();
});

test('MY: a vehicle without a model shows a warning at once, and passes once it has one', async () => {
  const owner = await openWizard('MY', { as: 'secondCustomer' });
  await owner.chooseVehicle('VBN4567');
  expect(showsText('customer_brand_model_required_tip')).toBe(true);
  enter('Mileage', '500');
  await owner.addTyre(1);
  await next();
  // The purchase step hasn't opened, so the missing model still blocks the way on.
  expect(shows(/Date of Purchase/)).toBe(false);

  await press('Save as draft');
  await press('Cancel');
  const facts = { plateNumber: 'VBN4567', manufacturerId: 10, modelId: 101 };
  // Changes the vehicle on file while the draft keeps its copy without a model. After resuming,
  // `useVehicleAsOnFile` has to replace that copy for the step to pass.
  await actAndSettle(() => saveVehicle({ customerId: userId()!, imageUrl: '', ...facts }, 802));
  await owner.leaveAndResume();
  await next();
  expect(shows(/Date of Purchase/)).toBe(true);
});
