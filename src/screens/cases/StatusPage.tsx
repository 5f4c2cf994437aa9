import { type ReactNode } from 'react';

import { DropDown } from '@/components/pickers/DropDown';
import { Screen } from '@/components/Screen';
import { useTexts } from '@/i18n/useTexts';

import { statusName } from './caseStatus';

interface Props {
  /** The filter's options, starting with "All". */
  statuses: { id: number; name: string }[];
  status: number;
  onChange: (status: number) => void;
  children: ReactNode;
}

/** The screen around every case list. Pressing its title opens the status filter. */
export function StatusPage({ statuses, status, onChange, children }: Props) {
  const texts = useTexts();
  return (
    <Screen
      scroll={false}
      title={
        <DropDown
          label={texts.t('my_cases_retailer.title')}
          options={statuses}
          value={status}
          unlisted={statusName(texts, status)}
          onChange={({ id }) => onChange(id)}
        />
      }
    >
      {children}
    </Screen>
  );
}
