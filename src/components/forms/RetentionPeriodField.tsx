import { useQuery } from '@tanstack/react-query';

import { useTexts } from '@/i18n/useTexts';
import { queries, untilThere } from '@/services/queries';
import { readSettings } from '@/services/settings';

import { HalfPicker } from '../pickers/HalfPicker';
import { type PickerProps } from '../pickers/PickerField';

interface Period {
  id: number;
  name: string;
}

/** KR: for how long a customer's personal information may be kept. Absent until they are known. */
export const useRetentionPeriods = (enabled = true): Period[] | undefined =>
  useQuery(
    { queryKey: ['retention periods'], queryFn: readPeriods, ...untilThere, enabled },
    queries,
  ).data;

async function readPeriods(): Promise<Period[]> {
  const settings = await readSettings('user_setting');
  if (!settings) throw new Error('no retention periods');
  return (settings.expiration_type ?? []).map(({ code, desc }) => ({ id: code, name: desc }));
}

interface Props extends PickerProps {
  /** The period's code, as requests carry it in `expirationType`. */
  value?: number | null;
  onChange: (expirationType: number) => void;
}

/** Its name for a form's rules is `expirationType`. */
export function RetentionPeriodField({ value, onChange, ...field }: Props) {
  const { t } = useTexts();
  return (
    <HalfPicker
      name="expirationType"
      label={t('common.name.piiValidPeriod')}
      placeholder={t('common.placeholder.piiValidPeriod')}
      required
      {...field}
      options={useRetentionPeriods()}
      value={{ id: value }}
      onChange={({ id }) => onChange(id)}
    />
  );
}
