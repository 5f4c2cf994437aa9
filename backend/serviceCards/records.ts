/*
 * Turns stored cards and card types into the records that the routes send. Counts and status are
 * worked out from the cards on each call, so there is no second copy to keep in step after a card
 * is issued or redeemed.
 */
import { type Id } from '@/contract/read';
import { ServiceCardStatus, type ServiceCardTemplate } from '@/contract/serviceCards';

import { retailers } from '../locator/retailers';
import { type Programme } from '../shared/programme';
import { type Card, type CardType, statusOf } from './cards';
import { cards } from './examples';

export const cardsOfType = (programme: Programme, id: number) =>
  cards(programme).filter(({ template }) => template.id === id);

export function typeRecord(programme: Programme, type: CardType): ServiceCardTemplate {
  const issued = cardsOfType(programme, type.id);
  // Suspended, expired and used-up cards count as issued but not as active. The car wash examples
  // give 49 issued and 43 active: five are suspended and one has expired.
  const active = issued.filter((card) => statusOf(card) === ServiceCardStatus.balance);
  return { ...type, issued: issued.length, activated: active.length };
}

/**
 * The result follows the order of the retailers, not of the ids. Unknown ids drop out without an
 * error, and repeated ones give one entry.
 */
export const shopsOf = (programme: Programme, ids: Id[]) =>
  retailers(programme).filter(({ id }) => ids.includes(id));

/** A card in response format, without the QR code, which only the holder may see. */
export const cardRecord = (programme: Programme, card: Card) => ({
  id: card.id,
  titleSnapshot: card.template.title,
  status: statusOf(card),
  customerName: card.customerName,
  customerPhone: card.customerPhone,
  effectiveDate: `${card.effectiveDate} 00:00:00`,
  expiration: `${card.expiration} 23:59:59`,
  times: card.times,
  used: card.uses.length,
  redemptionConfig: JSON.stringify(card.takenAt),
  redemptionRetailers: shopsOf(programme, card.takenAt.retailers).map(({ name, ralloMobile }) => ({
    name,
    phone: ralloMobile,
  })),
  serviceCardTemplateSnapshot: JSON.stringify(card.template),
});
