import { type NavigationAction, useNavigation, usePreventRemove } from '@react-navigation/native';

import { useBackSteps } from '@/components/backActions';
import { useLoading } from '@/services/loading';

/**
 * Makes the phone's and the browser's Back go one step back, like the back arrow, instead of
 * leaving the flow. Returns the action of that arrow. It does nothing while the loading overlay is
 * shown, which a keyboard could otherwise get around.
 */
export function useStepBack(stepIndex: number, back: () => void): () => void {
  const navigation = useNavigation();
  const loading = useLoading();
  const goBack = () => {
    if (!loading) back();
  };
  useBackSteps(stepIndex);
  usePreventRemove(stepIndex > 0, ({ data: { action } }) => {
    if (isBack(action)) goBack();
    else navigation.dispatch(action);
  });
  return goBack;
}

const isBack = ({ type }: NavigationAction) => type === 'GO_BACK' || type === 'POP';
