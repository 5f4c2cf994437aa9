import { type NavigationAction, useNavigation, usePreventRemove } from '@react-navigation/native';

import { useLoading } from '@/services/loading';

/**
 * Gives the phone's own way back the meaning of the arrow: one step, not out of the wizard. While
 * something is being sent it does nothing.
 */
export function useStepBack(active: boolean, back: () => void) {
  const navigation = useNavigation();
  const loading = useLoading();
  usePreventRemove(active, ({ data: { action } }) => {
    if (!isBack(action)) navigation.dispatch(action);
    else if (!loading) back();
  });
}

const isBack = ({ type }: NavigationAction) => type === 'GO_BACK' || type === 'POP';
