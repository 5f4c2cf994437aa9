import { CommonActions } from '@react-navigation/native';

import { goTo, rootNavigation } from './navigation';
import { type RouteName, type RouteParams } from './routes';

/** The routes that are opened for an answer. */
type RequestPage = {
  [N in RouteName]: RouteParams[N] extends { request: string } ? N : never;
}[RouteName];

let requests = 0;

/**
 * Pages as promises: what they were opened for, and their answer. A route carries the name of its
 * request only, and all screens of one request close together.
 */
export function pageRequests<Options extends object, Result>() {
  const open = new Map<string, { options: Options; result?: Result }>();
  return {
    async open(screen: RequestPage, options: Options): Promise<Result | undefined> {
      if (!rootNavigation.isReady()) return undefined;
      const request = String(++requests);
      const entry: { options: Options; result?: Result } = { options };
      open.set(request, entry);
      goTo(screen, { request });
      await closed(request);
      open.delete(request);
      return entry.result;
    },

    optionsOf: (request: string): Options | undefined => open.get(request)?.options,

    /** Closes the request's screens and gives the answer to the one who asked. Once. */
    finish(request: string, result: Result) {
      const entry = open.get(request);
      if (!entry || entry.result || !isOpen(request)) return;
      entry.result = result;
      leave(request);
    },
  };
}

/** Whether the page in front was opened for an answer, as a camera is. */
export const isRequestPageOnTop = () => requestOf(routes().at(-1)) !== undefined;

const routes = () => rootNavigation.getRootState()?.routes ?? [];

type Route = { params?: object };

const requestOf = ({ params }: Route = {}) =>
  params && 'request' in params ? params.request : undefined;

const isOf = (request: string) => (route: Route) => requestOf(route) === request;

const isOpen = (request: string) => routes().some(isOf(request));

/** However it comes about: an answer, the way back, or a session that has ended. */
const closed = (request: string) =>
  new Promise<void>((done) => {
    const unwatch = rootNavigation.addListener('state', () => {
      if (isOpen(request)) return;
      unwatch();
      done();
    });
  });

function leave(request: string) {
  const stack = rootNavigation.getRootState();
  if (!stack) return;
  const below = stack.routes.slice(0, stack.routes.findIndex(isOf(request)));
  // The same stack, not a new one: only then do these pages leave the browser's history too.
  rootNavigation.dispatch(
    CommonActions.reset({ ...stack, index: below.length - 1, routes: below }),
  );
}
