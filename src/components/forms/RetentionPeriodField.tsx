import { retentionPeriods } from '@/api/account';
import { type Id } from '@/contract/read';
import { useTexts } from '@/i18n/useTexts';
import { useQuery } from '@/services/queries';

import { HalfPicker } from '../pickers/HalfPicker';
import { type PickerProps } from '../pickers/PickerField';

/** KR: for how long a customer's personal information may be kept. Absent until they are known. */
export const useRetentionPeriods = (enabled = true) => useQuery(enabled && retentionPeriods()).data;

interface Props extends PickerProps {
  /** The period's code, as requests carry it in `expirationType`. */
  value?: Id | null;
  onChange: (expirationType: Id) => void;
}

/** Its name for a form's rules is `expirationType`. */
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
