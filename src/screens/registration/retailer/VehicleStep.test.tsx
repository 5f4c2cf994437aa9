/*
 * Tests the vehicle step on its own, mainly how the look-up of a plate and the Continue button get
 * along. `open` renders the step with a fresh store, `enter` types the plate, and `service.hold`
 * keeps a look-up pending so that a test can act before the answer. The results are read from the
 * screen, the store and the `onDone` mock. A recurring rule is that Continue must not pass over
 * changes the retailer hasn't seen.
 */
import { fireEvent } from '@testing-library/react-native';
import { useEffect } from 'react';

import { t, type TextKey } from '@/i18n';
import { label } from '@/i18n/labels';
import { type Market } from '@/services/marketTable';
import { goTo } from '@/services/navigation';
import { hidePrompt } from '@/services/prompt';
import {
  actAndSettle,
  goBack,
  openComponent,
  press,
  refusing,
  screen,
  type Service,
  settle,
  shows,
  type Start,
  topRoute,
  unreachable,
} from '@/testing';

import { retailerWizards } from './markets';
import {
  noVehicle,
  retailerRecords,
  type RetailerRecordStore,
  type VehicleRecord,
} from './retailerRecords';
import { VehicleStep } from './VehicleStep';

const onDone = jest.fn();
/**
 * Set by each `open`, so tests can hold or fail requests of the page that is showing now.
 */
let service: Service;

function Page({ market, records }: { market: Market; records: RetailerRecordStore }) {
  useEffect(() => records.open(), [records]);
  const wizard = retailerWizards[market];
  const frame = { steps: ['1'], current: 0, onBack: () => undefined };
  return <VehicleStep {...{ wizard, records, frame, onDone }} settings={{}} />;
}

/** Renders a market's vehicle step, with the `chosen` values already selected. */
async function open(market: Market, chosen: Partial<VehicleRecord> = {}, start?: Start) {
  // Some tests open the step more than once, and calls from an earlier page would spoil the
  // counts.
  onDone.mockClear();
  const records = retailerRecords(retailerWizards[market]);
  service = await openComponent(<Page {...{ market, records }} />, {
    market,
    as: 'retailer',
    language: 'en',
    ...start,
  });
  // The chosen values are laid over an empty vehicle after rendering, so nothing else is filled
  // in.
  await actAndSettle(() => records.change({ vehicle: { ...noVehicle, ...chosen } }));
  return records;
}

/**
 * The labels of both halves of a split plate begin with the same words, so this finds one field or
 * two.
 */
const plateFields = () => screen.getAllByLabelText(/^Vehicle Plate Number/);
/**
 * Texts go to the fields by position. A single text leaves the second field of a split plate as it
 * was.
 */
const enter = (...parts: string[]) =>
  parts.forEach((text, part) => fireEvent.changeText(plateFields()[part], text));
const next = () => press('Continue');

test('TH: the plate of an already registered vehicle is rejected and cleared', async () => {
  const records = await open('TH');
  enter('คง', '7890');
  await next();
  expect(shows(t('registration.error_messages.5014'))).toBe(true);
  // Both fields are emptied, and the store as well, so the refused plate can't be carried into the
  // next step.
  expect(plateFields().map(({ props }) => props.value)).toEqual(['', '']);
  expect(records.get().vehicle?.plateNumber).toBe('');
  expect(onDone).not.toHaveBeenCalled();
});

test('TH: that vehicle is only reported on its own page', async () => {
  await open('TH');
  const message = t('registration.error_messages.5014');
  // Leaving the second field starts the look-up, and the held request keeps it open until
  // `release` is called.
  const lookUp = async () => {
    const release = service.hold('car/details');
    enter('คง', '7890');
    fireEvent(plateFields()[1], 'blur');
    return release;
  };
  const first = await lookUp();
  // The answer arrives while another page is on top. The message has to wait until the retailer
  // comes back.
  await actAndSettle(() => goTo('MailList', {}));
  await first();
  expect(shows(message)).toBe(false);
  await goBack();
  expect(shows(message)).toBe(true);

  await actAndSettle(hidePrompt);
  // This time the step itself is closed before the answer arrives, so the message must not turn up
  // on the page behind it.
  const second = await lookUp();
  await goBack();
  await second();
  expect([topRoute()?.name, shows(message)]).toEqual(['Navigation', false]);
});

