/**
 * The web page's side of the bridge to the app (src/platform/pageBridge.ts).
 *
 *   const sendToApp = joinApp(['reloadMarkers', 'map.setOptions']);
 *   sendToApp({ latitude, longitude });
 *
 * On a phone the app injects its commands as a script. In a browser they arrive as messages from
 * the parent window, and can only reach the globals listed in `names`.
 */
window.joinApp = (names) => {
  if (window.parent === window) {
    return (message) => window.ReactNativeWebView?.postMessage(JSON.stringify(message));
  }

  /** The app's origin, known after its `hello`. Outgoing messages are queued until then. */
  let app;
  const waiting = [];
  const sendToApp = (message) =>
    app ? window.parent.postMessage(JSON.stringify(message), app) : waiting.push(message);

  function runCommand(command) {
    const name = command?.set ?? command?.call;
    if (!names.includes(name)) return;
    const path = name.split('.');
    const last = path.pop();
    const owner = path.reduce((outer, inner) => outer[inner], window);
    if (command.set) owner[last] = command.to;
    else owner[last](...(command.with ?? []));
  }

  window.addEventListener('message', ({ source, origin, data }) => {
    if (source !== window.parent) return;
    if (data?.hello === true) {
      app = origin;
      window.parent.postMessage({ hello: true }, app);
      waiting.splice(0).forEach(sendToApp);
    } else if (Array.isArray(data?.commands)) data.commands.forEach(runCommand);
  });
  return sendToApp;
};
