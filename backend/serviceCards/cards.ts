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

/** A card as a customer holds it: good for some uses between two days. */
export interface Card extends Omit<IssueCardRequest, 'templateId' | 'type'> {
  id: number;
  /** As it was on the day of issue. */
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

/** A card whose first day is still to come has its balance already. */
export const statusOf = (card: Card) =>
  card.suspended || isExpired(card) || isUsedUp(card)
    ? ServiceCardStatus.invalid
    : ServiceCardStatus.balance;

export const hasStatus = (card: Card, status: number) =>
  status === ServiceCardStatus.all || status === statusOf(card);

/** When one of the `dateRanges` begins. */
export function startOf(dateRange: number): Date {
  const now = new Date();
  if (dateRange < 0) return new Date(now.getFullYear(), now.getMonth() + dateRange, now.getDate());
  return new Date(now.getFullYear(), dateRange === 12 ? 0 : now.getMonth());
}
