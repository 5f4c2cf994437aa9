import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { fireEvent, render, screen } from '@testing-library/react-native';

import { images, type ImageName } from '@/components/images';
import { type WarrantyPlan } from '@/contract/registration';
import { t, type TextKey } from '@/i18n';
import { type Market, setBuild } from '@/services/markets';
import { queries } from '@/services/queries';
import { type RouteParams } from '@/services/routes';

import RegisterSuccess, { type SuccessForm } from './RegisterSuccess';

const Stack = createNativeStackNavigator<RouteParams>();

/** What the service says; it refuses where there is nothing. */
interface Answers {
  plans?: WarrantyPlan[];
  review?: boolean;
}

let asked: string[];

function open(form: SuccessForm, answers: Answers, programType?: 'partial') {
  asked = [];
  globalThis.fetch = async (address) => {
    const kind = String(address).includes('/tw/') ? 'review' : 'plans';
    asked.push(kind);
    const data = answers[kind];
    const success = data !== undefined;
    return Response.json({ success, code: success ? 0 : 5, data, message: 'Refused.' });
  };
  const params = { registrationId: 5, acquireProgramType: programType };
  render(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="RegisterSuccess" initialParams={params}>
          {() => <RegisterSuccess {...form} route={{ params }} />}
        </Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
}

beforeEach(() => queries.setDefaultOptions({ queries: { retry: false, gcTime: 0 } }));
afterEach(() => queries.clear());

type Words = keyof typeof words;
const words = {
  success: 'register_tyre.registration_success.success',
  plans: 'register_tyre.registration_success.warrant_plan',
  partial: 'register_tyre.registration_success.partial_warranty_plan',
  none: 'register_tyre.registration_success.no_warranty',
  review: 'register_tyre.registration_success.validate_program',
  unknown: 'register_tyre.registration_success.get_service_fail',
  failure: 'common.error_messages.default',
} satisfies Record<string, TextKey>;

const hazard = { name: 'Road Hazard', expireDate: '2025-03-07T04:00:00.000Z' };
const kr: SuccessForm = { alwaysCongratulates: true };
const tw: SuccessForm = { reviewFirst: true };

const cases: [string, SuccessForm, Answers, Words[], ImageName][] = [
  ['plans', {}, { plans: [hazard] }, ['success', 'plans'], 'completeIcon'],
  ['no plan', {}, { plans: [] }, ['none'], 'completeIcon'],
  ['plans that could not be asked for', {}, {}, ['success', 'unknown'], 'completeIcon'],
  ['KR, plans', kr, { plans: [hazard] }, ['success', 'plans'], 'completeIcon'],
  ['KR, no plan', kr, { plans: [] }, ['success', 'none'], 'validateTyreIcon'],
  ['KR, plans that could not be asked for', kr, {}, ['success', 'failure'], 'completeIcon'],
  ['TW, in review', tw, { review: true, plans: [hazard] }, ['review'], 'validateTyreIcon'],
  ['TW, plans', tw, { review: false, plans: [hazard] }, ['success', 'plans'], 'completeIcon'],
  ['TW, review unknown', tw, { plans: [hazard] }, ['success', 'unknown'], 'completeIcon'],
];

test.each(cases)('a registration with %s', async (_, form, answers, expected, picture) => {
  open(form, answers);
  await screen.findByText(t(words[expected[0]]));
  const shown = (Object.keys(words) as Words[]).filter((name) =>
    screen.queryByText(t(words[name])),
  );
  // In English the partial text is that of the plans.
  expect(shown.filter((name) => name !== 'partial')).toEqual(expected);
  expect(JSON.stringify(screen.toJSON())).toContain(JSON.stringify(images[picture]));
  expect(asked.includes('plans')).toBe(!form.reviewFirst || answers.review === false);
});

test('each plan says until when it holds, and what is only partly covered is said', async () => {
  open({}, { plans: [hazard, { name: 'road hazard', expireDate: '' }] }, 'partial');
  expect(await screen.findByText('Valid until: 2025/03/07')).toBeOnTheScreen();
  expect(screen.getByText(t(words.partial))).toBeOnTheScreen();
  const drawn = JSON.stringify(screen.toJSON());
  expect(drawn.split(JSON.stringify(images.roadHazardIcon))).toHaveLength(2);
  expect(drawn.split(JSON.stringify(images.staticFactionIcon))).toHaveLength(2);
});

test('the extended warranty is hidden from customers in JP only', async () => {
  const plans = [{ name: 'Extended', type: 'EW', expireDate: '' }];
  const shownTo = async (country: Market, form: SuccessForm) => {
    setBuild({ country });
    open(form, { plans });
    await screen.findByText(t(words.plans));
    const shown = screen.queryByText('Extended') !== null;
    screen.unmount();
    queries.clear();
    return shown;
  };
  expect(await shownTo('JP', { customer: true })).toBe(false);
  expect(await shownTo('JP', {})).toBe(true);
  expect(await shownTo('AU', { customer: true })).toBe(true);
});

test('plans that could not be asked for are asked for again', async () => {
  const answers: Answers = {};
  open({}, answers);
  await screen.findByText(t(words.unknown));
  answers.plans = [hazard];
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  expect(await screen.findByText('Road Hazard')).toBeOnTheScreen();
});
