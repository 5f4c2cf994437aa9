export const markets = ['AU', 'IN', 'MY', 'JP', 'TW', 'KR', 'TH'] as const;
export type Market = (typeof markets)[number];

/** What a build is told from outside. Everything else about its market is its row in the table. */
export interface BuildConfig {
  country: Market;
  /** IN: the home screen offers truck tyres beside passenger tyres. */
  showTT: boolean;
  /** The customer's profile offers his coupons. */
  showCoupon: boolean;
  /** The settings offer the choice of a language. */
  showSettings: boolean;
  env: 'stage' | 'production' | 'development';
  /** For testers: the app shows the codes that it has sent, where the service tells them. */
  showVerificationCodePopup?: boolean;
  /** Where the programme's service answers; ends with "/". */
  apiUrl: string;
  /** The app's own credentials, sent with phone numbers to the sign-in and SMS requests. */
  accessId: string;
  accessKey: string;
  /** The `language` header of every request; the market's locale, such as "en_AU", when absent. */
  language?: string;
  /** The programme's web pages, each empty where the build has none. This one draws the map. */
  mapUrl: string;
  /** Only finds the device's position. */
  locationUrl: string;
  /** The web site with the policies, and the points mall: a page's path follows, with its "/". */
  siteUrl: string;
  mallUrl: string;
  /** KR: the maker's customer centre, and its channel in the messenger. An empty address hides its row. */
  websiteFeedbackUrl: string;
  kakaoFeedbackUrl: string;
  /** KR: the maker's pages in the social networks. An empty address hides its link. */
  instagramUrl: string;
  facebookUrl: string;
  youtubeUrl: string;
  appVersion: string;
  buildNumber: string;
  /** IN: the outside look-up of a tyre's bar code by its QR code. Off where it is not configured. */
  barcodeGateway?: { url: string; user: string; password: string };
}
