/*
 * Checks a warranty case sent by a store and files it. The handler looks at the sender, then the
 * customer, then the tyres. Each check reports a problem by throwing, so nothing is stored unless
 * all of them pass. Tyres that were never driven skip the customer check, and their stored case
 * has no customer or vehicle fields.
 */
import { type Context, Hono } from 'hono';

import { type CaseItem, NewWarrantyCase } from '@/contract/normalWarranty';

import { isMet } from '../evidence/rules';
import { body } from '../read';
import { patterns } from '../registration/products';
import { rulesOf } from '../registration/registrations';
import { onlyIn } from '../shared/markets';
import { checkPhone, userByPhone } from '../shared/people';
import { isStored } from '../shared/photos';
import { type Programme } from '../shared/programme';
import { ApiError, invalid, reply } from '../shared/replies';
import { checkOperator, storeOf } from '../shared/rights';
import { type SignedIn } from '../shared/sessions';
import { hasRoom } from '../vehicles/owned';
import { fileWarrantyCase } from './cases';
import { isAccepted } from './lookUps';
import { removalReasons } from './reasons';

export const filingRoutes = new Hono<SignedIn>().post(
  '/account/:accountId/retailer/nw/validate/case',
  onlyIn('MY', 'TW'),
  async (c) => {
    const { programme } = c.var;
    const sent = await body(c, NewWarrantyCase.fields);
    const { zeroMiles, customerName, phone, plateNumber, mileage, caseItems } = sent;
    checkSender(c, sent);
    if (!zeroMiles) checkCustomer(programme, sent);
    else if (phone ?? plateNumber) throw invalid('A tyre that was never driven has no vehicle.');
    // The market's rules set the upper limit, with 4 as the fallback. A case without tyres is
    // refused too.
    if (caseItems.length === 0 || caseItems.length > (rulesOf(programme).tyre_max ?? 4)) {
      throw invalid('A case cannot have this number of tyres.');
    }
    caseItems.forEach((tyre) => checkTyre(c, tyre));

    const { categoryName, manufacturerName, modelName } = sent;
    // The name on a registered customer's record wins over the one the store typed. It goes into
    // `customer`, while `customerName` keeps the typed one. For an unknown number both are the
    // same.
    const name = userByPhone(programme, phone ?? '')?.customer?.name ?? customerName;
    // Spreading `false` adds nothing, so a zero-mile case gets none of the fields in that block. A
    // missing mileage stays undefined and does not become 0.
    const { id, caseNumber } = fileWarrantyCase(programme, {
      retailerId: storeOf(c).id,
      zeroMiles,
      ...(!zeroMiles && {
        customerName,
        phone,
        customer: { name, phone },
        plateNumber,
        mileage: mileage ? Number(mileage) : undefined,
        customerVehicle: { categoryName, manufacturerName, modelName },
      }),
      normalWarrantyCaseItems: caseItems.map(storedTyre),
    });
    return reply(c, { id, caseNumber });
  },
);

function checkSender(c: Context<SignedIn>, sent: NewWarrantyCase) {
  // Checked before the rest, so a sender without an app version is told to upgrade, whatever else
  // is wrong with the case.
  if (!sent.appVersion) throw new ApiError(2004, 'Please upgrade to the latest version.');
  if (sent.retailerId !== storeOf(c).id) throw new ApiError(4007, 'This is another store.');
  checkOperator(c.var.session, sent);
}

function checkCustomer(
  programme: Programme,
  { customerName, phone, plateNumber }: NewWarrantyCase,
) {
  if (!customerName || !phone || !plateNumber) throw invalid('Customer or vehicle is missing.');
  checkPhone(programme, phone);
  // A number that belongs to no user gives an undefined role and passes, so a case can be filed
  // for a customer without an account.
  const { role } = userByPhone(programme, phone) ?? {};
  if (role === 'RETAILER') throw new ApiError(4010, 'This is the number of a retailer.');
  if (role === 'SUBACCOUNT') throw new ApiError(4014, 'This is the number of an employee.');
  if (!hasRoom(programme, phone, plateNumber)) throw new ApiError(3021, 'Too many vehicles.');
}

function checkTyre(c: Context<SignedIn>, tyre: CaseItem) {
  const { productPattern, caseItemEvidences: evidence } = tyre;
  // A value that is empty or 0 counts as missing, just like an absent one.
  const facts = [tyre.dotWeek, tyre.productSection, tyre.productAspect, tyre.productRim];
  if (!productPattern || !facts.every(Boolean)) throw invalid('A tyre is not complete.');
  if (!isAccepted(tyre.productDot ?? '')) throw invalid('A DOT code is not valid.');
  // Only a pattern that is listed and marked is refused here. One that is not in the list passes
  // this check.
  if (patterns.find(({ pattern }) => pattern === productPattern)?.blacklisted) {
    throw new ApiError(5013, 'No warranty is for this pattern.');
  }

  // The chosen reason decides which rules apply. An unknown id and a reason without rules are
  // refused alike.
  const rules = removalReasons(c).find(({ id }) => id === tyre.removeReasonId)?.programRules;
  if (!rules) throw invalid('There is no such reason.');
  for (const { imageUrl, programRuleId } of evidence) {
    // A photo must name a rule of the chosen reason, so one taken for a different reason is
    // refused. Entries without an `imageUrl` skip the upload check below but not this one.
    if (!rules.some(({ id }) => id === programRuleId)) throw invalid('A photo belongs to no rule.');
    if (imageUrl && !isStored(c.var.programme, imageUrl)) {
      throw invalid('A photo has not been uploaded.');
    }
  }
  // The mileage is read from the first piece of evidence and used for each rule. Without evidence
  // it is undefined, and the rules themselves decide whether that is enough.
  const unmet = rules.find((rule) => !isMet(rule, evidence, evidence[0]?.mileage));
  if (unmet) throw invalid(`The rule "${unmet.name}" is not met.`);
}

/**
 * Copies chosen fields only, so form state such as the tip flags is not stored. Sizes become text,
 * for example 205 becomes "205", and a null `productId` becomes undefined.
 */
const storedTyre = (tyre: CaseItem) => ({
  productId: tyre.productId ?? undefined,
  productDot: tyre.productDot,
  dotWeek: tyre.dotWeek,
  productPattern: tyre.productPattern,
  productSection: String(tyre.productSection),
  productAspect: String(tyre.productAspect),
  productRim: String(tyre.productRim),
  wheelPostion: tyre.wheelPostion,
  removeReason: tyre.removeReason,
  normalWarrantyCaseItemEvidences: tyre.caseItemEvidences,
});
