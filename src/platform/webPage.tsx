import { useImperativeHandle, useRef, useState } from 'react';
import { WebView, type WebViewMessageEvent } from 'react-native-webview';

import { readMessage, scriptOf, type WebPageProps } from './pageBridge';
import { isWebAddress, originOf } from './webAddress';

/** A page whose process ends twice within this time is crashing, and isn't reloaded again. */
const crashLoopMs = 10_000;

/** An embedded web page. A URL that isn't http or https shows a blank page. */
export function WebPage({
  url,
  title,
  background = 'white',
  onMessage,
  ref,
  locates,
  incognito,
  onLoad,
  onError,
}: WebPageProps) {
  const view = useRef<WebView>(null);
  const origin = originOf(url);
  const failed = useRef(false);

  useImperativeHandle(ref, () => ({
    send: (...commands) => origin && view.current?.injectJavaScript(scriptOf(commands, origin)),
  }));

  const handleMessage = ({ nativeEvent }: WebViewMessageEvent) => {
    const message = readMessage(nativeEvent.data);
    if (message && origin && originOf(nativeEvent.url) === origin) onMessage?.(message);
  };

  const fail = (description?: string) => {
    failed.current = true;
    onError?.(description);
  };

  // The system may end a page's process, mostly in the background, and the view then stays blank:
  // react-native-webview only reports it (RNCWebViewImpl.m, RNCWebViewClient.java). Android can't
  // use that view again, so a new `key` replaces it.
  const [restartedAt, setRestartedAt] = useState(0);
  const restart = () => {
    const now = Date.now();
    if (now - restartedAt < crashLoopMs) return fail();
    failed.current = false;
    setRestartedAt(now);
  };

  /**
   * A page with geolocation access must stay on its origin, so other sites don't get that access.
   */
  const mayOpen = (address: string) =>
    address.startsWith('about:') ||
    (locates ? originOf(address) === origin : isWebAddress(address));

  return (
    <WebView
      key={restartedAt}
      ref={view}
      accessibilityLabel={title}
      source={{ uri: isWebAddress(url) ? url : 'about:blank' }}
      // The WebView would open URLs outside this list in other apps. `mayOpen` blocks them instead.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={(request) => mayOpen(request.url)}
      setSupportMultipleWindows={false}
      geolocationEnabled={locates}
      incognito={incognito}
      cacheEnabled={!incognito}
      cacheMode={incognito ? 'LOAD_NO_CACHE' : 'LOAD_DEFAULT'}
      onMessage={onMessage && handleMessage}
      // The WebView also fires `onLoad` for an HTTP error page.
      onLoad={() => !failed.current && onLoad?.()}
      onError={({ nativeEvent }) => fail(nativeEvent.description)}
      onHttpError={({ nativeEvent }) => fail(nativeEvent.description)}
      onContentProcessDidTerminate={restart}
      onRenderProcessGone={restart}
      style={{ backgroundColor: background, flex: 1 }}
    />
  );
}
