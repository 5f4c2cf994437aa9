import { type ReactNode, type Ref } from 'react';
import { type TextInput, type TextInputProps } from 'react-native';

import { FieldInput } from './FieldInput';
import { affix, FieldBox, fieldBox, FormRow, type RowProps } from './FormRow';

type Props = RowProps &
  TextInputProps & {
    ref?: Ref<TextInput>;
    /** Text or elements shown inside the field, before and after the input. */
    prefix?: ReactNode;
    suffix?: ReactNode;
  };

/** A form row with a text input. */
export const FormText = ({
  name,
  label,
  hint,
  required,
  icon,
  tip,
  note,
  error,
  labelStyle,
  prefix,
  suffix,
  ...input
}: Props) => (
  <FormRow {...{ name, label, hint, required, icon, tip, note, error, labelStyle }}>
    <FieldBox style={input.editable === false && fieldBox.closed}>
      {affix(prefix)}
      <FieldInput aria-label={label ?? input.placeholder} {...input} />
      {affix(suffix)}
    </FieldBox>
  </FormRow>
);
