import { type ComponentProps, useImperativeHandle, useState } from 'react';
import { StyleSheet, type TextInput as PlainInput, View } from 'react-native';

import { Text, useTextScale } from '../Text';
import { TextInput } from '../TextInput';
import { between, colors, hp, largestScale, type } from '../theme';
import { useControl } from './rowState';

/**
 * An input that fills its `FieldBox`, or its `flex` share of it. A single-line input can't wrap, so
 * its text scales up only as far as it still fits. A placeholder that may not fit is rendered as
 * smaller, wrapping text behind the input.
 */
export function FieldInput({ ref, style, ...props }: ComponentProps<typeof TextInput>) {
  const { value, multiline, placeholder = '', placeholderTextColor = colors.faint } = props;
  const [input, a11yProps] = useControl<PlainInput>(value);
  useImperativeHandle(ref, () => input.current!, [input]);

  const { flex = 1, fontSize = type.field.fontSize, ...own } = StyleSheet.flatten(style) ?? {};
  const scale = useTextScale();
  const [width, setWidth] = useState(Infinity);
  /** The largest font scale at which the text is sure to fit on one line. */
  const fittingScale = multiline
    ? Infinity
    : width / (estimateWidth(value || placeholder) * fontSize);
  const wraps = !value && fittingScale < scale;
  const hintSize = Math.min(fontSize, type.note.fontSize);
  return (
    <View
      // In a browser a covered page reports zero width.
      onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && setWidth(layout.width)}
      style={[styles.place, { flex }]}
    >
      {wraps && (
        <Text
          aria-hidden
          style={[styles.hint, { color: placeholderTextColor, fontSize: hintSize }]}
        >
          {placeholder}
        </Text>
      )}
      <TextInput
        ref={input}
        {...a11yProps}
        // A field of several lines grows with its text. If it could scroll as well, iOS would scroll
        // it instead of the page, and leave it behind the keyboard.
        scrollEnabled={!multiline}
        {...props}
        maxFontSizeMultiplier={value ? between(1, fittingScale, largestScale) : undefined}
        placeholderTextColor={wraps ? 'transparent' : placeholderTextColor}
        style={[
          styles.input,
          multiline && [styles.area, { minHeight: hp(96) * scale }],
          wraps && styles.overHint,
          { fontSize },
          own,
        ]}
      />
    </View>
  );
}

/** Estimates the maximum width of a string, in multiples of the font size. */
const estimateWidth = (text: string) => [...text].reduce((sum, char) => sum + widthOf(char), 0);

function widthOf(char: string) {
  // CJK characters are square, and their width is rounded up to whole points.
  if (char >= '\u2e80') return 1.05;
  return /[A-Z]/.test(char) ? 0.75 : 0.6;
}

const styles = StyleSheet.create({
  place: { alignSelf: 'stretch', flexDirection: 'row', minWidth: 0 },
  input: {
    flex: 1,
    minWidth: 0,
    // Hides the browser's outline, since `FieldBox` shows the focus.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  area: { paddingVertical: hp(12), textAlignVertical: 'top' },
  hint: { alignSelf: 'center', flex: 1, paddingVertical: hp(2) },
  overHint: { height: '100%', position: 'absolute', width: '100%' },
});
