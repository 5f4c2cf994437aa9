import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render } from '@testing-library/react-native';
import { type ComponentType, type ReactElement, useEffect } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { create } from 'zustand';

import { markets } from '@/services/marketTable';
import { rootNavigation } from '@/services/navigation';
import { followFocusedScreen } from '@/services/prompt';
import { type RouteName, type RouteParams } from '@/services/routes';
import { login } from '@/services/session';
import { followLanguage } from '@/shell/language';
import { Layout } from '@/shell/Layout';
import { componentOf, routeTable } from '@/shell/routeTable';

import { quickCamera } from './camera';
import { settle } from './network';
import { type Service, type Start, startService } from './service';
import { actAndSettle } from './user';

interface Opening extends Start {
  /** A service that the test has already started. By default a new one is started. */
  service?: Service;
  /** Other routes to render for real. The rest render as empty pages: see `topRoute()`. */
  also?: RouteName[];
  /** The pages underneath, bottom first. Defaults to the tabs if a user is signed in. */
  below?: RouteName[];
}

/**
 * Opens a route as the app does, against the stand-in, and waits for its first responses. The
 * market defaults to the prefix of the route's name.
 */
export function openScreen<Name extends RouteName>(
  name: Name,
  { params, ...opening }: Opening & { params?: RouteParams[Name] } = {},
) {
  const market = markets.find((code) => name.startsWith(code));
  return open({ name, params }, { market, ...opening, also: [name, ...(opening.also ?? [])] });
}

/** Like `openScreen`, but for a single component. `rerender` replaces the element. */
export async function openComponent(part: ReactElement, opening: Opening = {}) {
  const useShown = create(() => ({ part }));
  const Part = () => useShown().part;
  return {
    ...(await open({ name: 'Part' }, opening, { Part })),
    rerender: (other: ReactElement) => actAndSettle(() => useShown.setState({ part: other })),
  };
}

/** The top route of the stack. `openPages` returns the names of all routes, bottom first. */
export const topRoute = () => rootNavigation.getRootState()?.routes.at(-1);
export const openPages = () => rootNavigation.getRootState()?.routes.map(({ name }) => name);

const Stack = createNativeStackNavigator();
const Empty = () => null;

const phone = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

async function open(
  route: { name: string; params?: object },
  { service: started, also = [], below, ...start }: Opening,
  parts: Record<string, ComponentType> = {},
) {
  const service = started ?? (await startService(start));
  const camera = quickCamera();
  await Promise.all(also.map((name) => routeTable[name].preload()));
  const screens = {
    ...Object.fromEntries(Object.keys(routeTable).map((name) => [name, Empty])),
    ...camera.screens,
    ...Object.fromEntries(also.map((name) => [name, componentOf(name)])),
    ...parts,
  };
  const lower = below ?? (login() && route.name !== 'Navigation' ? ['Navigation'] : []);
  const routes = [...lower.map((name) => ({ name })), route];

  function App() {
    useEffect(() => {
      const cleanups = [
        followLanguage(),
        also.includes('MyCamera') ? Empty : camera.chooseCamera(),
      ];
      return () => cleanups.forEach((end) => end());
    }, []);
    return (
      <SafeAreaProvider initialMetrics={phone}>
        <NavigationContainer
          ref={rootNavigation}
          initialState={{ routes }}
          onStateChange={followFocusedScreen}
        >
          <Layout>
            <Stack.Navigator screenOptions={{ headerShown: false }}>
              {Object.entries(screens).map(([name, component]) => (
                <Stack.Screen key={name} name={name} component={component as ComponentType} />
              ))}
            </Stack.Navigator>
          </Layout>
        </NavigationContainer>
      </SafeAreaProvider>
    );
  }

  render(<App />);
  await settle();
  return { ...service, camera: camera.user };
}
