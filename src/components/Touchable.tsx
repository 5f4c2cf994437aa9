import { type ReactNode } from 'react';
import {
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';

export interface TouchableProps extends Omit<PressableProps, 'style' | 'children'> {
  /** What a press does, for those who don't see the picture. */
  label: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Anything that can be pressed. It answers at once, by growing paler. */
export function Touchable({ label, style, disabled, ...props }: TouchableProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-disabled={disabled ?? undefined}
      disabled={disabled}
      hitSlop={8}
      {...props}
      style={({ pressed }) => [style, pressed && styles.pressed]}
    />
  );
}

const styles = StyleSheet.create({ pressed: { opacity: 0.6 } });
