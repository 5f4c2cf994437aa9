import { flag, number, optional, orElse, type Read, record, text, transform } from './read';

/** The retailer fields that are shown to customers. */
const shop = {
  /** The dealer code. It is the content of the retailer's QR code, and is used to select them. */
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
  /** The id that registrations and cases send as their `retailerId`. */
  id: number,
  ralloMobile: optional(text),
  /** Whether the retailer may handle warranty cases. */
  caseAbility: optional(flag),
});
export type RetailerInfo = Read<typeof RetailerInfo>;

export const shownName = ({ displayName, name }: { displayName?: string; name?: string }) =>
  displayName || name || '';

/** An entry of GET `retailer/list`, which returns all retailers in one page. */
export const Dealer = record({ id: number, name: text });
export type Dealer = Read<typeof Dealer>;

/** A row of GET `google-map/nearby/retailers` and `google-map/kr/nearby/retailers`. */
export const NearbyRetailer = record({
  ...shop,
  address5: optional(text),
  /** Metres from the requested position. */
  distance: optional(number),
  latitude: optional(number),
  longitude: optional(number),
  /** A bit mask: see `badgeFlag`. */
  userType: optional(number),
});
export type NearbyRetailer = Read<typeof NearbyRetailer>;

export const badgeFlag = 4;

/** The query parameters of the nearby retailers request. */
export interface NearbySearch {
  /** Search text, matched against names and addresses. */
  key?: string;
  city?: string;
  latitude?: number;
  longitude?: number;
  page: number;
  pageSize: number;
  needDistance: boolean;
  /** Limits the results to retailers within 200 km. */
  nearBy?: boolean;
}

export interface Position {
  latitude: number;
  longitude: number;
}

/** Returns undefined for an invalid position. The service and web pages send 0 for "unknown". */
export const positionOf = ({ latitude, longitude }: Partial<Position>): Position | undefined =>
  latitude && longitude && Math.abs(latitude) <= 90 && Math.abs(longitude) <= 180
    ? { latitude, longitude }
    : undefined;

/** The only message that the map page and the location page send: the device's position. */
export const PagePosition = transform(record({ latitude: number, longitude: number }), positionOf);
