import {
  CommonActions,
  createNavigationContainerRef,
  StackActions,
} from '@react-navigation/native';

import { country, type Market } from './markets';
import { type RouteName, type RouteParams } from './routes';

declare global {
  namespace ReactNavigation {
    // eslint-disable-next-line @typescript-eslint/no-empty-object-type
    interface RootParamList extends RouteParams {}
  }
}

/** The app's stack navigator, for code outside React components. */
export const rootNavigation = createNavigationContainerRef<RouteParams>();

/**
 * Returns the key of the focused screen, so a late response can check whether the screen that
 * requested it is still focused. The tabs count as one screen, because the active tab isn't known
 * yet when they make their first requests.
 */
export function currentScreen(): string | undefined {
  const stack = rootNavigation.isReady() ? rootNavigation.getRootState() : undefined;
  return stack?.routes[stack.index].key;
}

/** Whether the screen with this key is still on the stack, focused or not. */
export const isScreenOpen = (screen: string): boolean =>
  !rootNavigation.isReady() ||
  Boolean(rootNavigation.getRootState()?.routes.some(({ key }) => key === screen));

/**
 * Resolves when this screen is focused: at once, or when the user returns to it. If it has been
 * closed, the promise never settles, so that a late response can't act on another screen.
 */
export const untilFocused = (screen: string | undefined): Promise<void> =>
  new Promise((resolve) => {
    if (!screen || screen === currentScreen()) return resolve();
    const unsubscribe = rootNavigation.addListener('state', () => {
      if (screen === currentScreen()) resolve();
      else if (isScreenOpen(screen)) return;
      unsubscribe();
    });
  });

/** Opens a page. If it is already on top, only its parameters change, so a double tap is safe. */
export const goTo = <N extends RouteName>(name: N, ...[params]: ParamsFor<N>) =>
  dispatch(CommonActions.navigate(name, params));

/**
 * Goes back to a page and merges the given parameters into its own. Opens the page if it isn't on
 * the stack.
 */
export const backTo = <N extends RouteName>(name: N, ...[params]: ParamsFor<N>) =>
  dispatch(CommonActions.navigate(name, params, { pop: true, merge: true }));

/** Closes all pages above the tabs. */
export const goHome = () => dispatch(StackActions.popTo('Navigation'));

/** Goes back to the page that opened a camera or scanner, and adds the result to its parameters. */
export const returnResult = (opener: RouteName, result: object) =>
  dispatch(StackActions.popTo(opener, result, { merge: true }));

/** Resets the stack to a single screen. */
export const resetTo = <N extends RouteName>(name: N, ...[params]: ParamsFor<N>) =>
  dispatch(CommonActions.reset({ index: 0, routes: [{ name, params }] }));

/** Resets the stack to its first page, with this page on top. */
export const openOverStart = <N extends RouteName>(name: N, ...[params]: ParamsFor<N>) =>
  dispatch((stack) =>
    CommonActions.reset({ ...stack, index: 1, routes: [stack.routes[0], { name, params }] }),
  );

function dispatch(action: Parameters<typeof rootNavigation.dispatch>[0]) {
  if (rootNavigation.isReady()) rootNavigation.dispatch(action);
}

/** A route's parameters. For a union of routes (see `marketRoute`), they must fit every route. */
export type ParamsFor<N extends RouteName> = (
  N extends RouteName ? (params: RouteParams[N]) => void : never
) extends (params: infer P extends object | undefined) => void
  ? undefined extends P
    ? [params?: P]
    : [params: P]
  : never;

type WithoutMarket<N> = N extends `${Market}${infer Screen}` ? Screen : never;

/** The screens that have a route in every market. */
type MarketScreen = {
  [S in WithoutMarket<RouteName>]: `${Market}${S}` extends RouteName ? S : never;
}[WithoutMarket<RouteName>];

/**
 * The route of a screen in the build's market, such as "KRCompleteInfo". A call doesn't compile if
 * any market lacks that route.
 */
export const marketRoute = <S extends MarketScreen>(screen: S): `${Market}${S}` =>
  `${country()}${screen}`;
