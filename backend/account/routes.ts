/*
 * Lets signed-in customers, retailers and employees read, change and delete accounts, and save
 * their language. The handlers read the request, check that the session may touch the record,
 * check email and phone number, and only then write. These checks throw, so a refused request
 * leaves the record as it was. A retailer also manages the employees of the store, whose user
 * entries refer to the store's record. The deletions share `deleteUser`, which takes the sessions
 * and vehicles along with the user.
 */
import { type Context, Hono } from 'hono';

import {
  type CustomerUpdate,
  type EmployeeUpdate,
  type NewEmployee,
  type RetailerUpdate,
} from '@/contract/account';
import { deviceFields } from '@/contract/device';
import { type Role } from '@/contract/session';
import { type BindMobileRequest } from '@/contract/signin';

import { anyText, body, flag, id, number, optional, query, type Reader, text } from '../read';
import { requireProven } from '../shared/codes';
import { languages } from '../shared/languages';
import { checkEmail, ownRecord, unknownPerson, type User, users } from '../shared/people';
import { newId, type Programme } from '../shared/programme';
import { ApiError, invalid, reply } from '../shared/replies';
import { ownCustomer } from '../shared/rights';
import { endSessionsOf, type SignedIn } from '../shared/sessions';
import { vehicles } from '../vehicles/onFile';
import {
  change,
  customersKnownTo,
  employeeFor,
  employeesOf,
  newNumber,
  provenNumber,
  signedInRetailer,
} from './people';

/** Reads a field that an empty string clears, and that stays unchanged when omitted. */
const erasable: Reader<string | undefined> = (value, mode) =>
  value === '' ? '' : optional(text)(value, mode);

/**
 * The fields that the three profile updates share. The email can be cleared with an empty string,
 * while the others are plain optional texts.
 */
const person = {
  name: optional(text),
  email: erasable,
  phone: optional(text),
  avatar: optional(text),
};

const customers = new Hono<SignedIn>()
  .get('/:customerId{[0-9]+}/info', (c) => {
    const wanted = Number(c.req.param('customerId'));
    // Searching just the customers known to this session gives a stranger's id the same answer as
    // an id that doesn't exist.
    const found = customersKnownTo(c.var.programme, c.var.session).find(({ id }) => id === wanted);
    if (!found) throw unknownPerson('customer');
    return reply(c, found);
  })
  .post('/:customerId{[0-9]+}/update/profile', async (c) => {
    const { programme } = c.var;
    const sent = await body<CustomerUpdate>(c, {
      ...person,
      accountId: number,
      postalCode: erasable,
      city: erasable,
      address: erasable,
      expirationType: optional(id),
      gender: optional(number),
      birthYear: optional(number),
    });
    const customer = ownCustomer(c, c.req.param('customerId'));
    checkEmail(sent.email);
    const phone = newNumber(programme, sent.phone, customer.phone);
    // `phone` is set only when there is a new number to save, so an update that leaves the number
    // alone needs no proof.
    if (phone) requireProven(programme, phone);
    // The request carries numbers but the record keeps strings: 1980 becomes `'1980'`. An omitted
    // field stays undefined.
    const numbers = { gender: sent.gender?.toString(), birthYear: sent.birthYear?.toString() };
    // Later keys win, so the converted numbers and the checked phone replace what was sent, and
    // the sent `accountId` is blanked out.
    return reply(c, change(customer, { ...sent, ...numbers, phone, accountId: undefined }));
  })
  .post('/:customerId{[0-9]+}/delete', (c) => {
    ownCustomer(c, c.req.param('customerId'));
    deleteUser(c.var.programme, c.var.session.user);
    return reply(c, null);
  });

const retailers = new Hono<SignedIn>()
  .get('/profile', (c) => {
    const { id } = query(c, { id: number });
    const { retailer } = c.var.session.user;
    // An employee's session holds the store's retailer too, so employees can read this profile. A
    // session without a retailer fails the comparison.
    if (retailer?.id !== id) throw unknownPerson('retailer');
    return reply(c, retailer);
  })
  .post('/update', async (c) => {
    const sent = await body<RetailerUpdate>(c, {
      ...person,
      displayName: erasable,
      retailerId: text,
      verifyCode: anyText,
      needVerify: flag,
    });
    return reply(c, changeRetailer(c, sent));
  })
  .post('/bind/mobile', async (c) => {
    const sent = await body<BindMobileRequest>(c, {
      email: text,
      phone: text,
      name: text,
      displayName: optional(text),
      retailerId: text,
      verifyCode: text,
      ...deviceFields,
    });
    // Runs the same checks as a normal update. The session goes on, so the reply repeats its
    // existing token.
    changeRetailer(c, sent);
    return reply(c, { token: c.var.session.token });
  })
  .get('/delete', (c) => {
    const { programme, session } = c.var;
    const { retailerId } = query(c, { retailerId: number });
    signedInRetailer(session, retailerId);
    // The new array is complete before the first deletion, so removing users from the shared list
    // can't disturb the loop. The retailer goes last, after the employees.
    for (const user of [...employeesOf(programme, retailerId), session.user])
      deleteUser(programme, user);
    return reply(c, null);
  });

