import { type ComponentProps, useImperativeHandle, useState } from 'react';
import { StyleSheet, type TextInput as PlainInput, View } from 'react-native';

import { Text, useTextScale } from '../Text';
import { TextInput } from '../TextInput';
import { between, colors, hp, largestScale, type } from '../theme';
import { useControl } from './rowState';

/**
 * An input that fills its box, or its `flex` of it, and has one line unless `multiline`. So an entry
 * is enlarged only as far as it stays whole, and a hint that may be too long is drawn behind the
 * input, a little smaller and on as many lines as it needs.
 */
export function FieldInput({ ref, style, ...props }: ComponentProps<typeof TextInput>) {
  const { value, multiline, placeholder = '', placeholderTextColor = colors.faint } = props;
  const [input, a11yProps] = useControl<PlainInput>(value);
  useImperativeHandle(ref, () => input.current!, [input]);

  const { flex = 1, fontSize = type.body.fontSize, ...own } = StyleSheet.flatten(style) ?? {};
  const scale = useTextScale();
  const [width, setWidth] = useState(Infinity);
  /** Up to which scale its words surely fit into the line. */
  const fittingScale = multiline
    ? Infinity
    : width / (estimateWidth(value || placeholder) * fontSize);
  const wraps = !value && fittingScale < scale;
  const hintSize = Math.min(fontSize, type.note.fontSize);
  return (
    <View
      // Beneath another page a browser gives it no width.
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

/** In font sizes. */
const estimateWidth = (text: string) => [...text].reduce((sum, char) => sum + widthOf(char), 0);

function widthOf(char: string) {
  // Chinese, Japanese and Korean signs are square, and rounded up to whole points.
  if (char >= '\u2e80') return 1.05;
  return /[A-Z]/.test(char) ? 0.75 : 0.6;
}

const styles = StyleSheet.create({
  place: { alignSelf: 'stretch', flexDirection: 'row', minWidth: 0 },
  input: {
    flex: 1,
    minWidth: 0,
    // The box shows the focus.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  area: { paddingVertical: hp(12), textAlignVertical: 'top' },
  hint: { alignSelf: 'center', flex: 1, paddingVertical: hp(2) },
  overHint: { height: '100%', position: 'absolute', width: '100%' },
});
