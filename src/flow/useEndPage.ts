import { CommonActions, useNavigation, useRoute } from '@react-navigation/native';

import { type RouteName, type RouteParams } from '@/services/routes';

/**
 * Puts the page that ends a flow in the place of the flow and of the pages that led from the home to
 * it: going back must not find a form that has been sent. A page that has been opened above it, such
 * as a notification's, stays. Gives false when the flow is gone, as after the end of the session.
 */
export function useEndPage() {
  const navigation = useNavigation();
  const { key } = useRoute();
  return <Name extends RouteName>(name: Name, params: RouteParams[Name]): boolean => {
    const stack = navigation.getState();
    const place = stack?.routes.findIndex((route) => route.key === key) ?? -1;
    if (!stack || place < 0) return false;
    const routes = [
      ...stack.routes.slice(0, Math.min(place, 1)),
      { key: `${name}-${key}`, name, params },
      ...stack.routes.slice(place + 1),
    ];
    navigation.dispatch(CommonActions.reset({ ...stack, routes, index: routes.length - 1 }));
    return true;
  };
}
