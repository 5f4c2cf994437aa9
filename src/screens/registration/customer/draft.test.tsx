/*
 * Tests that a customer's draft brings back what was entered and ends up in the registration sent.
 * The tests fill in the wizard through `owner`, save and resume, then compare the drafts and
 * registrations that were sent. Some change the vehicle on file or make a request fail between
 * saving and resuming. Others feed in a hand-written draft, to cover data that the wizard wouldn't
 * save itself.
 */
import { customerVehicles, deleteVehicle, saveVehicle } from '@/api/vehicles';
import { type Market, markets } from '@/contract/build';
import { openCustomerWizard } from '@/flow/openRegistration';
import { userId } from '@/services/session';
import {
  actAndSettle,
  answering,
  enter,
  field,
  press,
  shows,
  topRoute,
  unreachable,
} from '@/testing';

import { confirm, next, openWizard, plates, showsText } from './testOwner';

/**
 * The fields of a draft's first item that depend on the market, on top of the four that the test
 * below expects everywhere. They are separated by blanks. The `Record` type demands an entry for
 * each market.
 */
const ofFirstItem: Record<Market, string> = {
  AU: 'milageNumber photo localFile',
  IN: 'milageNumber photo localFile selectedPlateNumber',
  JP: '',
  KR: 'milageNumber photo localFile mileageImage',
  MY: 'milageNumber',
  TH: 'milageNumber plateHead plateEnd',
  TW: '',
};

test.each(markets)(
  '%s: one draft is saved and resumed at every step, and deleted after submitting',
  async (market) => {
    const owner = await openWizard(market);
    await owner.enterTyres();
    await owner.leaveAndResume();
    expect(shows(plates[market])).toBe(true);
    await next();
    await owner.enterPurchase();
    await owner.leaveAndResume();
    expect(field('Remark')).toHaveDisplayValue('Spare in the boot');
    await next();
    await owner.scanRetailer();
    await owner.leaveAndResume();

    const [{ id }] = await owner.savedDrafts();
    const drafts = owner.drafts();
    // The first save has no id yet. The later two carry the id of the one saved draft, so they
    // update it instead of adding another. The second number is the step that was open: 0, 1, then
    // 2.
    expect(drafts.map((draft) => [draft.id, draft.currentStep])).toEqual([
      [null, 0],
      [id, 1],
      [id, 2],
    ]);
    // The items follow the order of the steps, and each holds its data as a JSON string. The
    // purchase in the middle is skipped here.
    const [first, , last] = drafts[2].tyreRegistrationDraftItems.map(({ data }) =>
      JSON.parse(data),
    );
    // Both lists are sorted, because the order of the keys doesn't matter.
    expect(Object.keys(first).sort()).toEqual(
      `plateNumber allData vehicleBasicInfo tyreData ${ofFirstItem[market]}`
        .trim()
        .split(' ')
        .sort(),
    );
    // The draft keeps the dealer code 200003, while the registration below carries the retailer's
    // id, 503.
    expect(last).toEqual({ retailerId: '200003' });

    await confirm();
    expect(topRoute()?.name).toMatch(/Success$/);
    // The items sent must equal those saved with the first step, though the wizard was left and
    // resumed twice after that.
    expect(owner.registrations()[0].body).toMatchObject({
      registrationItems: first.tyreData.data,
      proofOfPurchase: expect.stringMatching(/^http/),
      comments: 'Spare in the boot',
      retailerId: 503,
    });
    expect(await owner.savedDrafts()).toEqual([]);
  },
);

test('a draft saved after going back to the tyres keeps the purchase and retailer', async () => {
  const owner = await openWizard('TW');
  await owner.enterAll();
  // Going back twice leads from the retailer to the tyres, so the draft is saved with the first
  // step open.
  await press('Back');
  await press('Back');
  await owner.leaveAndResume();
  // Both later steps must pass without anything being entered again.
  await next();
  await next();
  await confirm();
  expect(owner.registrations()[0].body).toMatchObject({
    comments: 'Spare in the boot',
    retailerId: 503,
  });
});

