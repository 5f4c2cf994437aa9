import { type RetailerProfile } from '@/contract/account';
import {
  type Account,
  type CustomerLogin,
  type EmployeeLogin,
  type LoginRecord,
  type RetailerLogin,
} from '@/contract/session';
import { emailFormat, marketTable } from '@/services/marketTable';

import { languages } from './languages';
import { newId, perMarket, type Programme } from './programme';
import { ApiError, invalid } from './replies';
import { type Person, phones, seedUsers } from './users';

type Stored<Login> = Omit<Login, 'token'> & { account: Account };

export type CustomerUser = Stored<CustomerLogin>;
type RetailerUser = Stored<RetailerLogin> & { retailer: RetailerProfile };
type EmployeeUser = Stored<EmployeeLogin> & { retailer: RetailerProfile };

/** A user with an account. Sessions share this object, so a change applies to them at once. */
export type User = CustomerUser | RetailerUser | EmployeeUser;

export const users = perMarket<User[]>(({ market }) => seedUsers(market));

/**
 * Normalises a phone number, which may be written with spaces or dashes. A leading 0 counts: the
 * real service may take a number with and without it for two people.
 */
export const canonical = (phone: string) => phone.replace(/\D/g, '');

/** The user's own record. For an employee that is the employee record, not the store's. */
export const ownRecord = (user: User) => user.retailerSubAccount ?? user.retailer ?? user.customer;

export const unknownPerson = (who: 'customer' | 'retailer' | 'employee') =>
  new ApiError(4007, `This ${who} is not known.`);

const phoneOf = (user: User) =>
  user.role === 'CUSTOMER'
    ? user.customer.phone
    : user.role === 'RETAILER'
      ? user.retailer.ralloMobile
      : user.retailerSubAccount.phone;

export const userByPhone = (programme: Programme, phone: string): User | undefined =>
  users(programme).find((user) => canonical(phoneOf(user) ?? '') === canonical(phone));

/** Returns a seeded user, even if their phone number has changed since. */
export function seededUser(programme: Programme, who: Person): User {
  const { market } = programme;
  const seed = seedUsers(market).find((user) => phoneOf(user) === phones[market][who]);
  return users(programme).find(({ account }) => account.id === seed?.account.id) ?? seed!;
}

/** Throws unless `phone` is a valid mobile number in the market. */
export function checkPhone({ market }: Programme, phone: string) {
  if (marketTable[market].mobileFormat.test(phone)) return;
  throw invalid({
    en: 'This is not a mobile number.',
    ja: '携帯電話番号が正しくありません。',
    ko: '휴대폰 번호가 올바르지 않습니다.',
    th: 'หมายเลขโทรศัพท์มือถือไม่ถูกต้อง',
    zh: '手機號碼不正確。',
  });
}

/** Throws on an invalid e-mail address. An empty one is allowed. */
export function checkEmail(email?: string) {
  if (email && !emailFormat.test(email)) throw invalid('This is not an e-mail address.');
}

export function newCustomer(programme: Programme, phone?: string): CustomerUser {
  const accountId = newId(programme);
  const user: CustomerUser = {
    role: 'CUSTOMER',
    account: { id: accountId },
    customer: {
      id: newId(programme),
      accountId,
      phone,
      isCompleteProfile: false,
      localLanguage: { id: languages[programme.market][0].id },
    },
  };
  users(programme).push(user);
  return user;
}

export const loginRecord = (user: User, token: string): LoginRecord => ({ token, ...user });
