/*
 * Answers look-ups of filed cases by their number. Outside Japan's own route the reply holds
 * details of the first match only, while Japan gets one row for each tyre found. Both routes take
 * their cases from one look-up, which limits owners to their own tyres, and then merge stored
 * records, findings and registration photos into the shape the contract asks for. A third route
 * lists the warranties of the market.
 */
import { type Context, Hono } from 'hono';

import { type CaseToValidate, type TyreToValidate } from '@/contract/validation';

import { findingsOf } from '../cases/findings';
import { examplePicture } from '../evidence/rules';
import { type Case, casesByNumber } from '../filing/cases';
import { caseRecord, caseTypeRecord, tyreFacts, tyreRecord } from '../filing/replyRecords';
import { oneOf, query, text } from '../read';
import { isUsable } from '../registration/registrations';
import { warrantiesOf } from '../registration/warranties';
import { notIn, onlyIn } from '../shared/markets';
import { reply } from '../shared/replies';
import { type SignedIn } from '../shared/sessions';
import { treadDepths } from './dot';

export const detailRoutes = new Hono<SignedIn>()
  .get('/account/:accountId/retailer/case/details', (c) =>
    reply(
      c,
      requestedCases(c)
        .slice(0, 1)
        .map((one) => detailsOf(c, one)),
    ),
  )
  .get('/account/:accountId/retailer/jp/case/details', onlyIn('JP'), (c) =>
    reply(
      c,
      requestedCases(c).map((one) => tyreRowOf(c, one)),
    ),
  )
  .get('/account/:accountId/program/list', notIn('JP'), (c) => {
    query(c, { type: oneOf('case_type') });
    const warranties = warrantiesOf(c.var.programme.market);
    return reply(
      c,
      warranties.map((warranty) => caseTypeRecord(c, warranty)),
    );
  });

/** Any store may look up a case, as owners can bring a tyre anywhere. Owners see only their own. */
function requestedCases(c: Context<SignedIn>): Case[] {
  const { programme, session } = c.var;
  const { customer } = session.user;
  // A store's user has no customer, so the filter lets all matches through. For an owner, other
  // people's cases drop out silently: the reply gets shorter or empty, with no error.
  return casesByNumber(programme, query(c, { caseNumber: text }).caseNumber).filter(
    ({ tyre }) => !customer || tyre.registration.customer.id === customer.id,
  );
}

function detailsOf(c: Context<SignedIn>, one: Case) {
  const { tyre } = one;
  const { customer, mileage } = tyre.registration;
  // The tyre's own mileage comes before that of the registration. A mileage of 0, or one that is
  // no number, is left out, because 0 and NaN both fall through to undefined.
  const toValidate: CaseToValidate = {
    ...tyreRecord(c.var.programme, tyre),
    ...treadDepths,
    customerCaseId: one.id,
    retailerId: one.retailerId,
    validated: one.dotValidated ?? false,
    name: customer.name,
    phone: customer.phone,
    mileage: Number(tyre.initalMileage ?? mileage) || undefined,
    ctripList: tyre.covers.map((cover) => ({
      paramId: cover.warranty.id,
      expires: !isUsable(cover),
      expiredAt: cover.expiredAt,
    })),
    defaultCaseEvidences: photosOnFile(c, one),
  };
  // Later spreads win where names coincide: findings replace the case record, which replaces the
  // values gathered above.
  return { ...toValidate, ...caseRecord(c.var.programme, one), ...findingsOf(c, one) };
}

function tyreRowOf(c: Context<SignedIn>, one: Case) {
  // The expiry date is taken out of the case record, so the row carries it only as validPeriod
  // inside registrationItem.
  const { expiresAt: validPeriod, ...ofCase } = caseRecord(c.var.programme, one);
  const tyre = tyreRecord(c.var.programme, one.tyre);
  const { customerId, retailerId } = tyre;
  const { ochComment } = findingsOf(c, one);
  const registrationItem = { ...tyreFacts(tyre), customerId, retailerId, validPeriod, ochComment };
  // A case without a warranty has no programme id or name here. Validating the case sets its
  // warranty.
  const toValidate: TyreToValidate = {
    id: one.id,
    programId: one.warranty?.id,
    programeName: one.warranty?.name,
    validated: one.dotValidated ?? false,
    registrationItem,
    defaultCaseEvidences: photosOnFile(c, one),
  };
  return { ...ofCase, ...toValidate };
}

/** The photos taken at registration. One seeded case gets an odometer photo, as an example. */
function photosOnFile(c: Context<SignedIn>, { caseNumber, tyre }: Case) {
  const example = caseNumber === '91005001' ? examplePicture(c, 'odometer') : undefined;
  const photos = {
    mileage_image: tyre.registration.mileageImage ?? example,
    serial_number_image: tyre.serialNumberImage,
  };
  // Gives each photo as a list of one under its name, such as { mileage_image: [{ imageUrl }] }. A
  // missing photo loses its key altogether, as flatMap drops the empty list.
  return Object.fromEntries(
    Object.entries(photos).flatMap(([name, imageUrl]) =>
      imageUrl ? [[name, [{ imageUrl }]]] : [],
    ),
  );
}
