import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ErrorBoundary } from '@/components/ErrorBoundary';
import { loadWithRetry, reloadIfGone } from '@/components/lazyWithRetry';
import { Spinner } from '@/components/Loading';
import { colors } from '@/components/theme';
import { resetQueryCache } from '@/services/changes';

import { FailedPage } from './FailedPage';

/** `Params` is the type of the route parameters that the screen needs. */
export interface ScreenEntry<Params = unknown> {
  component: (props: { route: { params: Params } }) => ReactNode;
  /** Fetches the screen's code before it is opened. */
  preload: () => Promise<unknown>;
}

/**
 * Creates a route table entry whose code is loaded when it is first opened. `variant` is passed to
 * the screen as props, so several routes can share one screen.
 */
export function screen<P extends object>(
  load: () => Promise<{ default: ComponentType<P> }>,
  ...[variant]: object extends Variant<P> ? [Variant<P>?] : [Variant<P>]
): ScreenEntry<ParamsOf<P>> {
  const fetched: { page?: ComponentType<P> } = {};
  const preload = async (onMiss?: () => void) =>
    (fetched.page ??= (await loadWithRetry(load, onMiss)).default);

  // Suspense isn't used, because React shows a fallback for at least 300 ms.
  function Screen({ route }: { route: object }) {
    const [Page, setPage] = useState(() => fetched.page);
    const [lost, setLost] = useState(false);
    /** A load attempt has failed. An error is shown while loading is retried in the background. */
    const [missed, setMissed] = useState(false);
    useEffect(() => {
      if (Page || lost) return;
      preload(() => setMissed(true))
        .catch(reloadIfGone)
        .then(
          (page) => setPage(() => page),
          () => setLost(true),
        );
    }, [Page, lost]);
    const again = () => {
      setLost(false);
      setMissed(false);
    };
    if (!Page)
      return lost || missed ? <FailedPage notLoaded onTryAgain={again} /> : <DelayedSpinner />;
    return (
      <Frame>
        <Page {...(variant as P)} route={route} />
      </Frame>
    );
  }
  return { component: Screen, preload };
}

/** For a module with several screens: returns the `load` function for one of its named exports. */
export const byName =
  <Screens,>(loadAll: () => Promise<Screens>) =>
  <Name extends keyof Screens>(name: Name) =>
  async () => ({ default: (await loadAll())[name] });

type Variant<P> = Omit<P, 'route'>;
type ParamsOf<P> = P extends { route: { params: infer Params } } ? Params : unknown;

/** Like `screen`, but for the start page, which is in the main bundle. */
export function firstScreen(Content: ComponentType): ScreenEntry {
  function Screen() {
    return (
      <Frame>
        <Content />
      </Frame>
    );
  }
  return { component: Screen, preload: async () => undefined };
}

/** Wraps every screen, so that an error in one doesn't crash the others. */
const Frame = ({ children }: { children: ReactNode }) => (
  <ErrorBoundary fallback={renderError}>{children}</ErrorBoundary>
);

/** A cached response may have caused the error, so a retry resets the query cache. */
const renderError = (retry: () => void) => (
  <FailedPage
    onTryAgain={() => {
      resetQueryCache();
      retry();
    }}
  />
);

/** Shows a spinner only after a delay, so that it doesn't flash when the code loads quickly. */
function DelayedSpinner() {
  const [long, setLong] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLong(true), 250);
    return () => clearTimeout(timer);
  }, []);
  return <View style={styles.waiting}>{long && <Spinner />}</View>;
}

const styles = StyleSheet.create({
  waiting: {
    alignItems: 'center',
    backgroundColor: colors.page,
    flex: 1,
    justifyContent: 'center',
  },
});
