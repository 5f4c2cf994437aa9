import { CommonActions } from '@react-navigation/native';

import { goTo, rootNavigation } from './navigation';
import { type RouteName, type RouteParams } from './routes';

/** The routes that are opened to get a result, such as the camera. */
type RequestPage = {
  [N in RouteName]: RouteParams[N] extends { request: string } ? N : never;
}[RouteName];

let requests = 0;

/**
 * Lets a caller open a page and await its result. The options and the result are kept here; the
 * route only gets a `request` id. All screens with the same id close together.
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

    /**
     * Closes the request's screens and resolves `open` with the result. Later calls are ignored.
     */
    finish(request: string, result: Result) {
      const entry = open.get(request);
      if (!entry || entry.result || !isOpen(request)) return;
      entry.result = result;
      leave(request);
    },
  };
}

/** Whether the top page was opened to get a result, as the camera is. */
export const isRequestPageOnTop = () => requestOf(routes().at(-1)) !== undefined;

const routes = () => rootNavigation.getRootState()?.routes ?? [];

type Route = { params?: object };

const requestOf = ({ params }: Route = {}) =>
  params && 'request' in params ? params.request : undefined;

const isOf = (request: string) => (route: Route) => requestOf(route) === request;

const isOpen = (request: string) => routes().some(isOf(request));

/** Resolves when the request's screens have closed: with a result, by Back, or at session end. */
const closed = (request: string) =>
  new Promise<void>((done) => {
    const unsubscribe = rootNavigation.addListener('state', () => {
      if (isOpen(request)) return;
      unsubscribe();
      done();
    });
  });

function leave(request: string) {
  const stack = rootNavigation.getRootState();
  if (!stack) return;
  const below = stack.routes.slice(0, stack.routes.findIndex(isOf(request)));
  // Spreading `stack` keeps its key. Without that, these pages would stay in the browser's history.
  rootNavigation.dispatch(
    CommonActions.reset({ ...stack, index: below.length - 1, routes: below }),
  );
}
