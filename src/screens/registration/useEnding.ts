import { StackActions, useNavigation, useRoute } from '@react-navigation/native';

import { type RouteParams } from '@/services/routes';

type SuccessPage = Extract<keyof RouteParams, `${string}RegisterSuccess`>;

/**
 * Puts the page that ends a registration in the wizard's place, also when another page, such as a
 * notification's, has been opened above it: nobody may find a wizard there that has done its work.
 * Gives false when the wizard is gone, as after the end of the session.
 */
export function useEnding() {
  const navigation = useNavigation();
  const { key: source } = useRoute();
  return (page: SuccessPage, params: RouteParams[SuccessPage]): boolean => {
    const stack = navigation.getState();
    if (!stack?.routes.some(({ key }) => key === source)) return false;
    navigation.dispatch({ ...StackActions.replace(page, params), source, target: stack.key });
    return true;
  };
}
