/*
 * Checks which errors a user meets in each market, and in which order. The main helper starts from
 * a faulty tyre and a service that objects to everything, then repeatedly asks `firstTyreError`
 * for an error and applies the fix for its rule until none is left. The errors' texts are turned
 * into short names, so a market's order reads as one line. The remaining tests call
 * `firstTyreError` directly, for tyres identified by DOT code, for failing requests and for the
 * default settings.
 */
import { markets } from '@/contract/build';
import { t } from '@/i18n';
import { answering, refusing, type Service, startService, unreachable } from '@/testing/service';

import { customerWizards } from '../customer/markets';
import { retailerWizards } from '../retailer/markets';
import { type RegistrationSettings } from '../useRegistrationSettings';
import { type Tyre, type TyreEntry, type TyreRule } from './types';
import { firstTyreError, type RuleContext, type TyreError } from './tyreRules';
import { emptyWheels } from './wheels';

let service: Service;
// The language is fixed because the tests recognise errors by their text.
beforeEach(async () => {
  service = await startService({ as: 'retailer', language: 'en' });
});

const blank = emptyWheels()[1].data;
/**
 * Another tyre already has this serial number. It has 10 characters, so it passes the length rules
 * and then fails `notTwice`.
 */
const taken = '1111111111';

/** Settings with every check turned on. */
const strict: RegistrationSettings = {
  serial_nubmer_image: true,
  serial_nubmer_image_required: true,
  serial_number_required: true,
  check_barcode_in_db: true,
  check_program: true,
  year_of_dotweek: 2018,
  dotweek_limitation: '0120',
};

/**
 * `complete` needs all three parts as well as a pattern.
 */
const size = { section: '205', aspect: '55', rim: '16' };

/** For each rule, the smallest change that fixes its error and reveals the next one. */
const fixes: Record<TyreRule, Partial<Tyre> | (() => void)> = {
  complete: { pattern: 'FORBIDDEN', ...size },
  serialPhoto: { serialNumberImage: 'https://photo' },
  notBlacklisted: { pattern: 'TOURER' },
  dotGiven: { dot: 'XYZ1234' },
  weekGiven: { dotWeek: '0317' },
  weekGivenWithDot: { dotWeek: '0317' },
  weekValid: { dotWeek: '0319' },
  dotWeekInOrder: { dotWeek: '0319' },
  serialGiven: { serialNumber: '123' },
  serialLength: { serialNumber: taken },
  serialFull: { serialNumber: taken },
  serialFullWhereRequired: { serialNumber: taken },
  serialFullUnlessDot: { serialNumber: taken },
  notTwice: { serialNumber: '2222222222' },
  // This fault lies in the service's answer and not in the tyre, so the fix is a function.
  notRegistered: () => service.fail(answering('is-product-registered', false)),
  // Any product will do, even an empty one, since `known` only objects to null.
  known: () => service.fail(answering('product/info', {})),
  programme: {},
  extendedWarranty: { dotWeek: '0121' },
};

/**
 * Several rules share a text: a missing photo, DOT code, week or serial number all count as
 * `missing`, which is why that name can appear repeatedly in one market.
 */
const messages = {
  size: t('psar_required_tip'),
  blacklist: t('selected_pattern_in_blacklist_tip'),
  missing: t('required_items_tip'),
  length: t('barcode_validation'),
  week: t('consumer_register_tyre.format_dotweek'),
  twice: t('consumer_register_tyre.add_same_tip'),
  registered: t('consumer_register_tyre.tyre_has_register'),
  unknown: t('consumer_register_tyre.tyre_not_exist'),
  programme: t('common.error_messages.5013'),
  warranty: t('common.tips.no_ew_program_tip'),
};

/**
 * Returns the short names of the errors in the order in which the user would meet them.
 */
