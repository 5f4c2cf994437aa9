import { type ReactNode, type Ref } from 'react';
import { type TextInput, type TextInputProps } from 'react-native';

import { FieldInput } from './FieldInput';
import { affix, FieldBox, fieldBox, FormRow, type RowProps } from './FormRow';

type Props = RowProps &
  TextInputProps & {
    ref?: Ref<TextInput>;
    /** Words or an element inside the field, before and after what is typed. */
    prefix?: ReactNode;
    suffix?: ReactNode;
  };

/** A row in which something is typed. */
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
