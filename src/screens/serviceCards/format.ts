/*
 * Turns a card's dates and status code into display text, with the translated "unknown" standing
 * in for a missing date or a code without a text.
 */
import { type Timestamp } from '@/contract/read';
import { type ServiceCardInstance } from '@/contract/serviceCards';
import { type Texts, type Translate } from '@/i18n/useTexts';
import { formatDate } from '@/services/dates';

/** A card's dates don't depend on the time zone, so a date string is only reordered, not parsed. */
function formatUTCDate(t: Translate, date?: Timestamp): string {
  // An empty string and the number 0 end here too, not just undefined.
  if (!date) return t('common.default_unknown');
  // Strings skip formatDate: '2027-01-31 00:00:00' is cut at the space, split at the hyphens and
  // becomes '31/01/2027'.
  if (typeof date === 'number') return formatDate(date, 'day/mon/year');
  return date.split(/[ T]/)[0].split('-').reverse().join('/');
}

export const validity = (
  t: Translate,
  { effectiveDate, expiration }: Pick<ServiceCardInstance, 'effectiveDate' | 'expiration'>,
) => `${formatUTCDate(t, effectiveDate)} - ${formatUTCDate(t, expiration)}`;

export const statusName = ({ t, tCode }: Texts, status?: number) =>
  tCode('serviceCard.ServiceCardDetail.statusSelect', String(status)) ??
  t('common.default_unknown');

export const invalidRed = '#FF3B30';
