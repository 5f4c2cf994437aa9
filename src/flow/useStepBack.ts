import { type NavigationAction, useNavigation, usePreventRemove } from '@react-navigation/native';

import { useBackSteps } from '@/components/backActions';
import { useLoading } from '@/services/loading';

/**
 * Makes the phone's and the browser's Back go one step back, like the back arrow, instead of
 * leaving the flow. Back is ignored while the loading overlay is shown.
 */
export function useStepBack(stepIndex: number, back: () => void) {
  const navigation = useNavigation();
  const loading = useLoading();
  useBackSteps(stepIndex);
  usePreventRemove(stepIndex > 0, ({ data: { action } }) => {
    if (!isBack(action)) navigation.dispatch(action);
    else if (!loading) back();
  });
}

const isBack = ({ type }: NavigationAction) => type === 'GO_BACK' || type === 'POP';
