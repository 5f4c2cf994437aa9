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

/** Service cards. Paths are relative to `account/{accountId}/`. */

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

/** A type of card that a store offers: a row of GET `retailer/service-card/templates`. */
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

/** The error code for deleting a card type of which cards have already been issued. */
export const typeInUse = 601001;

/** `all` is for filters only. */
export const ServiceCardStatus = { all: 999, balance: 0, invalid: 1 } as const;

/** Issue date filters: 1 is this month, -n the last n months, and 12 this year. */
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

/** Where a card is accepted: at every retailer, or only at the listed ones. */
export const RedemptionCategory = { universal: 999, designated: 200 } as const;

export const RedemptionConfig = record({ category: optional(number), retailers: list(id) });
export type RedemptionConfig = Read<typeof RedemptionConfig>;

const card = {
  /** The type's title on the day of issue. */
  titleSnapshot: orElse(anyText, ''),
  status: optional(number),
  /** "yyyy-mm-dd", optionally followed by a space and a time. */
  effectiveDate: optional(timestamp),
  expiration: optional(timestamp),
  times: orElse(number, 0),
  used: orElse(number, 0),
};

/**
 * An issued card: a row of GET `retailer/service-card/instances` and
 * `customer/service-card/instances`.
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
  /** Required, so that an empty response isn't mistaken for a card without a QR code. */
  status: number,
  qrCode: optional(text),
  serviceCardTemplateSnapshot: optional(json(record({ termsConditions: optional(text) }))),
});
export type OwnCard = Read<typeof OwnCard>;

/** An entry of POST `retailer/batch-details`, whose body is a plain array of ids. */
export const CardRetailer = record({
  name: optional(text),
  address1: optional(text),
  city: optional(text),
  ralloMobile: optional(text),
});
export type CardRetailer = Read<typeof CardRetailer>;

/** A row of GET `service-card/used-log?instanceId=`, which returns all uses in one page. */
export const CardUse = record({
  verifiedName: optional(text),
  verifiedAt: optional(timestamp),
});
export type CardUse = Read<typeof CardUse>;

/** POST `customer/service-card/instances/redeem` redeems one use of a card. */
export interface RedeemCardRequest {
  /** The content of the card's QR code. */
  qrcode: string;
  verifiedById: number;
  /** 1: the retailer, 2: an employee. */
  verifiedByType: 1 | 2;
}

export const RedeemedCard = record({
  customerName: orElse(anyText, ''),
  customerPhone: orElse(anyText, ''),
  /** The card's title: the service that it is for. */
  titleSnapshot: orElse(anyText, ''),
});
export type RedeemedCard = Read<typeof RedeemedCard>;
