import { type NavigationAction, useNavigation, usePreventRemove } from '@react-navigation/native';

import { useBackSteps } from '@/components/backActions';
import { useLoading } from '@/services/loading';

/**
 * Gives the phone's and the browser's way back the meaning of the arrow: one step, not out of the flow. While
 * something is being sent it does nothing.
 */
export function useStepBack(place: number, back: () => void) {
  const navigation = useNavigation();
  const loading = useLoading();
  useBackSteps(place);
  usePreventRemove(place > 0, ({ data: { action } }) => {
    if (!isBack(action)) navigation.dispatch(action);
    else if (!loading) back();
  });
}

const isBack = ({ type }: NavigationAction) => type === 'GO_BACK' || type === 'POP';