test.each<Market>(['MY', 'AU'])(
  '%s: the vehicle of a draft may have been deleted and added again',
  async (market) => {
    const owner = await openWizard(market);
    await owner.enterAll();
    await press('Save as draft');
    await press('OK');
    // Blanks are removed before comparing, since a plate may be stored with them, as in `WXY
    // 1234`.
    const own = (await customerVehicles().load()).find(
      ({ plateNumber }) => plateNumber?.replace(/\s/g, '') === plates[market],
    )!;
    await deleteVehicle(own.id);
    // Dropping the old id makes the save add a new vehicle with the same plate.
    const { id: _, ...facts } = own;
    await saveVehicle({ ...facts, customerId: userId()!, imageUrl: '' });
    const [row] = await owner.savedDrafts();
    await actAndSettle(() => openCustomerWizard(row));
    await confirm();
    expect(topRoute()?.name).toMatch(/Success$/);
    const [{ body }] = owner.registrations();
    // The new id shows that the vehicle was found by its plate. The two tyres stay because
    // `takeVehicle` sees the same vehicle in it.
    expect(body.customerVehicleId).not.toBe(own.id);
    expect(body.registrationItems).toHaveLength(2);
  },
);

test('a lost response to the first save leaves one draft, which is deleted after submitting', async () => {
  const owner = await openWizard('JP');
  await owner.enterAll();
  // The draft is saved but its id doesn't reach the wizard, so the next save can't simply refer to
  // it.
  owner.fail({ path: 'save/draft', lose: 'reply' });
  await press('Save as draft');
  await press('OK');
  await press('Save as draft');
  await press('Cancel');
  expect(await owner.savedDrafts()).toHaveLength(1);
  await confirm();
  expect(await owner.savedDrafts()).toEqual([]);
});

test('a draft that fails to load shows no empty step and can be retried', async () => {
  const owner = await openWizard('AU');
  await owner.chooseVehicle();
  // Zero is a real mileage and must come back as `0`, not as a blank field.
  enter('Mileage', '0');
  owner.fail(unreachable('draft/info', 1));
  await owner.leaveAndResume();
  // No Continue button means that the opening page is shown instead of a step without its data.
  expect(shows('Continue')).toBe(false);
  await press('Try again');
  expect(field('Mileage')).toHaveDisplayValue('0');
});

test('an old draft: a damaged item is skipped, the vehicle is found by plate, a hidden invitation code isn’t sent', async () => {
  const tyre = {
    serialNumber: '1000000001',
    dot: null,
    pattern: 'TOURO GT',
    section: 205,
    aspect: 55,
    rim: 16,
  };
  // Has the fields of the tyres step but no saved vehicle, so the plate is all there is to find it
  // by.
  const first = {
    plateNumber: 'WXY 1234',
    milageNumber: '900',
    allData: { 1: { hasRegis: true, data: tyre } },
  };
  const purchase = { purchaseDate: new Date(), proof: 'https://photo', inviteCode: 'CROWD88' };
  // The step is a string in the first item and a number in the others; both forms must be read.
  // The last item is cut off and can't be parsed.
  const tyreRegistrationDraftItems = [
    { step: '0', data: JSON.stringify({ ...first, vehicleBasicInfo: null }) },
    { step: 1, data: JSON.stringify(purchase) },
    { step: 2, data: '{"retail' },
  ];
  const owner = await openWizard('MY', {
    faults: [
      answering('draft/info', { tyreRegistrationDraftItems }),
      answering('input/show', false),
    ],
  });
  // Leaves the wizard that `openWizard` opened, so that the draft gets one of its own.
  await press('Back');
  // Step 9 is beyond the last step, yet the retailer page with its confirm button must open.
  await actAndSettle(() => openCustomerWizard({ id: 7, currentStep: 9 }));
  await confirm();
  // The damaged item costs just the retailer, which has to be chosen again. The tyres and purchase
  // from the other items are still sent below.
  expect(showsText('consumer_register_tyre.select_retailer_tip')).toBe(true);
  await owner.scanRetailer();
  await confirm();
  expect(owner.registrations()[0].body).toMatchObject({
    customerVehicleId: 801,
    mileage: '900',
    proofOfPurchase: 'https://photo',
    inviteCode: '',
  });
  expect(topRoute()?.name).toBe('ConsumerRegisterSuccess');
});
