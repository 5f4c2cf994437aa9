/** Requests of the home screens. Paths stand below `account/{accountId}/`. */

/** An entry of GET `banner/list`. Any field may be missing. */
export interface Banner {
  imageUrl?: string;
  /** For windows wider than a phone. */
  padImageUrl?: string;
  /** How the picture fills the slide: a resize mode of React Native. */
  phoneResizeMode?: string;
  padResizeMode?: string;
  title?: string;
  description?: string;
  /** Where "Read more" leads. */
  redirectUrl?: string;
  /** "2": the device's browser; anything else: a page inside the app. */
  redirectType?: string;
}

/** Who receives messages and notices: `type` 1 is a retailer, 2 a customer, 3 an employee. */
export interface Receiver {
  receiverId: number;
  type: 1 | 2 | 3;
}

/** GET `retailer/case-and-registration/count?retailerId=`, in JP below `retailer/jp/`. */
export interface RetailerCounts {
  registrations: number;
  cases: number;
}

/** GET `strike/config?retailerId=`: how often the programme has warned a retailer. */
export interface StrikeRecord {
  active?: boolean;
  strike?: number;
  /** At this count the retailer is shut out. */
  maxStrike?: number;
}

/** GET `app/version/latest`. */
export interface LatestVersion {
  version: string;
  /** The oldest version that may go on without an upgrade. */
  requiredVersion?: string | null;
  /** JSON text of `StoreLinks`. */
  downloadUrl: string;
  /** JSON text of a list of texts. */
  releaseNotes: string;
}

export interface StoreLinks {
  HUAWEI?: string;
  Android?: string;
  IOS?: string;
}

/** POST `customer/service-card/instances/redeem` uses up one of a card's uses. */
export interface RedeemCardRequest {
  /** What the card's QR code says. */
  qrcode: string;
  verifiedById: number;
  /** 1: the retailer, 2: an employee. */
  verifiedByType: 1 | 2;
}

export interface RedeemedCard {
  customerName: string;
  customerPhone: string;
  /** The service for which the card stands. */
  titleSnapshot: string;
}

/** POST `customer/{customerId}/update/profile`. */
export interface LinkMobileRequest {
  accountId: number;
  name: string;
  email: string;
  phone: string;
  /** KR: for how long the personal information may be kept. */
  expirationType?: number | string;
}
