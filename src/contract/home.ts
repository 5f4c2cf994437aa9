import { flag, number, optional, orElse, type Read, record, text } from './read';

/** Requests of the home screens. Paths are relative to `account/{accountId}/`. */

/** An entry of GET `banner/list`. Any field may be missing. */
export const Banner = record({
  imageUrl: optional(text),
  /** For windows wider than a phone. */
  padImageUrl: optional(text),
  /** How the picture fills the slide: a resize mode of React Native. */
  phoneResizeMode: optional(text),
  padResizeMode: optional(text),
  title: optional(text),
  description: optional(text),
  /** Where "Read more" leads. */
  redirectUrl: optional(text),
  /** "2": the device's browser; anything else: a page inside the app. */
  redirectType: optional(text),
});
export type Banner = Read<typeof Banner>;

/** GET `retailer/case-and-registration/count?retailerId=`. JP uses the prefix `retailer/jp/`. */
export const RetailerCounts = record({ registrations: optional(number), cases: optional(number) });
export type RetailerCounts = Read<typeof RetailerCounts>;

/** GET `strike/config?retailerId=`: how often the programme has warned a retailer. */
export const StrikeRecord = record({
  active: optional(flag),
  strike: optional(number),
  /** The retailer is blocked at this number of strikes. */
  maxStrike: optional(number),
});
export type StrikeRecord = Read<typeof StrikeRecord>;

/** GET `app/version/latest`. */
export const LatestVersion = record({
  version: text,
  /** The oldest version that can still be used without an upgrade. */
  requiredVersion: optional(text),
  /** `StoreLinks` as a JSON string. */
  downloadUrl: orElse(text, ''),
  /** An array of strings, as a JSON string. */
  releaseNotes: orElse(text, ''),
});
export type LatestVersion = Read<typeof LatestVersion>;

export const StoreLinks = record({
  HUAWEI: optional(text),
  Android: optional(text),
  IOS: optional(text),
});
export type StoreLinks = Read<typeof StoreLinks>;
