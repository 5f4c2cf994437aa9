/*
 * Exercises the message centre and its two lists: paging, searching, opening messages, unread
 * marks and arrival by push notification. The tests compare what is on screen with the requests
 * recorded by `sent`, whose queries and number show when a list loads, reloads or leaves the
 * server alone. The system browser is mocked, so that opened addresses can be read back.
 */
import { fireEvent } from '@testing-library/react-native';
import { FlatList } from 'react-native';

import { endAllFlows } from '@/flow/onDevice';
import { openWithSystem } from '@/platform/browser';
import { goTo } from '@/services/navigation';
import {
  actAndSettle,
  answering,
  enter,
  goBack,
  leave,
  openPages,
  openScreen,
  press,
  refusing,
  screen,
  shows,
  topRoute,
} from '@/testing';

jest.mock('@/platform/browser', () => ({ openWithSystem: jest.fn(async () => undefined) }));
// Otherwise an address opened in one case would still be the last call in the next, where
// 'nothing' is expected.
beforeEach(() => jest.mocked(openWithSystem).mockClear());

/**
 * Relies on the row's accessible name, in which 'Unread' follows the title.
 */
const unread = (title: string) =>
  screen.queryByRole('button', { name: new RegExp(`^${title}, Unread`) }) !== null;
const tab = () => screen.getByRole('tab', { selected: true }).props.accessibilityLabel as string;
/**
 * List 0 holds the notifications. List 1, the feedbacks, can be reached once their tab has been
 * opened.
 */
const toTheEnd = (list: number) =>
  actAndSettle(() => fireEvent(screen.UNSAFE_getAllByType(FlatList)[list], 'endReached'));

async function search(key: string) {
  enter('Enter the key word', key);
  await press('Search');
}

test.each([
  ['retailer', '21', '1'],
  ['customer', '41', '2'],
  ['employee', '31', '3'],
] as const)('both lists load the %s’s own messages, page by page', async (as, receiverId, type) => {
  const { sent } = await openScreen('MailList', { as });
  await toTheEnd(0);
  expect(unread('Maintenance on Sunday')).toBe(true);
  // The feedbacks aren't loaded before their tab is opened.
  expect(sent('message/feedbacks')).toEqual([]);
  await press('Feedbacks', 'tab');
  await toTheEnd(1);
  // Reaching the end a second time must not ask for a page 2, as the loop below checks.
  await toTheEnd(1);
  for (const list of ['notifications', 'feedbacks']) {
    expect(sent(`message/${list}`).map(({ query }) => query)).toEqual(
      ['0', '1'].map((page) => ({ receiverId, type, key: '', page, size: '20' })),
    );
  }
});

const url = 'https://example.com/news';

// Each row gives the message's own fields, then what a tap opens in either list. An address opens
// in the browser only from the notifications, only if `details` is the number 30000 and not the
// text '30000', and not for a `javascript:` address.
test.each([
  [{}, 'MailDetails', 'MailDetails'],
  [{ templateType: '0' }, 'MailFeedback', 'MailFeedback'],
  [{ templateType: '1' }, 'CouponDetail', 'CouponDetail'],
  [{ templateType: 2 }, 'CaseFeedbackDetails', 'CaseFeedbackDetails'],
  [{ templateType: 5, notification: {} }, 'MailDetails', 'MailDetails'],
  [{ notification: { details: null } }, 'nothing', 'MailDetails'],
  [{ notification: { details: 30000, detailsConfig: { url } } }, url, 'MailDetails'],
  [{ notification: { details: '30000', detailsConfig: { url } } }, 'MailDetails', 'MailDetails'],
  [
    { notification: { details: 30000, detailsConfig: { url: 'javascript:go()' } } },
    'nothing',
    'MailDetails',
  ],
])('%j opens %s as a notification, %s as a feedback', async (own, ...expected) => {
  const row = { id: 9, title: 'News', ...own };
  const { sent } = await openScreen('MailList', {
    as: 'customer',
    faults: [answering('notifications', { result: [row] }), answering('feedbacks', [row])],
  });
  const opened = async () => {
    await press(/^News/);
    const name = topRoute()?.name;
    // Still being on the list means that no screen was opened, so the result is the address given
    // to the browser, if there was one.
    if (name === 'MailList') return jest.mocked(openWithSystem).mock.lastCall?.[0] ?? 'nothing';
    await goBack();
    return name;
  };
  const first = await opened();
  await press('Feedbacks', 'tab');
  expect([first, await opened()]).toEqual(expected);
  // Both taps are reported as read, even where nothing was opened.
  expect(sent('read-status').map(({ query }) => query.messageId)).toEqual(['9', '9']);
});

