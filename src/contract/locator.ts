import { flag, number, optional, orElse, type Read, record, text, transform } from './read';

/** What any record of a retailer tells a customer. */
const shop = {
  /** The dealer code: what his QR code says, and what he is chosen by. */
  retailerId: text,
  name: orElse(text, ''),
  /** Shown in place of `name`, where there is one. */
  displayName: optional(text),
  telPhone: optional(text),
  address1: optional(text),
  city: optional(text),
  postalCode: optional(text),
};

/** GET `retailer/info?retailerId=`, by dealer code. */
export const RetailerInfo = record({
  ...shop,
  /** What registrations and cases send as their `retailerId`. */
  id: number,
  ralloMobile: optional(text),
  /** He may take warranty cases. */
  caseAbility: optional(flag),
});
export type RetailerInfo = Read<typeof RetailerInfo>;

export const shownName = ({ displayName, name }: { displayName?: string; name?: string }) =>
  displayName || name || '';

/** GET `retailer/list` answers a page that holds them all. */
export const Dealer = record({ id: number, name: text });
export type Dealer = Read<typeof Dealer>;

/** GET `google-map/nearby/retailers` and `google-map/kr/nearby/retailers` answer a page of these. */
export const NearbyRetailer = record({
  ...shop,
  address5: optional(text),
  /** Metres from the position that was asked for. */
  distance: optional(number),
  latitude: optional(number),
  longitude: optional(number),
  /** A sum of flags. */
  userType: optional(number),
});
export type NearbyRetailer = Read<typeof NearbyRetailer>;

export const badgeFlag = 4;

/** What stands behind the "?" of that request. */
export interface NearbySearch {
  /** Words of a name or an address. */
  key?: string;
  city?: string;
  latitude?: number;
  longitude?: number;
  page: number;
  pageSize: number;
  needDistance: boolean;
  /** Only those within 200 km. */
  nearBy?: boolean;
}

export interface Position {
  latitude: number;
  longitude: number;
}

/** The service and the pages write 0 where they know no position. */
export const positionOf = ({ latitude, longitude }: Partial<Position>): Position | undefined =>
  latitude && longitude && Math.abs(latitude) <= 90 && Math.abs(longitude) <= 180
    ? { latitude, longitude }
    : undefined;

/** The one message of the map page and the location page: where the device is. */
export const PagePosition = transform(record({ latitude: number, longitude: number }), positionOf);
