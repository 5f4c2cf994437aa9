import { type ComponentProps, useState } from 'react';

import { FormText } from './FormText';

interface Props extends Omit<ComponentProps<typeof FormText>, 'error' | 'value'> {
  value: string;
  /** What is wrong with the text as it stands. */
  wrong: string | false | undefined;
}

/** A row that says what is wrong with its text once it has been left, and not while it is typed. */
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
