import { buildConfig } from './buildConfig';
import { contentPolicy } from './contentPolicy';

/**
 * Our own server sends the page with its policy (backend/site.ts). Any other, the bundler's too, knows
 * nothing of one: there the page takes it on by itself, before it has asked for anything.
 */
export function guardPage() {
  if (globalThis.__BUILD_CONFIG__) return;
  // Only a header can forbid frames; the app can at least refuse to start in one.
  if (window.top !== window) throw new Error("The app doesn't run inside another page.");
  const policy = document.createElement('meta');
  policy.httpEquiv = 'Content-Security-Policy';
  // Fast refresh brings code as text.
  policy.content = contentPolicy(buildConfig(), __DEV__ ? ["'unsafe-eval'"] : []);
  document.head.append(policy);
}
