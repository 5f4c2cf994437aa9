import {
  anyText,
  either,
  flag,
  id,
  number,
  oneOf,
  optional,
  orElse,
  type Read,
  type Reader,
  record,
  text,
  timestamp,
  withTheRest,
} from './read';

export const Role = oneOf('CUSTOMER', 'RETAILER', 'SUBACCOUNT');
export type Role = Read<typeof Role>;

export const Account = record({ id: number });
export type Account = Read<typeof Account>;

/** A user's language, by its id in the account's language list. */
const LanguageReference = record({ id: number });

/** An entry of GET `account/{accountId}/language/list`. */
export const Language = record({
  id: number,
  /** The code of a translation table, such as "en_AU". */
  code: text,
  name: optional(text),
});
export type Language = Read<typeof Language>;

export const Customer = record({
  id: number,
  accountId: optional(number),
  name: optional(text),
  phone: optional(text),
  email: optional(text),
  address: optional(text),
  city: optional(text),
  postalCode: optional(text),
  gender: optional(text),
  birthYear: optional(text),
  birthDay: optional(timestamp),
  avatar: optional(text),
  /** KR: for how long the personal information may be kept. */
  expirationType: optional(id),
  /** A customer must fill in the market's profile form before they can use the app. */
  isCompleteProfile: optional(flag),
  localLanguage: optional(LanguageReference),
});
export type Customer = Read<typeof Customer>;

export const Retailer = record({
  id: number,
  accountId: optional(number),
  /** The dealer number. */
  retailerId: orElse(anyText, ''),
  name: orElse(anyText, ''),
  /** The mobile number linked to the retailer's account. */
  ralloMobile: optional(text),
  /** Only an explicit false denies filing and validating cases. */
  caseAbility: optional(flag),
  serviceCardEnabled: optional(flag),
  /** 3 means that the retailer takes part in the programme. */
  participateStatus: orElse(number, 0),
  openPointsMall: optional(flag),
  localLanguage: optional(LanguageReference),
});
export type Retailer = Read<typeof Retailer>;

/** A retailer's employee. */
export const RetailerSubAccount = record({
  id: number,
  name: optional(text),
  phone: optional(text),
  ralloMobile: optional(text),
  email: optional(text),
  displayName: optional(text),
  avatar: optional(text),
  caseAbility: optional(flag),
  serviceCardEnabled: optional(flag),
  localLanguage: optional(LanguageReference),
});
export type RetailerSubAccount = Read<typeof RetailerSubAccount>;

interface Login<R extends Role> {
  /** Sent as the `Authorization` header. A secret: never put it in a URL, log or storage key. */
  token: string;
  role: R;
  /** Without it, paths use account 1 and requests have no `AccountId` header. */
  account?: Account;
}

export interface CustomerLogin extends Login<'CUSTOMER'> {
  customer: Customer;
  retailer?: undefined;
  retailerSubAccount?: undefined;
}

export interface RetailerLogin extends Login<'RETAILER'> {
  customer?: undefined;
  retailer: Retailer;
  retailerSubAccount?: undefined;
}

export interface EmployeeLogin extends Login<'SUBACCOUNT'> {
  customer?: undefined;
  /** The employer. */
  retailer: Retailer;
  retailerSubAccount: RetailerSubAccount;
}

/** The signed-in user: the `data` of every sign-in response. Stored under `accountInfo`. */
export type LoginRecord = CustomerLogin | RetailerLogin | EmployeeLogin;

const session = { token: text, account: optional(Account) };
const store = { ...session, retailer: withTheRest(Retailer) };

/** The user's unknown fields are kept, because forms send them back with their changes. */
export const LoginRecord: Reader<LoginRecord> = either(
  record({ ...session, role: oneOf('CUSTOMER'), customer: withTheRest(Customer) }),
  either(
    record({ ...store, role: oneOf('RETAILER') }),
    record({
      ...store,
      role: oneOf('SUBACCOUNT'),
      retailerSubAccount: withTheRest(RetailerSubAccount),
    }),
  ),
);
