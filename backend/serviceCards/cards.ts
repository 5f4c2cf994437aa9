import {
  type CardTypeRequest,
  type CardUse,
  type IssueCardRequest,
  type RedemptionConfig,
  ServiceCardStatus,
} from '@/contract/serviceCards';
import { isoDay } from '@/services/dates';

export interface CardType extends CardTypeRequest {
  id: number;
}

/** A card issued to a customer, valid for a number of uses between two dates. */
export interface Card extends Omit<IssueCardRequest, 'templateId' | 'type'> {
  id: number;
  /** A snapshot of the card type on the day of issue. */
  template: CardType;
  issuedAt: Date;
  qrCode: string;
  takenAt: RedemptionConfig;
  uses: CardUse[];
  suspended?: boolean;
}

export const today = () => isoDay(new Date());

export const isExpired = (card: Card) => card.expiration < today();

export const isUsedUp = (card: Card) => card.uses.length >= card.times;

/** A card that isn't effective yet still has the status `balance`. */
export const statusOf = (card: Card) =>
  card.suspended || isExpired(card) || isUsedUp(card)
    ? ServiceCardStatus.invalid
    : ServiceCardStatus.balance;

export const hasStatus = (card: Card, status: number) =>
  status === ServiceCardStatus.all || status === statusOf(card);

/** The start date of one of the `dateRanges`. */
export function startOf(dateRange: number): Date {
  const now = new Date();
  if (dateRange < 0) return new Date(now.getFullYear(), now.getMonth() + dateRange, now.getDate());
  return new Date(now.getFullYear(), dateRange === 12 ? 0 : now.getMonth());
}
