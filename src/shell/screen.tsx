import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ErrorBoundary } from '@/components/ErrorBoundary';
import { loadWithRetry, reloadIfGone } from '@/components/lazyWithRetry';
import { Spinner } from '@/components/Loading';
import { colors } from '@/components/theme';
import { resetQueryCache } from '@/services/changes';

import { FailedPage } from './FailedPage';

/** `Params`: what the screen needs of a route that shows it. */
export interface ScreenEntry<Params = unknown> {
  component: (props: { route: { params: Params } }) => ReactNode;
  /** Fetches the screen's code before it is opened. */
  preload: () => Promise<unknown>;
}

/**
 * A screen of the route table: its code is loaded when it is first opened, and `variant` makes it
 * the route's own member of its family.
 */
export function screen<P extends object>(
  load: () => Promise<{ default: ComponentType<P> }>,
  ...[variant]: object extends Variant<P> ? [Variant<P>?] : [Variant<P>]
): ScreenEntry<ParamsOf<P>> {
  const fetched: { page?: ComponentType<P> } = {};
  const preload = async (onMiss?: () => void) =>
    (fetched.page ??= (await loadWithRetry(load, onMiss)).default);

  // Not by Suspense: once that has shown that it waits, it does so for 300 ms at least.
  function Screen({ route }: { route: object }) {
    const [Page, setPage] = useState(() => fetched.page);
    const [lost, setLost] = useState(false);
    /** There is no network. The user is told, and the page still comes by itself. */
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
    if (!Page) return lost || missed ? <FailedPage notLoaded onTryAgain={again} /> : <Waiting />;
    return (
      <Frame>
        <Page {...(variant as P)} route={route} />
      </Frame>
    );
  }
  return { component: Screen, preload };
}

/** For screens that are loaded together: gives the `load` of one of them, by the name of its export. */
export const byName =
  <Screens,>(loadAll: () => Promise<Screens>) =>
  <Name extends keyof Screens>(name: Name) =>
  async () => ({ default: (await loadAll())[name] });

type Variant<P> = Omit<P, 'route'>;
type ParamsOf<P> = P extends { route: { params: infer Params } } ? Params : unknown;

/** For the page at which every start begins: it comes with the app's first code. */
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

/** What every screen stands in: a fault in one leaves the others alone. */
const Frame = ({ children }: { children: ReactNode }) => (
  <ErrorBoundary fallback={failed}>{children}</ErrorBoundary>
);

/** It may be a reply that the page failed on, so the next try gets new ones. */
const failed = (drawAgain: () => void) => (
  <FailedPage
    onTryAgain={() => {
      resetQueryCache();
      drawAgain();
    }}
  />
);

/** Code that is there in a moment is waited for without a word. */
function Waiting() {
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
