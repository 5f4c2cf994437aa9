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
      {...props}
      {...(Platform.OS === 'web' && webAriaProps(props))}
      style={({ pressed }) => [style, pressed && styles.pressed]}
    />
  );
}

/**
 * Phones take any state for any role. For a browser a button is "current", not "selected", and never
 * "required"; the value of a field that opens a list is the text within it.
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

// In the browser the space bar presses buttons only; who goes by keyboard ticks boxes with it too.
globalThis.document?.addEventListener('keydown', (event) => {
  const { key, repeat, target } = event;
  if (key !== ' ' || !(target instanceof HTMLElement) || !target.matches(tickable)) return;
  event.preventDefault();
  if (!repeat) target.click();
});

let lastClicked: Element | null = null;

// A browser's next page is there at once, with its own button under the pointer. The second half of
// a double click was meant for the first button: it must not confirm what nobody has read.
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
