import { type Market } from '../contract/build';

export { type Market, markets } from '../contract/build';

/** A market's settings. The stand-in imports this file too, so it must not depend on the app. */
export interface MarketRow {
  dialingCode: string;
  /** The app's initial locale, also the default `language` header of requests. */
  locale: string;
  mobileFormat: RegExp;
  /** An example shown in empty phone fields, where the market has one. */
  mobileExample?: string;
  /** Absent in TH, whose plates have two parts with formats of their own. */
  plateFormat?: RegExp;
  plateHeadFormat?: RegExp;
  plateEndFormat?: RegExp;
  /** How many digits a postal code has, at least and at most. */
  postalCodeDigits: [min: number, max: number];
  mapCentre: { latitude: number; longitude: number };
  /** Whether text and input fields, respectively, use the brand font. */
  brandText: boolean;
  brandInput: boolean;
  /** Whether to use the brand font that has Thai letters in all weights. */
  thaiFont: boolean;
  showPostalCode: boolean;
  showAddress: boolean;
  /** Which details of a registered tyre are shown in lists, cards and case screens. */
  showsDot: boolean;
  showsDotWeek: boolean;
  showsWheelPosition: boolean;
  /** Whether to check that a retailer may handle cases before a case is filed with them. */
  checksCaseAbility: boolean;
  /** JP: cases on the extended warranty are filed by retailers only. */
  customersUseExtendedWarranty: boolean;
  /** KR: users choose for how long their personal data may be kept. */
  asksConsentPeriod: boolean;
  /** KR: the help page links to a customer centre and a messenger channel instead of the FAQ. */
  hasHelpDesks: boolean;
  /** KR: an employee must have an email address. */
  employeesNeedEmail: boolean;
  /** TH: SMS codes are entered in a panel of their own, apart from the phone number. */
  splitCodePanel: boolean;
  /** The labels for male and female, in markets that ask for the customer's gender. */
  genderNames?: [string, string];
  /** The extra fields of a normal-warranty case, in markets that have such cases. */
  normalWarranty?: { vehicleFields: string[]; customerFields: string[] };
}

const common = {
  brandText: true,
  brandInput: true,
  thaiFont: false,
  showPostalCode: false,
  showAddress: false,
  showsDot: true,
  showsDotWeek: true,
  showsWheelPosition: false,
  checksCaseAbility: false,
  customersUseExtendedWarranty: true,
  asksConsentPeriod: false,
  hasHelpDesks: false,
  employeesNeedEmail: false,
  splitCodePanel: false,
} satisfies Partial<MarketRow>;

export const marketTable: Record<Market, MarketRow> = {
  AU: {
    ...common,
    dialingCode: '+61',
    locale: 'en_AU',
    postalCodeDigits: [4, 4],
    mobileFormat: /^4[0-9]{8}$/,
    mobileExample: '4XX XXX XXX',
    plateFormat: /^.+$/,
    mapCentre: { latitude: -35.282110324176664, longitude: 149.12870581646973 },
    showsWheelPosition: true,
  },
  IN: {
    ...common,
    dialingCode: '+91',
    locale: 'en_IN',
    postalCodeDigits: [6, 6],
    mobileFormat: /^(9|8|7|6)[0-9]{9}$/,
    plateFormat: /^[A-Za-z0-9]+$/,
    mapCentre: { latitude: 28.6204996760189, longitude: 77.20898287665237 },
    showPostalCode: true,
    showAddress: true,
    showsWheelPosition: true,
  },
  MY: {
    ...common,
    dialingCode: '+60',
    locale: 'ms_MY',
    postalCodeDigits: [5, 5],
    // Singapore numbers ("65" and eight digits) are accepted too.
    mobileFormat: /^(1[012346789]-*[0-9]{7,8}|65[0-9]{8})$/,
    plateFormat: /^[A-Za-z0-9]+$/,
    mapCentre: { latitude: 3.1275336585324847, longitude: 101.68801703250014 },
    normalWarranty: { vehicleFields: [], customerFields: ['name', 'email'] },
  },
  JP: {
    ...common,
    dialingCode: '+81',
    locale: 'ja',
    postalCodeDigits: [7, 7],
    mobileFormat: /^(?:(?:0?[789](?:\d{8}|\d{9}))|(170\d{8}))$/,
    plateFormat: /^[\S\s]{9,15}$/,
    mapCentre: { latitude: 35.666229430553614, longitude: 139.7469876044383 },
    brandText: false,
    brandInput: false,
    showsDot: false,
    showsDotWeek: false,
    customersUseExtendedWarranty: false,
    showsWheelPosition: true,
  },
  TW: {
    ...common,
    dialingCode: '+886',
    locale: 'zh-Hant',
    genderNames: ['先生', '女士'],
    postalCodeDigits: [3, 6],
    mobileFormat: /^0?9[0-9]{8}$/,
    plateFormat: /^.+$/,
    mapCentre: { latitude: 25.042161444437266, longitude: 121.56733573581296 },
    brandText: false,
    brandInput: false,
    showsDot: false,
    showsDotWeek: false,
    normalWarranty: {
      vehicleFields: ['manufacturer', 'model', 'mileage'],
      customerFields: ['name', 'gender', 'email', 'address'],
    },
  },
  KR: {
    ...common,
    dialingCode: '+82',
    locale: 'ko',
    postalCodeDigits: [5, 5],
    mobileFormat: /^010?[0-9]{8}$/,
    plateFormat: /^(0[1-9]|[1-9][0-9]{1,2})[\uAC00-\uD7A3][0-9]{4}$/,
    mapCentre: { latitude: 37.566535, longitude: 126.977969 },
    brandText: false,
    brandInput: false,
    showsDotWeek: false,
    checksCaseAbility: true,
    asksConsentPeriod: true,
    hasHelpDesks: true,
    employeesNeedEmail: true,
  },
  TH: {
    ...common,
    dialingCode: '+66',
    locale: 'th',
    genderNames: ['ชาย', 'หญิง'],
    postalCodeDigits: [5, 5],
    mobileFormat: /^0?[1-9][0-9]{8}$/,
    plateHeadFormat: /^[\u0E01-\u0E2E\u0E30-\u0E3A\u0E40-\u0E44\u0E47-\u0E4D0-9]{1,4}$/,
    plateEndFormat: /^[0-9]{1,4}$/,
    mapCentre: { latitude: 13.724545, longitude: 100.4683 },
    brandInput: false,
    splitCodePanel: true,
    thaiFont: true,
  },
};

export const emailFormat = /^(\S)+@(\S)+\.(\S)+$/;
