import { type ComponentType, Suspense } from 'react';
import { StyleSheet, View } from 'react-native';

import { lazily } from '@/components/lazily';
import { Spinner } from '@/components/Loading';
import { colors } from '@/components/theme';
import { useLocale } from '@/i18n';


export interface ScreenEntry {
  component: ComponentType;
  /** Fetches the screen's code before it is opened. */
  preload: () => Promise<unknown>;
}

/**
 * A screen of the route table: its code is loaded when it is first opened, and `variant` makes it
 * the route's own member of its family.
 */
export function screen<P extends object>(
  load: () => Promise<{ default: ComponentType<P> }>,
  ...[variant]: object extends P ? [P?] : [P]
): ScreenEntry {
  const Content = lazily(load);
  function Screen() {
    // Texts are read while drawing, and the compiler keeps what a component has drawn: another
    // language needs the screen drawn afresh.
    const locale = useLocale();
    return (
      <Suspense fallback={<Waiting />}>
        <Content key={locale} {...(variant as P)} />
      </Suspense>
    );
  }
  return { component: Screen, preload: load };
}

/** For the page at which every start begins: it comes with the app's first code. */
export function firstScreen(Content: ComponentType): ScreenEntry {
  function Screen() {
    return <Content key={useLocale()} />;
  }
  return { component: Screen, preload: async () => undefined };
}

const Waiting = () => (
  <View style={styles.waiting}>
    <Spinner />
  </View>
);

const styles = StyleSheet.create({
  waiting: {
    alignItems: 'center',
    backgroundColor: colors.page,
    flex: 1,
    justifyContent: 'center',
  },
});
