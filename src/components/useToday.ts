import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

/**
 * Today at noon. Use this in place of `new Date()`, of which the React Compiler keeps a component's
 * first value: phones keep a page open for weeks.
 */
export const useToday = (): Date => new Date(useSyncExternalStore(followApp, noon));

const noon = () => new Date().setHours(12, 0, 0, 0);

function followApp(onChange: () => void) {
  const listener = AppState.addEventListener('change', onChange);
  return () => listener.remove();
}
