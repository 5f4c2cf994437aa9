import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type ReactElement } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { OverlayHost } from '@/components/Overlay';
import { PromptBox } from '@/components/PromptBox';
import { type ParticipationRecord } from '@/contract/rewards';
import { showAddress } from '@/platform/browser';
import { usePrompt } from '@/services/prompt';
import { queries } from '@/services/queries';
import { setLogin } from '@/services/session';

import { refreshHome } from '../data';
import { HomePopups } from './HomePopups';
import { INHomePopups } from './INHomePopups';

const mockNavigate = jest.fn();
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ navigate: mockNavigate }),
}));
jest.mock('@/platform/browser', () => ({ showAddress: jest.fn(async () => undefined) }));

/** What the service answers, by the beginning of the path below the account; a function is called. */
let answers: Record<string, unknown>;
let sent: { path: string; body?: Record<string, unknown> }[];

const noNetwork = () => Promise.reject(new Error('no network'));
const refusal = { code: 1, success: false, data: null, message: 'No' };
const settings = (campaign: number[]) => ({ settings: JSON.stringify({ campaign }) });

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  queries.clear();
  sent = [];
  answers = { 'setting/': settings([601, 602]) };
  globalThis.fetch = jest.fn(async (url, init) => {
    const path = String(url).replace(/^.*\/account\/7\//, '');
    sent.push({ path, body: init?.body ? JSON.parse(String(init.body)) : undefined });
    const key = Object.keys(answers).find((start) => path.startsWith(start)) ?? '';
    const answer = answers[key];
    const data = await (typeof answer === 'function' ? answer() : answer);
    return Response.json(data === refusal ? data : { code: 0, success: true, data: data ?? null });
  });
  setLogin({
    role: 'CUSTOMER',
    token: 'secret',
    account: { id: 7 },
    customer: { id: 70, accountId: 7 },
  });
});
afterEach(() => jest.useRealTimers());

const requests = (start: string) => sent.filter(({ path }) => path.startsWith(start));
const wait = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }));
  await wait(0);
};

const Prompts = () => {
  const prompt = usePrompt();
  return prompt && <PromptBox prompt={prompt} />;
};
const page = (popups: ReactElement) => (
  <SafeAreaProvider
    initialMetrics={{
      frame: { x: 0, y: 0, width: 375, height: 812 },
      insets: { top: 0, bottom: 0, left: 0, right: 0 },
    }}
  >
    {popups}
    <OverlayHost />
    <Prompts />
  </SafeAreaProvider>
);
async function open(popups: ReactElement) {
  const drawn = render(page(popups));
  await wait(0);
  return drawn;
}

