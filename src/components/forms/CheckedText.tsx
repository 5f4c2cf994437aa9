import { type ComponentProps, useState } from 'react';

import { FormText } from './FormText';

interface Props extends Omit<ComponentProps<typeof FormText>, 'error' | 'value'> {
  value: string;
  /** The error message for the current value, if it is invalid. */
  wrong: string | false | undefined;
}

/** A text row that shows its error after blur, and hides it again while the user types. */
export function CheckedText({ wrong, onChangeText, onBlur, ...field }: Props) {
  const [leftWith, setLeftWith] = useState<string>();
  const text = field.value.trim();

  return (
    <FormText
      {...field}
      error={(text === leftWith && wrong) || undefined}
      onChangeText={(typed) => {
        setLeftWith(undefined);
        onChangeText?.(typed);
      }}
      onBlur={(event) => {
        setLeftWith(text);
        onBlur?.(event);
      }}
    />
  );
}
