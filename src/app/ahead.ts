import { config } from '@/services/markets';
import { type RouteName } from '@/services/routes';

import { routeTable } from './routeTable';

/** While the user looks at the first page, fetches the code of those that most likely follow. */
export function fetchAhead() {
  const next: RouteName[] = [
    'ConsumerLogin',
    'RetailerLogin',
    'Navigation',
    config().showTT ? 'INAccount' : 'Account',
  ];
  setTimeout(() => {
    for (const name of next) routeTable[name].preload().catch(() => undefined);
  }, 500);
}