describe("a customer's rewards", () => {
  const card = (name: string): ParticipationRecord => ({ rewards: { name }, records: {} });
  const wheel = (status = 100): ParticipationRecord => ({
    rewards: { popupConfig: '{"popup":1001}' },
    records: { coupon: { id: 5, status } },
  });
  /** Listed once, as the service does. */
  const list = (...records: ParticipationRecord[]) => {
    answers['campaign/participate/records'] = () => records.splice(0);
  };
  const redeem = 'campaign/coupon/redeem/reward';
  const start = () => open(<HomePopups rewardRuns={1} />);

  it('come one after the other; what has nothing to show is passed over', async () => {
    const unknown = { rewards: { popupConfig: '{"popup":77}' }, records: {} };
    list(wheel(5), card('Cap'), unknown, {}, wheel(5), card('Mug'));
    await start();
    expect(requests('campaign/participate/records')[0].path).toMatch(
      /customerId=70&campaignId=601$/,
    );
    screen.getByText('Cap');
    await press('Close');
    await wait(999);
    expect(screen.queryByRole('button')).toBeNull();
    await wait(1);
    screen.getByText('Mug');
    await press('Close');
    await wait(60_000);
    // After the last the service is asked once more, and has nothing new.
    expect(requests('campaign/participate/records')).toHaveLength(2);
    expect(screen.queryByRole('button')).toBeNull();
  });

  it('stay as they are when the home is visited anew', async () => {
    list(card('Cap'), card('Mug'));
    const { rerender } = await start();
    rerender(page(<HomePopups rewardRuns={2} />));
    await wait(0);
    screen.getByText('Cap');
    expect(requests('campaign/participate/records')).toHaveLength(1);
  });

  it('a coupon turns the wheel once, and the prize follows', async () => {
    list(wheel(), card('Cap'));
    answers[redeem] = { popup: 2000, title: 'Congratulations', name: 'Mug' };
    await start();
    const spin = screen.getByRole('button', { name: 'Spin the wheel' });
    for (let tap = 0; tap < 3; tap += 1) fireEvent.press(spin);
    await wait(1999);
    expect(requests(redeem).map(({ body }) => body)).toEqual([
      { accountId: 7, couponId: 5, participatorType: 2, participatorId: 70 },
    ]);
    screen.getByRole('button', { name: 'Spin the wheel' });
    await wait(1);
    expect(screen.queryByRole('button')).toBeNull();
    await wait(2099);
    expect(screen.queryByText('Mug')).toBeNull();
    await wait(1);
    screen.getByText('Mug');
    await press('Close');
    await wait(1000);
    screen.getByText('Cap');
  });

  it('who closes the turning wheel still gets the prize, and the queue moves by one', async () => {
    list(wheel(), card('Cap'), card('Scarf'));
    answers[redeem] = () => new Promise((reply) => setTimeout(reply, 500, { name: 'Mug' }));
    await start();
    await press('Spin the wheel');
    await press('Close');
    expect(screen.queryByRole('button')).toBeNull();
    await wait(4600);
    screen.getByText('Mug');
    await press('Close');
    await wait(1000);
    screen.getByText('Cap');
  });

  it.each([
    ['a refusal', () => refusal, 0],
    ['no network', noNetwork, 0],
    ['no answer', () => new Promise(() => undefined), 10_000],
  ])('%s of the draw is told, and the queue moves by one', async (_, answer, after) => {
    list(wheel(), card('Cap'), card('Scarf'));
    answers[redeem] = answer;
    await start();
    await press('Spin the wheel');
    if (after) {
      await press('Close');
      await wait(after - 1);
      expect(screen.queryByRole('alertdialog')).toBeNull();
      await wait(1);
    }
    screen.getByText('Network error! Please try again later');
    await wait(2999);
    expect(screen.queryByText('Cap')).toBeNull();
    await wait(1);
    screen.getByText('Cap');
  });

  it('a form stays, with what was typed, until it has arrived', async () => {
    const config = {
      fields: [{ component: 'input', key: 'street', label: 'Street' }],
      buttons: [{ type: 'submit', label: 'Send' }],
    };
    list({
      rewards: { popupConfig: JSON.stringify({ popup: 4000, config }) },
      records: { coupon: { id: 5 } },
    });
    const save = 'campaign/participator/address/update';
    answers[save] = refusal;
    await start();
    fireEvent.changeText(screen.getByLabelText('Street'), 'Road 1');
    await press('Send');
    screen.getByText('Server error, please try again later!');
    answers[save] = null;
    await press('Send');
    expect(requests(save)[1].body).toEqual({
      accountId: 7,
      couponId: 5,
      customField: { street: 'Road 1' },
    });
    expect(screen.queryByLabelText('Street')).toBeNull();
  });
});

describe('IN: campaigns that the customer enters', () => {
  const enter = 'campaign/participate';
  /** One reply for each campaign in progress. */
  const replies = (...given: unknown[]) => {
    answers['setting/'] = settings(given.map((_, place) => 601 + place));
    answers[enter] = () => given.shift();
  };

  it('those that refuse him or show nothing are passed over', async () => {
    const prize = (type: number, name: string) => ({ campaigns: { type, name } });
    replies(refusal, prize(9, 'Scarf'), prize(2, 'Cap'), refusal, prize(2, 'Mug'));
    await open(<INHomePopups pass={1} />);
    screen.getByText('Cap');
    expect(requests(enter)).toHaveLength(3);
    await press('Close');
    screen.getByText('Mug');
  });

  it('the address is asked for in full, and sent as it was typed', async () => {
    const won = { campaigns: { type: 1, title: 'You have won' }, coupon: { id: 5 } };
    replies({ ...won, records: { coupon: { status: 3 } } });
    await open(<INHomePopups pass={1} />);
    const type = (label: string, text: string) =>
      fireEvent.changeText(screen.getByLabelText(`${label}`), text);
    type('Email', 'nobody');
    await press('Submit');
    screen.getByText('Please complete the required items!');
    ['Address 1', 'Address 2', 'Postal Code', 'City', 'State'].forEach((label) =>
      type(label, ' x'),
    );
    await press('Submit');
    screen.getByText('Email format is incorrect');
    type('Email', 'a@example.com');
    await press('Submit');
    expect(requests('campaign/participator')[0].body).toEqual({
      accountId: 7,
      couponId: 5,
      name: '',
      phone: '',
      email: 'a@example.com',
      address1: ' x',
      address2: ' x',
      postCode: ' x',
      city: ' x',
      state: ' x',
    });
    expect(screen.queryByText('You have won')).toBeNull();
  });

  it('a prize that is not sent has no form', async () => {
    replies({
      campaigns: { type: 1, title: 'Wait for the draw' },
      records: { coupon: { status: 0 } },
    });
    await open(<INHomePopups pass={1} />);
    screen.getByText('Wait for the draw');
    expect(screen.queryByRole('button', { name: 'Submit' })).toBeNull();
  });
});

