import { CheckedText } from '@/components/forms/CheckedText';
import { FormCheckbox } from '@/components/forms/FormCheckbox';
import { FormRow } from '@/components/forms/FormRow';
import { must } from '@/components/forms/rules';
import { images } from '@/components/images';
import { useTexts } from '@/i18n/useTexts';

interface Entries {
  goodWill: boolean;
  mileage: string;
}

/** An empty mileage is valid, although the field is marked as required. */
const isWhole = (mileage: string) => /^([1-9]\d*)?$/.test(mileage.trim());

export const wholeMileage = (mileage: string) =>
  must('mileage', isWhole(mileage), 'validate.mileage_input_tip');

/** IN: the goodwill checkbox and mileage field below the evidence. */
export function GoodWillAndMileage({
  goodWill,
  mileage,
  onChange,
}: Entries & { onChange: (entries: Partial<Entries>) => void }) {
  const { t } = useTexts();

  return (
    <>
      <FormRow
        label={t('validate.good_will_title')}
        icon={images.aboutIcon}
        hint={t('validate.good_will_desc')}
      >
        <FormCheckbox
          label={t('validate.good_will')}
          value={goodWill}
          onChange={(value) => onChange({ goodWill: value })}
        />
      </FormRow>
      <CheckedText
        name="mileage"
        label={t('validate.mileage')}
        required
        placeholder={t('validate.mileage_input_placeholder')}
        suffix={t('validate.km')}
        inputMode="numeric"
        value={mileage}
        // Strip only the first separator, so that a pasted "1,000.5" doesn't become 10005.
        onChangeText={(text) => onChange({ mileage: text.replace(/\D+/, '') })}
        wrong={!isWhole(mileage) && t('validate.mileage_input_tip')}
      />
    </>
  );
}
