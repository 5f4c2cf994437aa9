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

/** Opens a page. Pressed twice it opens one: a page of that name in front takes the parameters. */
export const goTo = <N extends RouteName>(name: N, ...[params]: ParamsFor<N>) =>
  dispatch(CommonActions.navigate(name, params));

/**
 * Goes back to a page if it is on the stack, where it keeps the parameters that aren't given anew;
 * else opens it.
 */
export const backTo = <N extends RouteName>(name: N, ...[params]: ParamsFor<N>) =>
  dispatch(CommonActions.navigate(name, params, { pop: true, merge: true }));

/** Closes all pages above the tabs. */
export const goHome = () => dispatch(StackActions.popTo('Navigation'));

/** Goes back to the page that opened a camera or scanner, and adds the result to its parameters. */
export const returnResult = (opener: RouteName, result: object) =>
  dispatch(StackActions.popTo(opener, result, { merge: true }));

/** Leaves a single screen on the stack. */
export const resetTo = <N extends RouteName>(name: N, ...[params]: ParamsFor<N>) =>
  dispatch(CommonActions.reset({ index: 0, routes: [{ name, params }] }));

/** Leaves the start page and one above it, whatever was opened or closed meanwhile. */
export const openOverStart = <N extends RouteName>(name: N, ...[params]: ParamsFor<N>) =>
  dispatch((stack) =>
    CommonActions.reset({ ...stack, index: 1, routes: [stack.routes[0], { name, params }] }),
  );

function dispatch(action: Parameters<typeof rootNavigation.dispatch>[0]) {
  if (rootNavigation.isReady()) rootNavigation.dispatch(action);
}

/** Where the name is one of several, as a market's route is, the parameters must suit them all. */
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
 * The route of a screen in the build's market, such as "KRCompleteInfo". A call doesn't compile while
 * any market lacks that route.
 */
export const marketRoute = <S extends MarketScreen>(screen: S): `${Market}${S}` =>
  `${country()}${screen}`;