describe('notices', () => {
  const text = (id: number, content: string, more = {}) => ({
    popup: 10100,
    popupConfig: { richText: { content, hasButton: true } },
    messageRecordId: id,
    ...more,
  });
  const check = 'adv/check/popup';
  const start = () => open(<HomePopups rewardRuns={0} />);

  it('one that was closed is gone at once and for good, with and without a network', async () => {
    answers[check] = [text(1, 'Odd', { popup: 30100 }), text(2, 'Rain'), text(3, 'Snow')];
    answers['adv/update'] = noNetwork;
    await start();
    expect(requests(check)[0].path).toMatch(/receiverId=70&type=2$/);
    screen.getByText('Rain');
    await press('Close');
    expect(screen.queryByText('Rain')).toBeNull();
    await act(refreshHome);
    await wait(0);
    expect(screen.queryByRole('button')).toBeNull();

    answers[check] = [text(3, 'Snow')];
    answers['adv/update'] = null;
    await act(refreshHome);
    await wait(0);
    screen.getByText('Snow');
    answers[check] = [];
    await press('Close');
    expect(requests('adv/update').at(-1)).toEqual({
      path: 'adv/update?messageRecordId=3',
      body: { accountId: 7, status: 0 },
    });
  });

  it('"Read More" opens the message, or an address of the web', async () => {
    const details = { details: 10100, detailsConfig: null, textContent: 'More of it' };
    answers[check] = [text(2, 'Rain', details)];
    await start();
    await press('Read More');
    expect(mockNavigate).toHaveBeenCalledWith('MailDetails', {
      mailDetail: {
        id: 2,
        textContent: 'More of it',
        notification: { details: 10100 },
      },
    });
    expect(requests('adv/update')[0].body).toEqual({ accountId: 7, status: 1 });
    screen.unmount();

    sent = [];
    answers[check] = [text(3, 'Snow', { details: 30000, detailsConfig: { url: 'https://a.b/' } })];
    await start();
    answers[check] = [];
    await press('Read More');
    expect(showAddress).toHaveBeenCalledWith('https://a.b/');
    expect(sent.map(({ path }) => path)).toEqual([
      `${check}?receiverId=70&type=2`,
      'message/read-status/update?messageId=3',
      `${check}?receiverId=70&type=2`,
    ]);
  });

  it.each([20100, 20200])('the answers to a form are sent, in the frame %s', async (popup) => {
    const interactive = {
      fields: [
        {
          component: 'input',
          key: 'day',
          label: 'Day',
          validations: [{ required: true, message: 'Which day?' }],
        },
      ],
      buttons: [{ type: 'submit', label: 'Send' }],
    };
    answers[check] = [{ popup, popupConfig: { interactive }, messageRecordId: 4 }];
    await start();
    await press('Send');
    screen.getByText('Which day?');
    fireEvent.changeText(screen.getByLabelText('Day'), 'Monday');
    answers['adv/update'] = refusal;
    await press('Send');
    screen.getByText('Submission failed');
    answers['adv/update'] = null;
    answers[check] = [];
    await press('Send');
    screen.getByText('Submission successful');
    expect(screen.queryByLabelText('Day')).toBeNull();
    expect(requests('adv/update')[1].body).toEqual({
      accountId: 7,
      status: 2,
      submitData: { day: 'Monday' },
    });
  });
});
