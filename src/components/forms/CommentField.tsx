import { useTexts } from '@/i18n/useTexts';

import { FormText } from './FormText';

const longest = 100;

interface Props {
  /** Defaults to "Other comments". */
  label?: string;
  value: string;
  onChange: (value: string) => void;
}

/** A short free-text comment with a character count. */
export function CommentField({ label, value, onChange }: Props) {
  const { t } = useTexts();
  return (
    <FormText
      label={label ?? t('upload_images.other_comments.title')}
      note={`${value.length}/${longest} ${t('upload_images.other_comments.character')}`}
      placeholder={t('upload_images.other_comments.placeholder')}
      multiline
      maxLength={longest}
      value={value}
      onChangeText={onChange}
    />
  );
}
