import { retentionPeriods } from '@/api/account';
import { type Id } from '@/contract/read';
import { useTexts } from '@/i18n/useTexts';
import { useQuery } from '@/services/queries';

import { HalfPicker } from '../pickers/HalfPicker';
import { type PickerProps } from '../pickers/PickerField';

/** KR: the periods for which a customer's personal data may be stored. Undefined while loading. */
export const useRetentionPeriods = (enabled = true) => useQuery(enabled && retentionPeriods()).data;

interface Props extends PickerProps {
  /** The period's code, sent as `expirationType`. */
  value?: Id | null;
  onChange: (expirationType: Id) => void;
}

/** A picker for the retention period. Its name in a form's rules is `expirationType`. */
export function RetentionPeriodField({ value, onChange, ...field }: Props) {
  const { t } = useTexts();
  const { data, error } = useQuery(retentionPeriods());
  return (
    <HalfPicker
      name="expirationType"
      label={t('common.name.piiValidPeriod')}
      placeholder={t('common.placeholder.piiValidPeriod')}
      required
      {...field}
      options={data}
      loadError={error}
      value={{ id: value }}
      onChange={({ id }) => onChange(id)}
    />
  );
}
