import { runInNewContext } from 'node:vm';

import { type Ref } from 'react';
import { type WebViewProps } from 'react-native-webview';

import { showUrl } from '@/platform/browser';
import { login, storedLogin } from '@/services/session';
import { actAndSettle, openPages, openScreen, press, shows } from '@/testing';

/**
 * The name has to begin with `mock`, because Jest moves `jest.mock` calls to the top and rejects
 * factories that use other outside variables.
 */
const mockView = { props: {} as WebViewProps, scripts: [] as string[] };

jest.mock('@/platform/browser');
// Each render stores the latest props, so events reach the current handlers. The ref gets an
// `injectJavaScript` that records scripts instead of running them.
jest.mock('react-native-webview', () => ({
  WebView: ({ ref, ...props }: WebViewProps & { ref: Ref<object> }) => {
    mockView.props = props;
    Object.assign(ref!, {
      current: { injectJavaScript: (js: string) => mockView.scripts.push(js) },
    });
    return null;
  },
}));

const mall = 'https://mall.example';

beforeEach(async () => {
  jest.clearAllMocks();
  mockView.scripts = [];
  const build = { mallUrl: `${mall}/shop` };
  await openScreen('PointMallH5', { as: 'retailer', build, params: { path: '/tier/1' } });
});

const report = (event: 'onMessage' | 'onError' | 'onLoad', nativeEvent: object) =>
  actAndSettle(() => mockView.props[event]?.({ nativeEvent } as never));

/**
 * Strings go through unchanged, so the cases '' and 'goBack' arrive as text that isn't valid JSON.
 * Anything else is encoded as the page would do it.
 */
const postMessage = (message: unknown, url = `${mall}/shop`) =>
  report('onMessage', {
    url,
    data: typeof message === 'string' ? message : JSON.stringify(message),
  });

/** Runs the injected scripts as a page of this origin, and returns the messages it receives. */
function handedTo(origin: string) {
  // The sandbox offers just `window` and `location`, so a script that uses anything else fails
  // here. Replies are collected in the order of the scripts.
  const replies: unknown[] = [];
  const window = { h5HandleWebViewMsg: (reply: unknown) => replies.push(reply) };
  mockView.scripts.forEach((script) => runInNewContext(script, { window, location: { origin } }));
  return replies;
}

const link = { openBannerUrl: true, linkage: 'https://news.example/' };
const stays = ['Navigation', 'PointMallH5'];

// The rows fix an order of precedence. A token request shuts out the other commands, and an
// invalid login shuts out navigation and links. Going back wins over `toPage`, yet the link still
// opens. The values 1, '1' and true switch a command on, while 'true' and 0 don't.
test.each<[unknown, { pages?: string[]; replies?: number; links?: number }]>([
  [{ getToken: 1, goBack: true, loginInvalid: true, ...link }, { replies: 1 }],
  [{ getToken: '1' }, { replies: 1 }],
  [{ getToken: 'true', loginInvalid: 0 }, {}],
  [
    { goBack: true, toPage: 'MailList', ...link },
    { pages: ['Navigation'], links: 1 },
  ],
  [
    { toPage: 'MailList', ...link },
    { pages: [...stays, 'MailList'], links: 1 },
  ],
  [{ toPage: 'Navigation' }, { pages: ['Navigation'] }],
  [{ toPage: 'Account' }, { pages: ['Navigation'] }],
  [{ toPage: 'CouponDetail' }, {}],
  [{ toPage: 'Nowhere' }, {}],
  [{ ...link, linkage: 'javascript:alert(1)' }, {}],
  [{ linkage: link.linkage }, {}],
  [{ loginInvalid: true, toPage: 'MailList', ...link }, { pages: ['Splash'] }],
  ['', {}],
  ['goBack', {}],
])('%j leads to %j', async (message, { pages = stays, replies = 0, links = 0 }) => {
  await postMessage(message);
  expect(openPages()).toEqual(pages);
  expect(handedTo(mall)).toHaveLength(replies);
  expect(showUrl).toHaveBeenCalledTimes(links);
  // The stored login must be gone exactly when the message led to the splash page.
  expect((await storedLogin()) === undefined).toBe(pages[0] === 'Splash');
});

test('only the mall’s origin can send commands and receive the token', async () => {
  // These differ from the mall in host, port or scheme alone. The first even starts with the
  // mall's full address, so comparing prefixes would not be enough.
  for (const url of [
    `${mall}.evil.example/shop`,
    `${mall}:8443/shop`,
    'http://mall.example/shop',
  ]) {
    await postMessage({ getToken: true }, url);
    await postMessage({ loginInvalid: true }, url);
  }
  expect([mockView.scripts, openPages()]).toEqual([[], stays]);

  await postMessage({ getToken: true });
  expect(handedTo(mall)).toEqual([
    { type: 'getTokenCallBack', token: login()?.token, account: 11 },
  ]);
  // The same recorded script stays silent on another origin. The check has to be inside the
  // script, because the view may have moved to another page before it runs.
  expect(handedTo('https://evil.example')).toEqual([]);
});

test('after a load error, the user can retry or go back', async () => {
  // The route's path is appended to the configured address, so /shop and /tier/1 become
  // /shop/tier/1.
  expect(mockView.props.source).toEqual({ uri: `${mall}/shop/tier/1` });
  await report('onError', { description: 'No route to host' });
  expect(shows('No route to host')).toBe(true);
  await press('Try again');
  await report('onLoad', {});
  // Once the page has loaded, the screen's own title must be gone. It takes a new error to bring
  // back the button for leaving.
  expect(shows('Points mall')).toBe(false);

  await report('onError', { description: 'Gone' });
  await press('Back');
  expect(openPages()).toEqual(['Navigation']);
});
