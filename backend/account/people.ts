import { registrationsOf } from '../filing/lists';
import { spendCode } from '../shared/codes';
import { canonical, checkPhone, unknownPerson, userByPhone, users } from '../shared/people';
import { type Programme } from '../shared/programme';
import { ApiError } from '../shared/replies';
import { type Session } from '../shared/sessions';

/** Customers may see only themselves. A store may see those who registered tyres with it. */
export const customersKnownTo = (programme: Programme, session: Session) =>
  session.user.customer
    ? [session.user.customer]
    : registrationsOf(programme, session).map(({ customer }) => customer);

/** Returns the signed-in retailer if `named` is their id or dealer code. Throws for employees. */
export function signedInRetailer({ user }: Session, named?: number | string) {
  if (user.role !== 'RETAILER') throw notAllowed;
  const { retailer } = user;
  if (named !== retailer.id && named !== retailer.retailerId) throw unknownPerson('retailer');
  return retailer;
}

export const employeesOf = (programme: Programme, retailerId?: number) =>
  users(programme).flatMap((user) =>
    user.role === 'SUBACCOUNT' && user.retailer.id === retailerId ? [user] : [],
  );

/** Returns an employee. Only their retailer and they themselves have access, not colleagues. */
export function employeeFor(programme: Programme, { user }: Session, id?: number) {
  const employee = employeesOf(programme, user.retailer?.id).find(
    ({ retailerSubAccount }) => retailerSubAccount.id === id,
  );
  if (!employee) throw unknownPerson('employee');
  if (user.role !== 'RETAILER' && user !== employee) throw notAllowed;
  return employee;
}

/** Returns `phone` if it differs from `onFile`. Throws if it is invalid or already taken. */
export function newNumber(programme: Programme, phone?: string, onFile = ''): string | undefined {
  if (!phone || canonical(phone) === canonical(onFile)) return undefined;
  checkPhone(programme, phone);
  if (userByPhone(programme, phone)) throw taken;
  return phone;
}

/** Like `newNumber`, but also checks and spends the SMS code sent with the request. */
export function provenNumber(
  programme: Programme,
  { phone, code }: { phone?: string; code: string },
  onFile?: string,
) {
  const number = newNumber(programme, phone, onFile);
  if (number) spendCode(programme, number, code);
  return number;
}

/** Applies `changes` to `record`, skipping undefined values. */
export const change = <T extends object>(record: T, changes: Partial<T>) =>
  Object.assign(
    record,
    Object.fromEntries(Object.entries(changes).filter(([, value]) => value !== undefined)),
  );

const notAllowed = new ApiError(4003, 'Only the retailer may do this.');

const taken = new ApiError(9002, {
  en: 'This number belongs to another account.',
  ja: 'この番号は別のアカウントで使用されています。',
  ko: '다른 계정에서 사용 중인 번호입니다.',
  th: 'หมายเลขนี้เป็นของบัญชีอื่น',
  zh: '此號碼已屬於其他帳號。',
});
