import { useTexts } from '@/i18n/useTexts';

import { FormText } from '../forms/FormText';

const longest = 100;

/** What the retailer has to say beside the evidence, with a count of its characters. */
export function CommentField({
  value,
  onChange,
}: {
  value: string;
  onChange: (value: string) => void;
}) {
  const { t } = useTexts();
  return (
    <FormText
      label={t('upload_images.other_comments.title')}
      note={`${value.length}/${longest} ${t('upload_images.other_comments.character')}`}
      placeholder={t('upload_images.other_comments.placeholder')}
      multiline
      maxLength={longest}
      value={value}
      onChangeText={onChange}
    />
  );
}
