/*
 * Renders `WebPage` with a fake WebView and calls the handlers it passes down, as the native view
 * would. The cases cover messages, injected commands, navigation, HTTP errors and ended processes.
 * `open` renders the page and returns the props the fake view received, which the tests then call
 * or inspect.
 */
import { runInNewContext } from 'node:vm';

import { act, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';

import { type PageHandle, type WebPageProps } from './pageBridge';
import { WebPage } from './webPage';

const mockInject = jest.fn();
// The fake fills the ref itself, because `send` reaches the page through `view.current`. Jest runs
// this factory before the imports, so React is required inside it and the outer variable needs its
// `mock` prefix.
jest.mock('react-native-webview', () => ({
  WebView: ({ ref, ...props }: { ref: { current: unknown } }) => {
    ref.current = { injectJavaScript: mockInject };
    return require('react').createElement('WebView', props);
  },
}));

const mall = 'https://mall.example';

function open(props: WebPageProps) {
  render(<WebPage url={`${mall}/start`} title="Mall" {...props} />);
  return screen.getByLabelText('Mall').props;
}

// Rows two to five carry a valid message and are dropped for their origin alone: another host,
// port or scheme, or none. The last three have the right origin and are dropped for their data.
test.each([
  [`${mall}/other`, '{"getToken":1}', [[{ getToken: 1 }]]],
  [`${mall}.evil.example/`, '{"getToken":1}', []],
  [`${mall}:8443/`, '{"getToken":1}', []],
  ['http://mall.example/', '{"getToken":1}', []],
  ['about:blank', '{"getToken":1}', []],
  [mall, 'getToken', []],
  [mall, 'null', []],
  [mall, '[1]', []],
])('when the page %s posts %s, the app receives %j', (url, data, received) => {
  const onMessage = jest.fn();
  open({ onMessage }).onMessage({ nativeEvent: { url, data } });
  expect(onMessage.mock.calls).toEqual(received);
});

test('commands run only on the original origin, and their values cannot inject code', () => {
  const ref = createRef<PageHandle>();
  open({ ref, onMessage: jest.fn() });
  const name = '"});alert(1)//</script>\u2028';
  ref.current?.send({ set: 'name', to: name }, { call: 'map.move', with: [{ zoom: 13 }, true] });

  const runIn = (origin: string) => {
    const window = { name: '', map: { move: jest.fn() } };
    // Runs the injected script in a context with just these two globals. `alert` doesn't exist
    // there, so a value that broke out of its string would throw.
    runInNewContext(mockInject.mock.lastCall[0], { window, location: { origin } });
    return [window.name, window.map.move.mock.calls];
  };
  expect(runIn(mall)).toEqual([name, [[{ zoom: 13 }, true]]]);
  expect(runIn('https://evil.example')).toEqual(['', []]);
});

test.each([
  ['https://other.example/', false, true],
  ['https://other.example/', true, false],
  [`${mall}/next`, true, true],
  ['tel:123', false, false],
  ['intent://scan/#Intent;end', false, false],
  ['file:///etc/hosts', false, false],
])('navigating to %s with geolocation %s is allowed: %s', (url, locates, opens) => {
  const view = open({ locates });
  expect(view.originWhitelist).toEqual(['*']);
  expect(view.onShouldStartLoadWithRequest({ url })).toBe(opens);
});

test('an HTTP error page calls onError and not onLoad', () => {
  const [onLoad, onError] = [jest.fn(), jest.fn()];
  const view = open({ onLoad, onError });
  view.onHttpError({ nativeEvent: { description: 'Not found' } });
  // The native view reports a load even after an HTTP error, so the test does the same.
  view.onLoad();
  expect(onError).toHaveBeenCalledWith('Not found');
  expect(onLoad).not.toHaveBeenCalled();
});

test.each(['onContentProcessDidTerminate', 'onRenderProcessGone'])(
  'after %s the page loads in a new view, unless it keeps crashing',
  (event) => {
    const now = jest.spyOn(Date, 'now');
    const onError = jest.fn();
    open({ onError });
    const getsNewView = (time: number) => {
      const view = screen.getByLabelText('Mall');
      now.mockReturnValue(time);
      act(() => void view.props[event]());
      return screen.getByLabelText('Mall') !== view;
    };
    // `restartedAt` begins at 0, so the gaps are 60 and 60 seconds, both above the limit of 10.
    // The third end comes after 1 second and counts as a crash loop.
    expect([getsNewView(60_000), getsNewView(120_000)]).toEqual([true, true]);
    expect(onError).not.toHaveBeenCalled();
    expect(getsNewView(121_000)).toBe(false);
    expect(onError).toHaveBeenCalledTimes(1);
    now.mockRestore();
  },
);
