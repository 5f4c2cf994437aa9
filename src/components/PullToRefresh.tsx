import { RefreshControl, type RefreshControlProps } from 'react-native';

import { useTexts } from '@/i18n/useTexts';

import { colors } from './theme';
import { useBusy } from './useBusy';

/** A scroll view's `refreshControl`. On Android and web, `rest` includes the view as `children`. */
export function PullToRefresh({
  run,
  ...rest
}: Partial<RefreshControlProps> & { run: () => Promise<unknown> }) {
  const { t } = useTexts();
  const [busy, pull] = useBusy(run);
  return (
    <RefreshControl
      refreshing={busy}
      onRefresh={pull}
      title={t(busy ? 'refreshing' : 'pull_refresh')}
      titleColor={colors.soft}
      tintColor={colors.accent}
      colors={[colors.accent]}
      progressBackgroundColor={colors.box}
      {...rest}
    />
  );
}
