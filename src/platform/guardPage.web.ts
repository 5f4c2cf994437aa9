import { buildConfig } from './buildConfig';
import { contentPolicy } from './contentPolicy';

/**
 * Adds the Content Security Policy as a meta tag, before the app makes any request. This is for the
 * dev server and other hosts; our own server sends the policy itself (backend/site.ts).
 */
export function guardPage() {
  if (globalThis.__BUILD_CONFIG__) return;
  // A meta tag can't forbid framing, so the app refuses to start inside a frame instead.
  if (window.top !== window) throw new Error("The app doesn't run inside another page.");
  const policy = document.createElement('meta');
  policy.httpEquiv = 'Content-Security-Policy';
  // Fast Refresh needs `eval`.
  policy.content = contentPolicy(buildConfig(), __DEV__ ? ["'unsafe-eval'"] : []);
  document.head.append(policy);
}
