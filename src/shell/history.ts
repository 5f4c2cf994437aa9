import { countBackActions, onBackActionsChange, runTopBackAction } from '@/components/backActions';
import { type HistoryPosition, syncHistory } from '@/platform/history';
import { rootNavigation } from '@/services/navigation';

/** Handles the browser's Back: it closes the top overlay first, then a step, then the page. */
export function followHistory(): () => void {
  const history = syncHistory(currentPosition, goBack);
  const cleanups = [
    rootNavigation.addListener('ready', history.update),
    rootNavigation.addListener('state', history.update),
    onBackActionsChange(history.update),
    history.end,
  ];
  return () => cleanups.forEach((end) => end());
}

function goBack() {
  if (!runTopBackAction() && rootNavigation.isReady() && rootNavigation.canGoBack()) {
    rootNavigation.goBack();
  }
}

/**
 * The URL contains only the screen's name, never data, codes or tokens. The app always starts at
 * `Splash`, whatever the URL.
 */
function currentPosition(): HistoryPosition {
  const routes = (rootNavigation.isReady() && rootNavigation.getRootState()?.routes) || [];
  // Back from another tab goes to the first tab, so the tab history counts too.
  const pages = routes.reduce((sum, { state }) => sum + (state?.history?.length ?? 1), 0);
  return {
    path: `/${routes.at(-1)?.name ?? ''}`,
    backSteps: Math.max(pages - 1, 0) + countBackActions(),
  };
}
