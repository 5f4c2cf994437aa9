import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';

import { type PageCommand, readMessage, type WebPageProps } from './pageBridge';
import { isWebAddress, originOf } from './webAddress';

/** How long a page with `onMessage` may take to load, and then to answer the handshake. */
const timeoutMs = { loading: 20_000, greeted: 3000 };

export function WebPage({
  url,
  title = '',
  background = 'white',
  onMessage,
  ref,
  locates,
  onLoad,
  onError,
}: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const origin = originOf(url);
  const usesBridge = onMessage !== undefined;
  const [stage, setStage] = useState<'loading' | 'greeted' | 'answered'>('loading');

  const post = (message: { commands: PageCommand[] } | { hello: true }) =>
    origin && frame.current?.contentWindow?.postMessage(message, origin);
  useImperativeHandle(ref, () => ({ send: (...commands) => post({ commands }) }));

  // An iframe also fires `load` for the browser's error page, so a handshake confirms the real
  // page.
  const startHandshake = () => {
    setStage('greeted');
    post({ hello: true });
  };
  const giveUp = useEffectEvent(() => onError?.());
  useEffect(() => {
    if (!usesBridge || stage === 'answered') return;
    const timer = setTimeout(giveUp, timeoutMs[stage]);
    return () => clearTimeout(timer);
  }, [usesBridge, stage]);

  const handleMessage = useEffectEvent(({ source, origin: sender, data }: MessageEvent) => {
    if (source !== frame.current?.contentWindow || sender !== origin) return;
    const message = readMessage(data);
    if (message) onMessage?.(message);
    else if (data?.hello === true) {
      setStage('answered');
      onLoad?.();
    }
  });
  useEffect(() => {
    if (!usesBridge) return;
    const listener = (event: MessageEvent) => handleMessage(event);
    addEventListener('message', listener);
    return () => removeEventListener('message', listener);
  }, [usesBridge]);

  // A same-origin page could read the stored session, so it only keeps its origin if the build
  // trusts it (`onMessage`). The sandbox also forbids pop-ups and top navigation, so no page can
  // start another app.
  const keepsOrigin = origin && (usesBridge || origin !== location.origin);
  return (
    <iframe
      ref={frame}
      title={title}
      src={isWebAddress(url) ? url : 'about:blank'}
      sandbox={`allow-scripts allow-forms${keepsOrigin ? ' allow-same-origin' : ''}`}
      allow={locates ? 'geolocation' : undefined}
      onLoad={usesBridge ? startHandshake : onLoad}
      style={{ backgroundColor: background, border: 0, flex: 1, minHeight: 0, width: '100%' }}
    />
  );
}
