/*
 * Plays through the truck tyre wizard as a retailer would, from the customer's verification code
 * to the success page, and then inspects the requests that reached the test service. The two
 * helpers build on each other and stop at a later step each time, so a test begins where its
 * subject does. Look-ups and registrations can be held back or refused, which lets a test act
 * while a request is still pending.
 */
import { type RegisterTruckTyres } from '@/contract/registration';
import { type RegistrationValidation } from '@/contract/settings';
import { t } from '@/i18n';
import { goTo } from '@/services/navigation';
import { hidePrompt } from '@/services/prompt';
import { getStoreData } from '@/services/storage';
import {
  actAndSettle,
  chooseToday,
  enter,
  field,
  goBack,
  leave,
  openPages,
  openScreen,
  press,
  pressTwice,
  refusing,
  shows,
  tickAll,
  topRoute,
} from '@/testing';

const phone = '9000000077';
const next = () => press('Continue');
const tyre = (place: number) => `Serial Number Tyre ${place}`;

/** Opens the wizard and passes its first step. */
async function openAtTyres(rules: RegistrationValidation = {}) {
  const app = await openScreen('INRegisterTT', {
    as: 'retailer',
    language: 'en',
    settings: { registration_validation: rules },
  });
  enter('Name', 'Asha');
  enter('Mobile', phone);
  tickAll();
  await press('Send');
  // `lastCode` reads the code that was sent to this phone, so Send has to be pressed first.
  enter(t('verification_code_tip'), app.lastCode(phone));
  await next();
  const registrations = () => app.sent<RegisterTruckTyres>('tt/register').map(({ body }) => body);
  return { ...app, registrations };
}

/**
 * Enters one tyre and today's date but no invoice number or photo, so Continue doesn't register
 * until the test has supplied what the rules ask for.
 */
async function openAtPurchase(rules?: RegistrationValidation) {
  const app = await openAtTyres(rules);
  enter('Number of Tyres', '1');
  enter(tyre(1), '1000000001');
  await next();
  await chooseToday(/Date of Purchase/);
  return app;
}

test('each tyre is sent with the serial number currently in its field', async () => {
  const { registrations, hold } = await openAtTyres();
  await next();
  expect(shows('Please complete the required items!')).toBe(true);

  enter('Number of Tyres', '4');
  enter(tyre(1), '1000000001');
  await leave(tyre(1));
  expect(shows('TOURO GT  205/55R16')).toBe(true);
  enter(tyre(2), '9000000002');
  enter(tyre(3), '3000000003');
  enter(tyre(4), '4000000004');
  // Change the first number without blurring the field, so that it isn't looked up yet.
  enter(tyre(1), '2000000001');
  // Tyre 2 now has the number of tyre 3, which must stop the wizard before anything is registered.
  enter(tyre(2), '3000000003');
  await next();
  expect(shows("you can't add same tyre.")).toBe(true);

  enter(tyre(2), '1000000002');
  // Reducing the count from 4 to 3 must drop '4000000004' from the request, although it was
  // entered.
  enter('Number of Tyres', '3');
  // On a phone the keyboard stays open during the look-up.
  const release = hold('product/info');
  await next();
  // Typed while the look-up is pending: '3000000004' has to be sent, not the '3000000003' for
  // which the look-up began.
  enter(tyre(3), '3000000004');
  await release();
  await next();
  await chooseToday(/Date of Purchase/);
  enter('Invoice Number', 'INV-7');
  await next();
  expect(topRoute()?.name).toBe('RegisterSuccess');

  const serials = ['2000000001', '1000000002', '3000000004'];
  expect(registrations()).toHaveLength(1);
  const [sent] = registrations();
  expect(sent.registrationItems.map(({ serialNumber }) => serialNumber)).toEqual(serials);
  // The product ids equal the serial numbers here, so an id left over from the first look-up of
  // '1000000001' would show up as a mismatch.
  expect(sent.registrationItems.map(({ productId }) => productId)).toEqual(serials);
  expect(sent.registrationItems[1]).toMatchObject({
    productPattern: 'TOURO GT',
    productSection: '205',
    internalProductId: 7001,
    ttsProgramTos: [expect.objectContaining({ name: 'Truck Tyre Service' })],
  });
  expect(sent).toMatchObject({ customerName: 'Asha', phone, invoiceNumber: 'INV-7' });
  expect(await getStoreData('registerStepThree')).toBeNull();
});

test('a tyre that the service doesn’t know is registered with its serial number, after a warning', async () => {
  const { registrations } = await openAtTyres();
  enter('Number of Tyres', '1');
  enter(tyre(1), '9000000001');
  await next();
  expect(shows("Serial Number doesn't exist, please double check!")).toBe(true);
  // Once the warning is hidden, the date can be chosen without another Continue, so the unknown
  // tyre doesn't hold the retailer on the tyres step.
  await actAndSettle(hidePrompt);
  await chooseToday(/Date of Purchase/);
  enter('Invoice Number', 'INV-7');
  await next();
  expect(topRoute()?.name).toBe('RegisterSuccess');
  // The serial number stands in for the missing product id, and `toEqual` rules out pattern,
  // section or other product fields with a value.
  expect(registrations()[0].registrationItems).toEqual([
    { serialNumber: '9000000001', productId: '9000000001' },
  ]);
});

test('pressing twice registers once, and a rejection keeps the entries for a retry', async () => {
  const { fail, registrations } = await openAtPurchase();
  enter('Invoice Number', 'INV-7');
  fail(refusing('tt/register', 5, 'Not today.', 1));
  await pressTwice('Continue');
  expect(shows('Not today.')).toBe(true);
  expect(registrations()).toHaveLength(1);

  // The steps are unmounted on the way back and forward, so both values must come from the
  // wizard's records and not from a field's own state.
  await press('Back');
  expect(field(tyre(1))).toHaveDisplayValue('1000000001');
  await next();
  expect(field('Invoice Number')).toHaveDisplayValue('INV-7');
  await next();
  expect(topRoute()?.name).toBe('RegisterSuccess');
  // One refused request and one accepted retry; the double press added none.
  expect(registrations()).toHaveLength(2);
});

test('the wizard closes even if a notification is opened while the tyres are being sent', async () => {
  const { hold } = await openAtPurchase();
  enter('Invoice Number', 'INV-7');
  const release = hold('tt/register');
  await next();
  // Puts another page on top of the wizard, so that the response arrives while the wizard isn't
  // the top route. The success page must still take the wizard's place in the stack.
  await actAndSettle(() => goTo('MailList', {}));
  await release();
  await goBack();
  expect(openPages()).toEqual(['Navigation', 'RegisterSuccess']);
});

test('a photographed invoice is sent as a URL, with the purchase date', async () => {
  const { registrations } = await openAtPurchase({ invoice_number_required: false });
  // Even with an optional invoice number, having neither a number nor a photo is refused.
  await next();
  expect(shows('Please complete the required items!')).toBe(true);
  await press(/Take a photo/);
  await next();
  expect(topRoute()?.name).toBe('RegisterSuccess');
  // The 'sv' locale writes a local date as year-month-day, for example 2024-03-05, which is the
  // format of the request.
  expect(registrations()[0]).toMatchObject({
    proofOfPurchase: expect.stringMatching(/^http:\/\/in\.localhost\/files\//),
    purchaseDate: new Date().toLocaleDateString('sv'),
    invoiceNumber: '',
  });
});
