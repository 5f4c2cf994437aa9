/*
 * Checks which tapped links open a page and which are dropped. The platform's link module is
 * mocked, so `tap` takes the callback that `followLinks` registered and calls it with a URL.
 */
import { addTappedLinkListener } from '@/platform/links';
import { actAndSettle, goBack, openPages, openScreen, topRoute } from '@/testing';

import { followLinks } from './links';

jest.mock('@/platform/links', () => ({
  launchLink: async () => null,
  addTappedLinkListener: jest.fn(),
}));

function tap(url?: string) {
  followLinks();
  const [follow] = jest.mocked(addTappedLinkListener).mock.lastCall!;
  return actAndSettle(() => follow(url));
}

test('a tapped notification opens the message list once, on top of the current page', async () => {
  await openScreen('Settings', { as: 'customer' });
  await tap('rallo:///MailList?tab=0');
  await tap('rallo:///MailList?tab=1');
  expect(topRoute()).toMatchObject({ name: 'MailList', params: { tab: '1' } });
  await goBack();
  expect(openPages()).toEqual(['Navigation', 'Settings']);
});

test.each([undefined, 'rallo:///AccountCancellation', 'rallo:///Settings?then=/MailList'])(
  '%s is ignored',
  async (url) => {
    await openScreen('Settings', { as: 'customer' });
    await tap(url);
    expect(openPages()).toEqual(['Navigation', 'Settings']);
  },
);
