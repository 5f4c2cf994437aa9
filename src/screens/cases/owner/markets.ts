import { type TextKey } from '@/i18n/types';
import { country, type Market } from '@/services/markets';

interface OwnerRules {
  /** Shows the DOT code after the serial number instead of on its own line. */
  dotBehindSerialNumber?: boolean;
  /** Shown below the retailer in a case's details. */
  reminder?: TextKey;
}

const rules: Partial<Record<Market, OwnerRules>> = {
  KR: { dotBehindSerialNumber: true, reminder: 'select_retailer_reminder' },
};

export const ownerRules = (): OwnerRules => rules[country()] ?? {};