/** Ignores `needVerify`: a new number always needs its SMS code, whatever the client says. */
function changeRetailer(c: Context<SignedIn>, sent: Omit<RetailerUpdate, 'needVerify'>) {
  const { name, email, phone, displayName, avatar, retailerId, verifyCode: code } = sent;
  const retailer = signedInRetailer(c.var.session, retailerId);
  checkEmail(email);
  // 35 characters pass and 36 are refused. An empty name skips the check, as it clears the field.
  if (displayName && displayName.length > 35) throw invalid('This store name is too long.');
  const ralloMobile = provenNumber(c.var.programme, { phone, code }, retailer.ralloMobile);
  // The store's record keeps name, email and mobile under other field names than the request.
  return change(retailer, { ralloName: name, ralloEmail: email, ralloMobile, displayName, avatar });
}

const employees = new Hono<SignedIn>()
  .get('/list', (c) => {
    const { retailerId } = query(c, { retailerId: number });
    signedInRetailer(c.var.session, retailerId);
    return reply(c, employeesOf(c.var.programme, retailerId).map(ownRecord));
  })
  .get('/profile', (c) => {
    const { id } = query(c, { id: number });
    const { retailer, retailerSubAccount } = employeeFor(c.var.programme, c.var.session, id);
    // The store's display name replaces the employee's own in this copy; the stored record isn't
    // touched.
    return reply(c, { ...retailerSubAccount, displayName: retailer.displayName });
  })
  .post('/add', async (c) => {
    const { programme, session } = c.var;
    const sent = await body<NewEmployee>(c, {
      name: text,
      email: optional(text),
      phone: text,
      code: text,
      retailerId: number,
    });
    const retailer = signedInRetailer(session, sent.retailerId);
    checkEmail(sent.email);
    const phone = provenNumber(programme, sent);
    // No current number is passed to `provenNumber` here, so an empty result means that there is
    // no number to create the employee with.
    if (!phone) throw invalid('This is not a mobile number.');
    const { name, email } = sent;
    // These two come from the store's record, not from the request, so a client can't choose them.
    const { caseAbility, serviceCardEnabled } = retailer;
    const retailerSubAccount = {
      id: newId(programme),
      name,
      email,
      phone,
      ralloMobile: phone,
      caseAbility,
      serviceCardEnabled,
    };
    // The entry refers to the retailer object itself, not to a copy. The account and the employee
    // take their ids from separate `newId` calls.
    users(programme).push({
      role: 'SUBACCOUNT',
      account: { id: newId(programme) },
      retailer,
      retailerSubAccount,
    });
    return reply(c, retailerSubAccount);
  })
  .post('/update', async (c) => {
    const { programme, session } = c.var;
    const sent = await body<EmployeeUpdate>(c, {
      ...person,
      displayName: erasable,
      code: anyText,
      retailerId: number,
      subAccountId: number,
    });
    const { retailerSubAccount: employee } = employeeFor(programme, session, sent.subAccountId);
    const { name, email, avatar } = sent;
    checkEmail(email);
    const phone = provenNumber(programme, sent, employee.phone);
    // Both phone fields get the same value, as they do when an employee is added, so they don't
    // drift apart.
    return reply(c, change(employee, { name, email, avatar, phone, ralloMobile: phone }));
  })
  .post('/delete', (c) => {
    const { subAccountId } = query(c, { subAccountId: number });
    deleteUser(c.var.programme, employeeFor(c.var.programme, c.var.session, subAccountId));
    return reply(c, null);
  });

/** Deletes a user with their sessions and vehicles, which frees their phone number. */
function deleteUser(programme: Programme, user: User) {
  endSessionsOf(programme, user);
  const all = vehicles(programme);
  // `splice(0)` empties the array and hands back its old content, and the vehicles of others are
  // pushed in again. The array stays the same object, so whoever holds it sees the change.
  all.push(...all.splice(0).filter(({ customerId }) => customerId !== user.customer?.id));
  // `indexOf` compares by identity, so `user` must be the very object in the list, not a copy of
  // it.
  users(programme).splice(users(programme).indexOf(user), 1);
}

/**
 * Builds the handler for one role. `idName` is the query parameter that must hold the id of the
 * user's own record, so `saveLanguage('SUBACCOUNT', 'subRetailerId')` serves an employee who names
 * himself.
 */
const saveLanguage = (role: Role, idName: string) => (c: Context<SignedIn>) => {
  const { programme, session } = c.var;
  const { languageId } = query(c, { languageId: number });
  const own = ownRecord(session.user);
  // A missing parameter becomes `NaN`, which equals no id, so it is refused as well.
  if (session.user.role !== role || own.id !== Number(c.req.query(idName))) {
    throw new ApiError(4007, 'This user is somebody else.');
  }
  if (!languages[programme.market].some(({ id }) => id === languageId)) {
    throw invalid('This language is not offered.');
  }
  own.localLanguage = { id: languageId };
  return reply(c, null);
};

/**
 * The groups hold relative paths: `/list` of the employees answers at
 * `/account/7/retailer/sub/list` for account 7.
 */
export const accountRoutes = new Hono<SignedIn>()
  .basePath('/account/:accountId')
  .route('/customer', customers)
  .route('/retailer', retailers)
  .route('/retailer/sub', employees)
  .post('/language/customer/save', saveLanguage('CUSTOMER', 'customerId'))
  .post('/language/retailer/save', saveLanguage('RETAILER', 'retailerId'))
  .post('/language/sub/retailer/save', saveLanguage('SUBACCOUNT', 'subRetailerId'));