async function errorsOf(rules: TyreRule[], entry: TyreEntry, start: Partial<Tyre>) {
  service.fail(answering('is-product-registered', true));
  service.fail(answering('product/info', null));
  // The programme is refused once, so `programme` needs no real fix. In India the warranty error
  // comes twice: first the week 0319 is before the limit 0120 and no request is sent, then 0121
  // passes the limit and meets this refusal.
  service.fail(refusing('program/check', 5013, 'No warranty.', 1));
  const context: RuleContext = {
    tyre: { ...blank, ...start },
    others: [{ ...blank, serialNumber: taken }],
    entry,
    settings: strict,
    blacklist: ['FORBIDDEN'],
  };
  const reported: string[] = [];
  let error: TyreError | undefined;
  // The limit of 20 ends the loop if a fix doesn't remove its error, so the test fails instead of
  // hanging.
  while ((error = await firstTyreError(rules, context)) && reported.length < 20) {
    reported.push(error.message);
    const fix = fixes[error.rule];
    // A function changes what the service answers, an object changes the tyre. Earlier fixes stay
    // in place, so each error is reported on a tyre that has passed the rules before it.
    if (typeof fix === 'function') fix();
    else context.tyre = { ...context.tyre, ...fix };
  }
  // A text that isn't in `messages` becomes undefined, which `join` turns into an empty gap in the
  // result.
  return reported.map(
    (message) => Object.entries(messages).find(([, text]) => text === message)?.[0],
  );
}

const wizards = { retailer: retailerWizards, customer: customerWizards };

// prettier-ignore
test.each([
  ['retailer', 'AU', 'size missing blacklist missing missing length week twice registered unknown programme'],
  ['retailer', 'MY', 'size missing blacklist missing missing length week twice registered unknown programme'],
  ['retailer', 'TH', 'size blacklist missing missing missing length week twice registered unknown programme'],
  ['retailer', 'IN', 'size missing blacklist missing length twice week registered unknown warranty warranty'],
  ['retailer', 'TW', 'size missing blacklist missing length twice registered unknown programme'],
  ['retailer', 'KR', 'size blacklist length twice registered unknown programme'],
  ['retailer', 'JP', 'size blacklist programme'],
  ['customer', 'AU', 'size missing blacklist missing missing length week twice registered unknown programme'],
  ['customer', 'MY', 'size missing blacklist missing missing length week twice registered unknown programme'],
  ['customer', 'TH', 'size missing blacklist missing missing length week twice registered unknown programme'],
  ['customer', 'IN', 'size missing blacklist length missing week twice registered unknown warranty warranty'],
  ['customer', 'TW', 'size missing blacklist missing length twice registered unknown programme'],
  ['customer', 'KR', 'size missing blacklist length twice registered unknown programme'],
  ['customer', 'JP', 'size blacklist programme'],
] as const)('a %s in %s sees a tyre’s errors in the market’s order', async (who, market, faults) => {
  const { entry } = wizards[who][market].tyres;
  // With a DOT code but no week, `weekGivenWithDot` and `dotWeekInOrder` have something to object
  // to. Both accept a tyre that has neither.
  const start = entry.dot === 'none' ? {} : { dot: 'XYZ1234' };
  // For JP, the size fix sets the pattern FORBIDDEN, the next fix sets TOURER, and the programme
  // is refused once: `size blacklist programme`.
  expect((await errorsOf(entry.rules, entry, start)).join(' ')).toBe(faults);
});

test.each([
  ['retailer', 'MY', 'size week blacklist twice programme'],
  ['retailer', 'TH', 'size blacklist week twice programme'],
  ['retailer', 'TW', 'size blacklist twice programme'],
  ['customer', 'MY', 'size week blacklist twice programme'],
  ['customer', 'TH', 'size week blacklist twice programme'],
  ['customer', 'TW', 'size blacklist twice programme'],
] as const)(
  'a %s in %s: a tyre with an unknown serial number is checked by fewer rules',
  async (who, market, faults) => {
    const { entry } = wizards[who][market].tyres;
    // The serial number is already taken, so `twice` is reported without a length error before it.
    const start = { serialNumber: taken, dot: entry.dot === 'none' ? '' : 'XYZ1234' };
    expect((await errorsOf(entry.manual!.rules, entry, start)).join(' ')).toBe(faults);
  },
);

