import {
  ActivityIndicator,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';

import { Icon } from './Icon';
import { Text } from './Text';
import { colors, hp, minTouchSize, wp } from './theme';
import { Touchable } from './Touchable';
import { useBusy } from './useBusy';

interface Props {
  title: string;
  /** Shown before the title. */
  icon?: ImageSourcePropType;
  /** `main` for the page's primary action, `quiet` for all others. */
  kind?: 'main' | 'quiet';
  disabled?: boolean;
  /** The button looks disabled but can be pressed, so that it can explain what is missing. */
  dim?: boolean;
  /** If this returns a promise, the button shows a spinner and ignores presses until it settles. */
  onPress: () => unknown;
  style?: StyleProp<ViewStyle>;
}

export function Button({ title, icon, kind = 'main', disabled, dim, onPress, style }: Props) {
  const [busy, press] = useBusy(onPress);
  const color = kind === 'main' ? colors.onAccent : colors.accent;
  return (
    <Touchable
      label={title}
      aria-busy={busy}
      disabled={disabled || busy}
      onPress={press}
      style={[styles.button, styles[kind], (disabled || dim) && styles.disabled, style]}
    >
      {icon && !busy && <Icon source={icon} size={20} />}
      {busy ? (
        <ActivityIndicator aria-hidden color={color} />
      ) : (
        <Text style={[styles.title, { color }]}>{title}</Text>
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    borderRadius: wp(26),
    flexDirection: 'row',
    gap: wp(10),
    justifyContent: 'center',
    minHeight: Math.max(minTouchSize, hp(50)),
    paddingHorizontal: wp(20),
    paddingVertical: hp(6),
  },
  main: { backgroundColor: colors.accent },
  quiet: { borderColor: colors.accent, borderWidth: 1 },
  disabled: { opacity: 0.4 },
  title: { flexShrink: 1, fontSize: hp(17), fontWeight: '600', textAlign: 'center' },
});
