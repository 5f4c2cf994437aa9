/*
 * Puts a text input and a search icon in a form field's box, with the placeholder doubling as the
 * accessible name. The caller's other props are spread last, so they override defaults such as
 * `returnKeyType`.
 */
import { type TextInputProps } from 'react-native';

import { useTexts } from '@/i18n/useTexts';

import { FieldInput } from '../forms/FieldInput';
import { FieldBox } from '../forms/FormRow';
import { Icon } from '../Icon';
import { images } from '../images';

/** The search field that replaces the heading of a long list. */
export function PickerSearch({ placeholder, ...input }: TextInputProps) {
  const { t } = useTexts();
  const text = placeholder ?? t('common.placeholder.search');
  return (
    <FieldBox>
      <Icon source={images.searchWhiteIcon} size={18} />
      <FieldInput
        role="searchbox"
        aria-label={text}
        placeholder={text}
        selectTextOnFocus
        returnKeyType="done"
        {...input}
      />
    </FieldBox>
  );
}
