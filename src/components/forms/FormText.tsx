import { type ReactNode, type Ref, useState } from 'react';
import { type TextInput as PlainInput, StyleSheet, type TextInputProps } from 'react-native';

import { TextInput } from '../TextInput';
import { hp, type } from '../theme';
import { affix, FieldBox, fieldBox, FormRow, type RowProps } from './FormRow';

type Props = RowProps &
  TextInputProps & {
    ref?: Ref<PlainInput>;
    /** Words or an element inside the field, before and after what is typed. */
    prefix?: ReactNode;
    suffix?: ReactNode;
  };

/** A row in which something is typed. */
export function FormText({
  label,
  required,
  icon,
  tip,
  note,
  labelStyle,
  prefix,
  suffix,
  style,
  onFocus,
  onBlur,
  ...input
}: Props) {
  const [focused, setFocused] = useState(false);
  return (
    <FormRow {...{ label, required, icon, tip, note, labelStyle }}>
      <FieldBox active={focused} style={input.editable === false && fieldBox.closed}>
        {affix(prefix)}
        <TextInput
          aria-label={label ?? input.placeholder}
          {...input}
          onFocus={(event) => {
            setFocused(true);
            onFocus?.(event);
          }}
          onBlur={(event) => {
            setFocused(false);
            onBlur?.(event);
          }}
          style={[styles.input, input.multiline && styles.area, style]}
        />
        {affix(suffix)}
      </FieldBox>
    </FormRow>
  );
}

const styles = StyleSheet.create({
  // The box shows the focus.
  input: { ...type.body, alignSelf: 'stretch', flex: 1, minWidth: 0, outlineWidth: 0 },
  area: { minHeight: hp(96), paddingVertical: hp(12), textAlignVertical: 'top' },
});
