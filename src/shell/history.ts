import { countBackActions, onBackActionsChange, runTopBackAction } from '@/components/backActions';
import { type HistoryPosition, syncHistory } from '@/platform/history';
import { rootNavigation } from '@/services/navigation';

/** Gives the browser's Back its meaning: what is on top closes first, then a step, then the page. */
export function followHistory(): () => void {
  const history = syncHistory(whereabouts, goBack);
  const ends = [
    rootNavigation.addListener('ready', history.update),
    rootNavigation.addListener('state', history.update),
    onBackActionsChange(history.update),
    history.end,
  ];
  return () => ends.forEach((end) => end());
}

function goBack() {
  if (!runTopBackAction() && rootNavigation.isReady() && rootNavigation.canGoBack()) {
    rootNavigation.goBack();
  }
}

/**
 * Addresses name the screen and nothing else: records, codes and tokens don't belong there. Every
 * start is at `Splash`, whatever the address.
 */
function whereabouts(): HistoryPosition {
  const routes = (rootNavigation.isReady() && rootNavigation.getRootState()?.routes) || [];
  // From another tab, back leads to the first.
  const pages = routes.reduce((sum, { state }) => sum + (state?.history?.length ?? 1), 0);
  return {
    path: `/${routes.at(-1)?.name ?? ''}`,
    backSteps: Math.max(pages - 1, 0) + countBackActions(),
  };
}
