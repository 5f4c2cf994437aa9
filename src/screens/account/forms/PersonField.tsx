/*
 * Turns one field description into the matching input, bound to the form's values. The parent owns
 * those values: each input reads them from `form` and reports just its changes through `onChange`.
 * The one state kept here is whether the user is typing, which delays the email error.
 */
import { useState } from 'react';
import { type TextInputProps } from 'react-native';

import { FormText } from '@/components/forms/FormText';
import { MobileField, PersonFactField } from '@/components/forms/personFields';
import { RetentionPeriodField } from '@/components/forms/RetentionPeriodField';
import { useTexts } from '@/i18n/useTexts';

import { type Field } from './descriptions';
import { type Entries, type Form, rules } from './rules';

interface Props {
  field: Field;
  form: Form;
  onChange: (changes: Entries) => void;
}

/**
 * Looked up by field name. A field without an entry spreads undefined, which adds no props.
 */
const keyboards: Record<string, TextInputProps> = {
  name: { autoCapitalize: 'words' },
  email: { inputMode: 'email', autoCapitalize: 'none', autoCorrect: false },
};

export function PersonField({ field, form, onChange }: Props) {
  const { t } = useTexts();
  // These three are handled here, and the label and placeholder are keys that still need
  // translating. The remaining properties go to the input unchanged.
  const { is, label, placeholder, ...fieldProps } = field;
  const { market } = form;
  const row = { ...fieldProps, label: t(label) };
  // The email format error is hidden while the user is still typing.
  const [typing, setTyping] = useState(false);

  switch (is) {
    case 'phone':
      return (
        <MobileField
          {...row}
          market={market}
          value={form.phone ?? ''}
          onChange={(phone) => onChange({ phone })}
        />
      );
    case 'postalCode':
    case 'postalCodeAndCity':
    case 'gender':
    case 'birthYear':
      return (
        <PersonFactField {...row} fact={is} market={market} person={form} onChange={onChange} />
      );
    case 'period':
      return (
        <RetentionPeriodField
          {...row}
          value={form.expirationType}
          onChange={(expirationType) => onChange({ expirationType })}
        />
      );
    // Any other field is plain text, stored in the form under its own name.
    default:
      return (
        <FormText
          name={is}
          {...row}
          {...keyboards[is]}
          placeholder={placeholder && t(placeholder)}
          error={
            is === 'email' && !typing && rules.newEmailFormat(form) ? t('email_format') : undefined
          }
          value={form[is] ?? ''}
          onChangeText={(text) => {
            // While 'ab' is being typed as an email, no error shows; leaving the field brings it
            // up.
            setTyping(true);
            onChange({ [is]: text });
          }}
          onBlur={() => {
            // Spaces are trimmed only on leaving the field. Trimming at each change would remove
            // the space after a first name before the next word could be typed.
            setTyping(false);
            onChange({ [is]: form[is]?.trim() });
          }}
        />
      );
  }
}