test.each([
  ['IN', '', undefined],
  ['IN', '123', undefined],
  ['TW', '', undefined],
  ['TW', '123', messages.length],
  ['KR', '', messages.length],
] as const)(
  'with tyres identified by DOT code, validates a customer’s tyre in %s with serial "%s"',
  async (market, serialNumber, expected) => {
    const { entry } = customerWizards[market].tyres;
    const tyre = {
      ...blank,
      ...size,
      pattern: 'TOURER',
      dot: 'XYZ1234',
      dotWeek: '0319',
      serialNumber,
    };
    // The other settings are left out and count as off, so no photo, database check or programme
    // can cause the error.
    const context = { tyre, others: [], entry, settings: { tyre_identify: 'dot' }, blacklist: [] };
    // An empty serial number fails only under `serialFull`, which ignores how tyres are
    // identified. `serialLength` accepts an empty one but not "123", and `serialFullUnlessDot`
    // accepts both.
    expect((await firstTyreError(entry.rules, context))?.message).toBe(expected);
  },
);

test('with tyres identified by DOT code, the serial number is optional but must be valid', async () => {
  // The other tyre has no serial number either, which must not count as entering the same one
  // twice.
  const byDot = (tyre: Partial<Tyre>, { entry } = retailerWizards.AU.tyres) =>
    firstTyreError(entry.rules, {
      tyre: { ...blank, ...size, pattern: 'TOURER', dot: 'XYZ1234', dotWeek: '0319', ...tyre },
      others: [{ ...blank }],
      entry,
      settings: { tyre_identify: 'dot', check_barcode_in_db: true },
      blacklist: [],
    });
  service.fail(answering('is-product-registered', false));
  // The service doesn't know the product, but `known` is skipped when tyres are identified by DOT
  // code.
  service.fail(answering('product/info', null));
  expect(await byDot({})).toBeUndefined();
  expect(await byDot({}, retailerWizards.MY.tyres)).toBeUndefined();
  const checked = service.sent('is-product-registered').map(({ query }) => query.productId);
  // AU has no manual form and sends "null" for the empty serial number, while MY has one and sends
  // an empty string.
  expect(checked).toEqual(['null', '']);
  expect((await byDot({ serialNumber: '123456789' }))?.message).toBe(messages.length);
});

test('a network error is ignored by the product check, but not by the programme check', async () => {
  const { entry } = retailerWizards.AU.tyres;
  const context: RuleContext = {
    tyre: { ...blank, ...size, pattern: 'TOURER', serialNumber: '2222222222' },
    others: [],
    entry,
    settings: { check_barcode_in_db: true },
    blacklist: [],
  };
  service.fail(answering('is-product-registered', false));
  service.fail(unreachable('product/info'));
  service.fail(unreachable('program/check'));
  // The programme check is still off here, so its unreachable request isn't sent.
  expect(await firstTyreError(entry.rules, context)).toBeUndefined();
  // This replaces the settings, which turns the product check off and leaves the programme request
  // as the one that fails.
  context.settings = { check_program: true };
  await expect(firstTyreError(entry.rules, context)).rejects.toMatchObject({ kind: 'network' });
});

test.each(markets)(
  '%s: no year has a week 54, even while the settings are missing',
  async (market) => {
    for (const { tyres, defaults } of [retailerWizards[market], customerWizards[market]]) {
      // The market's defaults stand in for settings that haven't been loaded.
      const settings = { ...defaults.registration, ...defaults.product };
      // The first two digits are the week and the last two the year. Only `weekValid` runs, so the
      // tyre's other empty fields don't matter.
      const tyre = { ...blank, dotWeek: '5423' };
      const context = { tyre, others: [], entry: tyres.entry, settings, blacklist: [] };
      expect((await firstTyreError(['weekValid'], context))?.message).toBe(messages.week);
    }
  },
);
