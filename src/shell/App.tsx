/*
 * Builds the root of the app: a centred column that holds the navigation and one stack screen for
 * each entry of the route table. Start-up goes in steps. The splash is held when the module loads,
 * nothing is rendered until the texts have loaded or failed to, and the splash is hidden once the
 * navigation is ready.
 */
import { DarkTheme, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';
import { Dimensions, StyleSheet, View } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';

import { colors, columnWidth } from '@/components/theme';
import { hideSplash, keepSplashUp } from '@/platform/splash';
import { rootNavigation } from '@/services/navigation';
import { followFocusedScreen } from '@/services/prompt';
import { type RouteName, type RouteParams } from '@/services/routes';

import { followHistory } from './history';
import { followLanguage, startLanguage } from './language';
import { Layout } from './Layout';
import { followLinks } from './links';
import { prefetchNextScreens } from './prefetch';
import { componentOf, routeTable } from './routeTable';

// Runs on import, before the first render, because `App` draws nothing at first and the splash has
// to cover that gap.
keepSplashUp();

const Stack = createNativeStackNavigator<RouteParams>();

const theme = { ...DarkTheme, colors: { ...DarkTheme.colors, background: colors.page } };

/** Browsers only measure the safe area after the first render. These defaults avoid waiting. */
const initialMetrics = initialWindowMetrics ?? {
  frame: { ...Dimensions.get('window'), x: 0, y: 0 },
  insets: { bottom: 0, left: 0, right: 0, top: 0 },
};

export function App() {
  const ready = useStartUp();
  // The navigation container isn't mounted before this point, so `onReady` can't hide the splash
  // too early.
  if (!ready) return null;
  return (
    <View style={styles.window}>
      <View style={styles.column}>
        <SafeAreaProvider initialMetrics={initialMetrics}>
          <NavigationContainer
            ref={rootNavigation}
            theme={theme}
            documentTitle={{ formatter: () => 'Marvek Rallo' }}
            onReady={onReady}
            onStateChange={followFocusedScreen}
          >
            <Layout>
              <Stack.Navigator
                initialRouteName="Splash"
                screenOptions={{ headerShown: false, animation: 'slide_from_right' }}
              >
                {routes.map((name) => (
                  <Stack.Screen
                    key={name}
                    name={name}
                    component={componentOf(name)}
                    options={name === 'MarvekModal' ? { animation: 'default' } : undefined}
                  />
                ))}
              </Stack.Navigator>
            </Layout>
          </NavigationContainer>
        </SafeAreaProvider>
      </View>
    </View>
  );
}

/**
 * Prefetching starts only now, so it doesn't compete with the first screen.
 */
function onReady() {
  hideSplash();
  prefetchNextScreens();
}

/**
 * `Object.keys` is typed as `string[]`, hence the cast. Being a constant of the module, the list
 * keeps the same screens in the same order on each render.
 */
const routes = Object.keys(routeTable) as RouteName[];

/** Starts the app's listeners. The first screen only waits for the translations to load. */
function useStartUp(): boolean {
  const [ready, setReady] = useState(false);
  useEffect(() => {
    // The `catch` comes before the `finally`, so a failed load is logged and the app still opens
    // instead of staying blank.
    startLanguage()
      .catch(() => console.warn('The texts of the chosen language could not be loaded.'))
      .finally(() => setReady(true));
    // The listeners start at once, without waiting for the texts, and end when `App` unmounts.
    const cleanups = [followLanguage(), followLinks(), followHistory()];
    return () => cleanups.forEach((end) => end());
  }, []);
  return ready;
}

/**
 * On a window wider than `columnWidth` the column stays in the middle, with black on both sides.
 */
const styles = StyleSheet.create({
  window: { alignItems: 'center', backgroundColor: '#000', flex: 1 },
  column: { flex: 1, maxWidth: columnWidth, width: '100%' },
});
