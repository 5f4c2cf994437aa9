import { type TextKey } from '@/i18n/types';
import { country, type Market } from '@/services/markets';

interface OwnerRules {
  /** The DOT code stands behind the serial number, and has no line of its own. */
  dotBehindSerialNumber?: boolean;
  /** Stands below the retailer of a case. */
  reminder?: TextKey;
}

const rules: Partial<Record<Market, OwnerRules>> = {
  KR: { dotBehindSerialNumber: true, reminder: 'select_retailer_reminder' },
};

export const ownerRules = (): OwnerRules => rules[country()] ?? {};
