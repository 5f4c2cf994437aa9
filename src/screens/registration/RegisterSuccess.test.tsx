/*
 * Tests the success screen through its routes, with the plans and review requests either answered
 * or refused. The table covers the texts, the picture and whether the plans were requested at all.
 * The later tests cover the list of plans, retrying and the social links.
 */
import { images } from '@/components/images';
import { type WarrantyPlan } from '@/contract/registration';
import { t, type TextKey } from '@/i18n';
import { answering, openScreen, press, refusing, screen, shows, type Start } from '@/testing';

type Page = `${'' | 'KR' | 'TW' | 'Consumer'}RegisterSuccess`;

/** The service's responses. A request without an entry here is rejected. */
interface Responses {
  /**
   * Leaving an entry out differs from giving an empty or false one: `plans: []` is an answer
   * without plans, while a missing `plans` is a failed request.
   */
  plans?: WarrantyPlan[];
  review?: boolean;
}

const paths = { plans: 'customer/warrantly/plans', review: 'tw/warrantly/plans' };

/**
 * `start` is spread last, so `faults` or `params` in it would replace the ones built here instead
 * of adding to them.
 */
const open = (
  page: Page,
  responses: Responses,
  start: Start = {},
  acquireProgramType?: 'partial',
) =>
  openScreen(page, {
    as: 'retailer',
    language: 'en',
    params: { registrationId: 5, acquireProgramType },
    faults: (['plans', 'review'] as const).map((kind) =>
      kind in responses ? answering(paths[kind], responses[kind]) : refusing(paths[kind]),
    ),
    ...start,
  });

type TextName = keyof typeof textKeys;
/**
 * The order matters. The texts found on the screen are listed in this order and compared with the
 * expected names, so a row must write `success` before `plans`.
 */
const textKeys = {
  success: 'register_tyre.registration_success.success',
  plans: 'register_tyre.registration_success.warrant_plan',
  partial: 'register_tyre.registration_success.partial_warranty_plan',
  none: 'register_tyre.registration_success.no_warranty',
  review: 'register_tyre.registration_success.validate_program',
  unknown: 'register_tyre.registration_success.get_service_fail',
  failure: 'common.error_messages.default',
} satisfies Record<string, TextKey>;

/**
 * Months count from 0, so this is 7 March 2025 in local time, shown as 2025/03/07.
 */
const hazard = { name: 'Road Hazard', expireDate: new Date(2025, 2, 7).getTime() };
const [usual, kr, tw] = ['RegisterSuccess', 'KRRegisterSuccess', 'TWRegisterSuccess'] as const;

/**
 * The columns are the test's name, the page, the responses, the expected texts and the expected
 * picture.
 */
const cases: [string, Page, Responses, TextName[], keyof typeof images][] = [
  ['plans', usual, { plans: [hazard] }, ['success', 'plans'], 'completeIcon'],
  ['no plan', usual, { plans: [] }, ['none'], 'completeIcon'],
  ['plans that failed to load', usual, {}, ['success', 'unknown'], 'completeIcon'],
  ['KR, plans', kr, { plans: [hazard] }, ['success', 'plans'], 'completeIcon'],
  ['KR, no plan', kr, { plans: [] }, ['success', 'none'], 'validateTyreIcon'],
  ['KR, plans that failed to load', kr, {}, ['success', 'failure'], 'completeIcon'],
  ['TW, in review', tw, { review: true, plans: [hazard] }, ['review'], 'validateTyreIcon'],
  ['TW, plans', tw, { review: false, plans: [hazard] }, ['success', 'plans'], 'completeIcon'],
  ['TW, review unknown', tw, { plans: [hazard] }, ['success', 'unknown'], 'completeIcon'],
];

test.each(cases)('a registration with %s', async (_, page, responses, expected, picture) => {
  const { sent } = await open(page, responses);
  // Every known text is looked up, so an unexpected extra message fails the test just as a missing
  // one does.
  const shown = (Object.keys(textKeys) as TextName[]).filter((name) =>
    screen.queryByText(t(textKeys[name])),
  );
  // In English, the `partial` and `plans` texts are identical.
  expect(shown.filter((name) => name !== 'partial')).toEqual(expected);
  expect(JSON.stringify(screen.toJSON())).toContain(JSON.stringify(images[picture]));
  // In TW the plans may be requested only after the review check has answered `false`. If it
  // answers `true` or fails, no such request may be sent, even though an answer for the plans is
  // prepared.
  expect(sent(paths.plans).length > 0).toBe(page !== tw || responses.review === false);
});

test('each plan shows its expiry date, and partial coverage is mentioned', async () => {
  // The second name differs from the first only in its capitals, which is enough to give it the
  // general icon.
  await open(usual, { plans: [hazard, { name: 'road hazard', expireDate: '' }] }, {}, 'partial');
  expect(screen.getByText('Valid until: 2025/03/07')).toBeOnTheScreen();
  expect(screen.getByText(t(textKeys.partial))).toBeOnTheScreen();
  const rendered = JSON.stringify(screen.toJSON());
  // Splitting at a text that occurs once gives two pieces, so a length of 2 means that the icon is
  // shown exactly once.
  expect(rendered.split(JSON.stringify(images.roadHazardIcon))).toHaveLength(2);
  expect(rendered.split(JSON.stringify(images.staticFactionIcon))).toHaveLength(2);
});

test.each([
  ['JP', 'ConsumerRegisterSuccess', false],
  ['JP', usual, true],
  ['AU', 'ConsumerRegisterSuccess', true],
] as const)(
  'the extended warranty is hidden from customers in JP only: %s, %s',
  async (market, page, shown) => {
    await open(
      page,
      { plans: [hazard, { name: 'Extended', type: 'EW', expireDate: '' }] },
      { market },
    );
    // This plan must be visible in every row. It proves that the list has loaded, so that a
    // missing `Extended` means it was hidden.
    expect(shows('Road Hazard')).toBe(true);
    expect(shows('Extended')).toBe(shown);
  },
);

test('plans that failed to load can be retried', async () => {
  const { fail } = await open(usual, {});
  expect(shows(t(textKeys.unknown))).toBe(true);
  // Prepares a successful answer for the next plans request, which the press on the button then
  // sends.
  fail(answering(paths.plans, [hazard]));
  await press('Try again');
  expect(shows('Road Hazard')).toBe(true);
});

test('a customer in KR sees only the social links that the build has a URL for', async () => {
  await openScreen('KRConsumerRegisterSuccess', {
    as: 'customer',
    params: { registrationId: 5 },
    build: { facebookUrl: '' },
  });
  // Finding this link first shows that the links are rendered, so the absence of the other one has
  // to do with its URL.
  expect(screen.getByRole('button', { name: 'Instagram' })).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'Facebook' })).toBeNull();
});