// One press of Continue has to get past the failure: for AU the customer is filled in and the step
// ends, for TH the retried look-up reports the registered vehicle.
test.each([500, 1])('a look-up that fails with %d is retried on Continue', async (code) => {
  const faults = [refusing('car/details', code, 'Failed.', 1)];
  const records = await open('AU', {}, { faults });
  enter('ABC12D');
  await next();
  expect(onDone).toHaveBeenCalled();
  expect(records.get().customer).toMatchObject({ customerId: 41 });

  await open('TH', {}, { faults });
  enter('คง', '7890');
  await next();
  expect(shows(t('registration.error_messages.5014'))).toBe(true);
});

test('when the look-up keeps failing, the retailer sees the error and can choose to continue', async () => {
  await open('AU', { categoryId: 1 }, { faults: [refusing('car/details', 500)] });
  enter('ABC12D');
  await next();
  expect(shows(`Refused. ${label('plateLookUpFailed')}`)).toBe(true);
  await press('Cancel');
  expect(onDone).not.toHaveBeenCalled();

  await next();
  // The page and the prompt both have a button with this name. The prompt's comes last.
  fireEvent.press(screen.getAllByRole('button', { name: 'Continue' }).at(-1)!);
  await settle();
  expect(onDone).toHaveBeenCalledTimes(1);
});

test('a plate that is typed on while Continue looks it up is looked up again', async () => {
  const records = await open('AU', { categoryId: 1 });
  const release = service.hold('car/details');
  enter('ABC12');
  await next();
  enter('ABC12D');
  await release();
  // The answer belongs to ABC12, which is no longer in the field, so Continue neither moves on nor
  // shows a message.
  expect([shows(t('tip')), onDone.mock.calls.length]).toEqual([false, 0]);
  await next();
  expect(onDone).toHaveBeenCalledTimes(1);
  expect(records.get().customer).toMatchObject({ customerId: 41 });
});

test('Continue shows first what the plate’s vehicle has replaced', async () => {
  await open('TW', { brandId: 40, brand: 'Norvik', modelId: 401, model: 'Fjord' });
  enter('ABC', '1234');
  await next();
  expect([shows(label('detailsChanged')), shows('Aldera')]).toEqual([true, true]);
  expect(onDone).not.toHaveBeenCalled();
  // The replaced details have been on screen by now, so the second press goes through.
  await next();
  expect(onDone).toHaveBeenCalledTimes(1);
});

const chosen = { categoryId: 1, brandId: 20, brand: 'Brisko', modelId: 201, model: 'City' };

// Each case has a mistyped plate, the corrected one and what the retailer enters in between. The
// corrected plate's vehicle then overrides that entry, which has to be announced before the step
// ends.
test.each<[string, Market, string[], string[], Partial<VehicleRecord>]>([
  ['the make', 'AU', ['ABC12'], ['ABC12D'], chosen],
  ['the make', 'TH', ['กค', '1234'], ['กข', '1234'], chosen],
  ['a ticked company car', 'MY', ['NEW1'], ['WXY1234'], { companyCar: true }],
])(
  '… and so it does if a corrected plate has replaced %s (%s)',
  async (_, market, mistyped, plate, entered) => {
    // A browser leaves the plate field before it presses Continue, a phone doesn't.
    for (const leaves of [true, false]) {
      const records = await open(market);
      const leavePlate = () => fireEvent(plateFields()[0], 'blur');
      enter(...mistyped);
      leavePlate();
      await settle();
      await actAndSettle(() => records.patch('vehicle', entered));

      // Holding the request makes sure that Continue is pressed before the answer is known,
      // whether or not the field was left first.
      const release = service.hold('car/details');
      enter(...plate);
      if (leaves) leavePlate();
      await next();
      await release();
      expect([shows(label('detailsChanged')), onDone.mock.calls.length]).toEqual([true, 0]);
      expect(records.get().vehicle).toMatchObject({ brandId: 10, modelId: 101, hasData: true });
      await next();
      expect(onDone).toHaveBeenCalledTimes(1);
    }
  },
);

