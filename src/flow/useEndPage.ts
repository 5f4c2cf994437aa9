import { CommonActions, useNavigation, useRoute } from '@react-navigation/native';

import { type RouteName, type RouteParams } from '@/services/routes';

/**
 * Returns a function that replaces the flow, and all pages between it and the home screen, with an
 * end page, so that Back can't reach a submitted form. Pages opened on top of the flow, by a
 * notification for example, stay. The function returns false if the flow is no longer on the stack.
 */
export function useEndPage() {
  const navigation = useNavigation();
  const { key } = useRoute();
  return <Name extends RouteName>(name: Name, params: RouteParams[Name]): boolean => {
    const stack = navigation.getState();
    const position = stack?.routes.findIndex((route) => route.key === key) ?? -1;
    if (!stack || position < 0) return false;
    const routes = [
      ...stack.routes.slice(0, Math.min(position, 1)),
      { key: `${name}-${key}`, name, params },
      ...stack.routes.slice(position + 1),
    ];
    navigation.dispatch(CommonActions.reset({ ...stack, routes, index: routes.length - 1 }));
    return true;
  };
}
