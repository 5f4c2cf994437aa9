import { createNavigationContainerRef } from '@react-navigation/native';

import { country, type Market } from './markets';
import { type RouteName, type RouteParams } from './routes';

declare global {
  namespace ReactNavigation {
    // eslint-disable-next-line @typescript-eslint/no-empty-object-type
    interface RootParamList extends RouteParams {}
  }
}

/** The one stack, for code that outlives or stands outside the screens. */
export const rootNavigation = createNavigationContainerRef<RouteParams>();

/**
 * Names the screen that is in front, so that a late reply can tell whether its asker still is. The
 * tabs count as one: which of them is open isn't known yet when they first ask for something.
 */
export function currentScreen(): string | undefined {
  const stack = rootNavigation.isReady() ? rootNavigation.getRootState() : undefined;
  return stack?.routes[stack.index].key;
}

/** Leaves a single screen on the stack. */
export function resetTo<N extends RouteName>(name: N, params?: RouteParams[N]) {
  if (rootNavigation.isReady()) rootNavigation.reset({ index: 0, routes: [{ name, params }] });
}

type MarketScreen = {
  [N in RouteName]: N extends `${Market}${infer Screen}` ? Screen : never;
}[RouteName];

/** The build's own member of a family whose routes carry the market in front ("KRCompleteInfo"). */
export const marketRoute = <S extends MarketScreen>(screen: S) =>
  `${country()}${screen}` as Extract<RouteName, `${Market}${S}`>;
