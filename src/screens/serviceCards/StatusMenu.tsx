/*
 * Offers the values of `ServiceCardStatus` in a drop-down, named by `statusName`, and passes the
 * chosen id to the parent, which holds the current value.
 */
import { type Ref } from 'react';

import { DropDown } from '@/components/pickers/DropDown';
import { ServiceCardStatus } from '@/contract/serviceCards';
import { useTexts } from '@/i18n/useTexts';

import { statusName } from './format';

interface Props {
  value: number;
  onChange: (status: number) => unknown;
  /**
   * Lets the parent open the menu from elsewhere, as `OwnCards` does from its title.
   */
  ref?: Ref<{ show: () => void }>;
}

/** The status filter of a card list, placed at the right above the list. */
export function StatusMenu({ value, onChange, ref }: Props) {
  const texts = useTexts();
  return (
    <DropDown
      ref={ref}
      side="right"
      label="Status"
      options={Object.values(ServiceCardStatus).map((id) => ({ id, name: statusName(texts, id) }))}
      value={value}
      onChange={({ id }) => void onChange(id)}
    />
  );
}
