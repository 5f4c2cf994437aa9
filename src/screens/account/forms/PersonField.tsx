import { useState } from 'react';
import { type TextInputProps } from 'react-native';

import { FormText } from '@/components/forms/FormText';
import { BirthYearField, GenderField, PostalCodeField } from '@/components/forms/personFields';
import { RetentionPeriodField } from '@/components/forms/RetentionPeriodField';
import { useTexts } from '@/i18n/useTexts';
import { formatMobile } from '@/services/formats';
import { market as factsOf } from '@/services/markets';

import { type Field } from './descriptions';
import { type Entries, type Form, rules } from './rules';

interface Props {
  field: Field;
  form: Form;
  onChange: (changes: Entries) => void;
}

const keyboards: Record<string, TextInputProps> = {
  name: { autoCapitalize: 'words' },
  email: { inputMode: 'email', autoCapitalize: 'none', autoCorrect: false },
};

export function PersonField({ field, form, onChange }: Props) {
  const { t } = useTexts();
  const { is, label, placeholder, ...look } = field;
  const { market } = form;
  const row = { ...look, label: t(label) };
  // An address isn't wrong while it is being typed.
  const [typing, setTyping] = useState(false);

  switch (is) {
    case 'phone':
      return (
        <FormText
          name="phone"
          {...row}
          prefix={factsOf(market).dialingCode}
          placeholder={factsOf(market).mobileExample ?? t('sign_in.enter_mobile')}
          inputMode="numeric"
          value={form.phone ?? ''}
          onChangeText={(text) => onChange({ phone: formatMobile(text, market) })}
        />
      );
    case 'postalCode':
    case 'postalCodeAndCity':
      return (
        <PostalCodeField
          {...row}
          market={market}
          withCity={is === 'postalCodeAndCity'}
          value={form}
          onChange={onChange}
        />
      );
    case 'gender':
      return (
        <GenderField
          {...row}
          market={market}
          value={form.gender}
          onChange={(gender) => onChange({ gender })}
        />
      );
    case 'birthYear':
      return (
        <BirthYearField
          {...row}
          value={form.birthYear}
          onChange={(birthYear) => onChange({ birthYear })}
        />
      );
    case 'period':
      return (
        <RetentionPeriodField
          {...row}
          value={form.expirationType}
          onChange={(expirationType) => onChange({ expirationType })}
        />
      );
    default:
      return (
        <FormText
          name={is}
          {...row}
          {...keyboards[is]}
          placeholder={placeholder && t(placeholder)}
          fault={
            is === 'email' && !typing && rules.newEmailFormat(form) ? t('email_format') : undefined
          }
          value={form[is] ?? ''}
          onChangeText={(text) => {
            setTyping(true);
            onChange({ [is]: text });
          }}
          onBlur={() => {
            setTyping(false);
            onChange({ [is]: form[is]?.trim() });
          }}
        />
      );
  }
}
