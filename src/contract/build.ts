export const markets = ['AU', 'IN', 'MY', 'JP', 'TW', 'KR', 'TH'] as const;
export type Market = (typeof markets)[number];

/** The settings of a build. All other market settings are in `marketTable`. */
export interface BuildConfig {
  country: Market;
  /** IN: the home screen offers truck tyres beside passenger tyres. */
  showTT: boolean;
  /** Whether the customer's profile links to their coupons. */
  showCoupon: boolean;
  /** Whether the settings let the user choose a language. */
  showSettings: boolean;
  env: 'stage' | 'production' | 'development';
  /** For testers: shows a sent SMS code in a pop-up, if the service returns it. */
  showVerificationCodePopup?: boolean;
  /** The base URL of the service. Ends with "/". */
  apiUrl: string;
  /** The app's own credentials, sent with phone numbers to the sign-in and SMS requests. */
  accessId: string;
  accessKey: string;
  /** The `language` header of every request; the market's locale, such as "en_AU", when absent. */
  language?: string;
  /** The map page. Like the URLs below, it is empty if the build doesn't have that page. */
  mapUrl: string;
  /** A page that only finds the device's position. */
  locationUrl: string;
  /**
   * The base URLs of the policies site and the points mall. A path starting with "/" is appended.
   */
  siteUrl: string;
  mallUrl: string;
  /** KR: the maker's customer centre and messenger channel. An empty URL hides its row. */
  websiteFeedbackUrl: string;
  kakaoFeedbackUrl: string;
  /** KR: the maker's social media pages. An empty URL hides its link. */
  instagramUrl: string;
  facebookUrl: string;
  youtubeUrl: string;
  appVersion: string;
  buildNumber: string;
  /** IN: the external service that looks up a tyre's barcode by its QR code. Optional. */
  barcodeGateway?: { url: string; user: string; password: string };
}
