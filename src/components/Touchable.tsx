import { type ReactNode, type Ref } from 'react';
import {
  Platform,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type View,
  type ViewStyle,
} from 'react-native';

export interface TouchableProps extends Omit<PressableProps, 'style' | 'children'> {
  ref?: Ref<View>;
  /** The name that screen readers announce. */
  label: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The base of all pressable elements. It fades while pressed. */
export function Touchable({ label, style, disabled, ...props }: TouchableProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-disabled={disabled ?? undefined}
      disabled={disabled}
      {...props}
      {...(Platform.OS === 'web' && webAriaProps(props))}
      style={({ pressed }) => [style, pressed && styles.pressed]}
    />
  );
}

/**
 * Adapts ARIA props for browsers, which are stricter than phones. A button may be "current" but not
 * "selected" or "required", and a combobox takes its value from its text content.
 */
const webAriaProps = ({ role = 'button', ...states }: PressableProps) => ({
  'aria-valuetext': undefined,
  ...(role === 'button' && {
    'aria-current': states['aria-selected'] || undefined,
    'aria-required': undefined,
    'aria-selected': undefined,
  }),
});

const tickable = ['checkbox', 'radio', 'tab', 'combobox'].map((role) => `div[role=${role}]`).join();

// react-native-web activates only buttons with the space bar. This adds the roles above.
globalThis.document?.addEventListener('keydown', (event) => {
  const { key, repeat, target } = event;
  if (key !== ' ' || !(target instanceof HTMLElement) || !target.matches(tickable)) return;
  event.preventDefault();
  if (!repeat) target.click();
});

let lastClicked: Element | null = null;

// In a browser the next page appears at once, possibly with a button under the pointer. The second
// click of a double click must not press that button and confirm something the user hasn't read.
globalThis.document?.addEventListener(
  'click',
  (event) => {
    const control = event.target instanceof Element ? event.target.closest('button') : null;
    if (event.detail <= 1) lastClicked = control;
    else if (control && control !== lastClicked) event.stopPropagation();
  },
  { capture: true },
);

const styles = StyleSheet.create({ pressed: { opacity: 0.6 } });