test('… and so it does if there was no connection at first, but not if it was there to see', async () => {
  for (const lost of [true, false]) {
    const records = await open('AU');
    enter('ABC12');
    fireEvent(plateFields()[0], 'blur');
    await settle();
    await actAndSettle(() => records.patch('vehicle', chosen));
    // Two failures are needed: one for leaving the field and one for Continue, which then shows
    // the timeout.
    if (lost) service.fail(unreachable('car/details', 2));
    enter('ABC12D');
    fireEvent(plateFields()[0], 'blur');
    await settle();
    await next();
    if (lost) {
      expect(shows(t('timeout'))).toBe(true);
      await next();
    }
    // Without the failure, the new details appeared when the field was left, so they were there to
    // see and Continue passes at once. After it, they arrive with the second Continue, which has
    // to stop and show them.
    expect([shows(label('detailsChanged')), onDone.mock.calls.length]).toEqual([
      lost,
      lost ? 0 : 1,
    ]);
  }
});

test('TW: Continue asks first if a corrected plate has emptied the make', async () => {
  const records = await open('TW');
  enter('AB', '1234');
  fireEvent(plateFields()[1], 'blur');
  await settle();
  await actAndSettle(() => records.patch('vehicle', { brandId: 10, brand: 'Aldera' }));
  // Changes the first half only, so the plate becomes AC and 1234, and the make chosen for the
  // earlier plate is emptied.
  enter('AC');
  await next();
  expect([shows(label('vehicleCleared')), onDone.mock.calls.length]).toEqual([true, 0]);
  // Cancelling keeps the step open, but the question isn't repeated: the next Continue goes
  // through.
  await press('Cancel');
  await next();
  expect(onDone).toHaveBeenCalledTimes(1);
});

test('AU: a model that is missing on file stays editable after it was chosen', async () => {
  await open('AU');
  enter('BKT45R');
  fireEvent(plateFields()[0], 'blur');
  await settle();
  await press('Model', 'combobox');
  fireEvent.changeText(screen.getByRole('searchbox'), 'a');
  await press('A3 Estate', 'radio');
  // The category came from the file and stays locked. The model was missing there, so choosing one
  // must not lock it.
  expect(screen.getByRole('combobox', { name: 'Model', disabled: false })).toBeVisible();
  expect(screen.getByRole('combobox', { name: /Category/, disabled: true })).toBeVisible();
});

test('KR: the hidden category stays empty when there are several to choose from', async () => {
  const records = await open('KR', { brandId: 10, brand: 'Aldera', modelId: 101, model: 'A1' });
  enter('55마5555');
  await next();
  expect(onDone).toHaveBeenCalled();
  expect(records.get().vehicle).toMatchObject({ plateNumber: '55마5555', brandId: 10 });
  // The field isn't shown in this market, so a category picked by the code would be one the
  // retailer couldn't see or correct.
  expect(records.get().vehicle?.categoryId).toBeUndefined();
});

// Each row has the plate parts, the values already chosen and the message expected. The two TH
// rows show the order of the checks: without a category that is reported first, and with category
// 1 the missing make and model are.
test.each<[Market, string[], Partial<VehicleRecord>, TextKey]>([
  ['AU', [''], {}, 'required_items_tip'],
  ['IN', ['AB-12'], {}, 'plate_number_tip'],
  ['TW', ['', ''], {}, 'plate_number_tip'],
  ['KR', ['12A3456'], {}, 'required_items_tip'],
  ['TW', ['A', '1234'], {}, 'plate_number_tip'],
  ['AU', ['NEW1'], {}, 'required_items_tip'],
  ['TH', ['ฉช', '5555'], {}, 'select_vehicle_category_tip'],
  ['TH', ['ฉช', '5555'], { categoryId: 1 }, 'brand_model_required_tip'],
  ['MY', ['NEW1'], { brandId: 10 }, 'brand_model_required_tip'],
  ['JP', ['大阪500え1111'], { brandId: 10 }, 'required_items_tip'],
])('%s doesn’t continue with %j and %j', async (market, plate, chosen, text) => {
  await open(market, chosen);
  enter(...plate);
  await next();
  expect(shows(t(text))).toBe(true);
  expect(onDone).not.toHaveBeenCalled();
});
