/*
 * Presents a retailer's strike warning as a prompt and as an icon that opens the same prompt. Both
 * take their text from the state's translation key and draw the icon through `Sign`. The icon
 * passes no `goOn`, so confirming there has no follow-up action.
 */
import { StyleSheet, View } from 'react-native';

import { hp, minTouchSize } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { t } from '@/i18n';
import { useTexts } from '@/i18n/useTexts';
import { showPrompt } from '@/services/prompt';

import { type Warned } from './strikes';
import { WarningIcon } from './WarningIcon';

/** Shows the warning for a retailer's strikes. `goOn` runs when the retailer confirms it. */
export const showStrikes = (state: Warned, goOn?: () => void) =>
  showPrompt({
    iconElement: <Sign state={state} size={36} />,
    title: '',
    message: t(`three_strike.tips.${state}`),
    confirm: { action: goOn },
    cancel: false,
  });

/** The warning icon beside a retailer's counts. Pressing it shows the warning. */
export const StrikeNotice = ({ state }: { state: Warned }) => {
  // Shadows the imported `t`, which `showStrikes` needs because it is a plain function and can't
  // call a hook.
  const { t } = useTexts();
  return (
    <Touchable
      label={t(`three_strike.tips.${state}`)}
      onPress={() => showStrikes(state)}
      style={styles.notice}
    >
      <Sign state={state} size={26} />
    </Touchable>
  );
};

/**
 * `size` is scaled by `hp` once for the box and once for the icon, so the two match.
 */
const Sign = ({ state, size }: { state: Warned; size: number }) => (
  <View style={{ height: hp(size), width: hp(size) }}>
    <WarningIcon state={state} size={hp(size)} />
  </View>
);

const styles = StyleSheet.create({
  notice: {
    alignItems: 'center',
    height: minTouchSize,
    justifyContent: 'center',
    width: minTouchSize,
  },
});
