import {
  anyText,
  id,
  json,
  list,
  number,
  optional,
  orElse,
  type Read,
  record,
  text,
  timestamp,
} from './read';

/** Service cards. Paths stand below `account/{accountId}/`. */

/** POST `retailer/service-card/templates/create` */
export interface CardTypeRequest {
  title: string;
  /** "icon01" to "icon13". */
  icon: string;
  /** Such as "#B3B3B3". */
  color: string;
  termsConditions: string;
  retailerId: number;
}

/** A type of card that a store offers. GET `retailer/service-card/templates` answers a page of these. */
export const ServiceCardTemplate = record({
  id: number,
  title: orElse(anyText, ''),
  icon: optional(text),
  color: optional(text),
  termsConditions: optional(anyText),
  /** How many cards of the type there are, and how many of them can still be used. */
  issued: orElse(number, 0),
  activated: orElse(number, 0),
});
export type ServiceCardTemplate = Read<typeof ServiceCardTemplate>;

/** POST `retailer/service-card/templates/delete/{id}` refuses with this once a card has been issued. */
export const typeInUse = 601001;

/** `all` is for filters only. */
export const ServiceCardStatus = { all: 999, balance: 0, invalid: 1 } as const;

/** When cards were issued: in this month, in the last so many months, in this year. */
export const dateRanges = [1, -3, -6, -12, -24, 12] as const;

/** The most uses that a card can have. */
export const maxCardUses = 50;

/** POST `retailer/service-card/instances/create` */
export interface IssueCardRequest {
  templateId: number;
  type: 3;
  customerName: string;
  /** Without the dialling code. */
  customerPhone: string;
  times: number;
  /** The first and the last day, "yyyy-mm-dd". */
  effectiveDate: string;
  expiration: string;
}

/** Where a card is taken: by every retailer, or by those whom it names. */
export const RedemptionCategory = { universal: 999, designated: 200 } as const;

export const RedemptionConfig = record({ category: optional(number), retailers: list(id) });
export type RedemptionConfig = Read<typeof RedemptionConfig>;

const card = {
  /** The type's title on the day of issue. */
  titleSnapshot: orElse(anyText, ''),
  status: optional(number),
  /** "yyyy-mm-dd", perhaps with a time behind a blank. */
  effectiveDate: optional(timestamp),
  expiration: optional(timestamp),
  times: orElse(number, 0),
  used: orElse(number, 0),
};

/**
 * A card that was issued. GET `retailer/service-card/instances` and
 * `customer/service-card/instances` answer a page of these.
 */
export const ServiceCardInstance = record({
  ...card,
  id: number,
  customerName: optional(text),
  customerPhone: optional(text),
  redemptionConfig: optional(json(RedemptionConfig)),
  redemptionRetailers: orElse(list(record({ name: optional(text), phone: optional(text) })), []),
});
export type ServiceCardInstance = Read<typeof ServiceCardInstance>;

/** GET `customer/service-card/instances/{id}` */
export const OwnCard = record({
  ...card,
  /** Required, so that a reply without a card doesn't pass for a card without a code. */
  status: number,
  qrCode: optional(text),
  serviceCardTemplateSnapshot: optional(json(record({ termsConditions: optional(text) }))),
});
export type OwnCard = Read<typeof OwnCard>;

/** POST `retailer/batch-details` takes a bare list of ids and answers a list of these. */
export const CardRetailer = record({
  name: optional(text),
  address1: optional(text),
  city: optional(text),
  ralloMobile: optional(text),
});
export type CardRetailer = Read<typeof CardRetailer>;

/** GET `service-card/used-log?instanceId=` answers one page with all of a card's uses. */
export const CardUse = record({
  verifiedName: optional(text),
  verifiedAt: optional(timestamp),
});
export type CardUse = Read<typeof CardUse>;

/** POST `customer/service-card/instances/redeem` uses up one of a card's uses. */
export interface RedeemCardRequest {
  /** What the card's QR code says. */
  qrcode: string;
  verifiedById: number;
  /** 1: the retailer, 2: an employee. */
  verifiedByType: 1 | 2;
}

export const RedeemedCard = record({
  customerName: orElse(anyText, ''),
  customerPhone: orElse(anyText, ''),
  /** The service for which the card stands. */
  titleSnapshot: orElse(anyText, ''),
});
export type RedeemedCard = Read<typeof RedeemedCard>;