test('a card shows the texts of its list config instead of the message’s own', async () => {
  const notification = { list: 300, listConfig: { title: 'On the card', images: [] } };
  const result = [{ id: 1, title: 'Inside', content: 'Hidden', notification }];
  await openScreen('NotificationTab', {
    as: 'customer',
    faults: [answering('notifications', { result })],
  });
  expect(['On the card', 'Inside', 'Hidden'].map(shows)).toEqual([true, false, false]);
});

test('the unread mark is removed once the service confirms, without reloading the list', async () => {
  const { sent, fail, hold } = await openScreen('MailList', { as: 'retailer' });
  await press('Feedbacks', 'tab');
  // The first report is refused, so the row must stay unread.
  fail(refusing('read-status', 1, 'No.', 1));
  await press(/^Feedback 21/);
  await goBack();
  expect(unread('Feedback 21')).toBe(true);

  // A page request that is still pending must not bring the unread mark back.
  const nextPage = hold('feedbacks');
  await toTheEnd(1);
  await press(/^Feedback 21/);
  await goBack();
  await nextPage();
  expect(unread('Feedback 21')).toBe(false);
  // Coming back twice fetched no feedback page again; page 1 is the one held above. The
  // notifications were loaded on opening and on both returns, which makes three.
  expect(sent('feedbacks').map(({ query }) => query.page)).toEqual(['0', '1']);
  expect(sent('notifications')).toHaveLength(3);
});

test('the notifications keep their place when the user comes back', async () => {
  const scroll = jest.spyOn(FlatList.prototype, 'scrollToOffset');
  const { sent } = await openScreen('MailList', { as: 'retailer', also: ['Settings'] });
  await actAndSettle(() => goTo('Settings'));
  await goBack();
  // Loaded on opening and again on return, yet without a jump to the top.
  expect(sent('notifications')).toHaveLength(2);
  expect(scroll).not.toHaveBeenCalled();
});

test('later pages use the same search key, and only the feedback key survives going home', async () => {
  const { sent } = await openScreen('MailList', { as: 'retailer' });
  await search('news');
  // This text is typed but never searched for, so page 1 must still use 'news'.
  enter('Enter the key word', 'typed only');
  await leave('Enter the key word');
  await toTheEnd(0);
  expect(sent('notifications').at(-1)?.query).toMatchObject({ key: 'news', page: '1' });
  await press('Feedbacks', 'tab');
  // The '&' shows that the key reaches the service whole and isn't cut as a separator.
  await search('a&b');
  expect(shows('Feedback 21')).toBe(false);

  await goBack();
  endAllFlows();
  await actAndSettle(() => goTo('MailList'));
  expect(sent('notifications').at(-1)?.query.key).toBe('');
  expect(sent('feedbacks').at(-1)?.query.key).toBe('a&b');
});

test('a push notification switches the tab and reloads, and Back goes to the home screen', async () => {
  const { sent } = await openScreen('MailList', {
    as: 'retailer',
    params: { tab: '7' },
    below: ['Navigation', 'Settings'],
  });
  // There is no tab 7, and the last one is selected instead.
  expect(tab()).toBe('Feedbacks');
  await press('Notifications', 'tab');
  expect(sent('message/')).toHaveLength(2);

  // The param has the same value as before, but it is a new navigation, so the tab switches again
  // and both lists reload: 2 + 2 requests.
  await actAndSettle(() => goTo('MailList', { tab: '7' }));
  expect(tab()).toBe('Feedbacks');
  expect(sent('message/')).toHaveLength(4);
  await press('Back');
  // Back also drops 'Settings', which lay between the list and the home screen.
  expect(openPages()).toEqual(['Navigation']);
});
