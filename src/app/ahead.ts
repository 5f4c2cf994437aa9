import { type RouteName } from '@/services/routes';

import { homeRoute, routeTable } from './routeTable';

const whenIdle = globalThis.requestIdleCallback ?? ((run: () => void) => setTimeout(run));

/** While the user looks at the first page, fetches the code of those that most likely follow. */
export function fetchAhead() {
  const next: RouteName[] = ['ConsumerLogin', 'Navigation', homeRoute()];
  const fetch = () => next.forEach((name) => routeTable[name].preload().catch(() => undefined));
  // The page's own pictures come first.
  setTimeout(() => whenIdle(fetch), 1000);
}
