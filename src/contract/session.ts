export type Role = 'CUSTOMER' | 'RETAILER' | 'SUBACCOUNT';

export interface Account {
  id: number;
}

/** A user's language, by its id in the account's language list. */
export interface LanguageReference {
  id: number;
}

/** An entry of GET `account/{accountId}/language/list`. */
export interface Language extends LanguageReference {
  /** The code of a translation table, such as "en_AU". */
  code: string;
  name?: string;
}

export interface Customer {
  id: number;
  accountId: number;
  name?: string;
  phone?: string;
  email?: string;
  address?: string;
  city?: string;
  postalCode?: string;
  gender?: string;
  birthYear?: string;
  birthDay?: string;
  avatar?: string;
  /** Without it a stored login can't be used: the market's profile form comes first. */
  isCompleteProfile?: boolean;
  localLanguage?: LanguageReference;
}

export interface Retailer {
  id: number;
  accountId: number;
  /** The dealer number. */
  retailerId: string;
  name: string;
  /** The mobile number linked to the retailer's account. */
  ralloMobile?: string;
  /** Only an explicit false denies filing and validating cases. */
  caseAbility?: boolean;
  serviceCardEnabled?: boolean;
  /** 3: takes part in the programme. */
  participateStatus: number;
  openPointsMall?: boolean;
  localLanguage?: LanguageReference;
}

/** A retailer's employee. */
export interface RetailerSubAccount {
  id: number;
  name?: string;
  phone?: string;
  ralloMobile?: string;
  caseAbility?: boolean;
  serviceCardEnabled?: boolean;
  localLanguage?: LanguageReference;
}

interface Login<R extends Role> {
  /** Sent unchanged as the `Authorization` header. A secret: never in an address, a log or a storage key. */
  token: string;
  role: R;
  account: Account;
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

/** Who is signed in: the `data` of every sign-in reply, kept in memory and under `accountInfo`. */
export type LoginRecord = CustomerLogin | RetailerLogin | EmployeeLogin;
