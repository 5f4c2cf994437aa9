/*
 * Files warranty cases on registered tyres, through four POST routes that differ by market. A
 * handler reads the body, resolves each tyre with `tyreToFile`, picks a warranty where the client
 * has a say, and lets `filedWith` check the account and the retailer. `fileCase` comes last, so a
 * request that fails one of these checks throws before the handler has filed anything.
 */
import { type Context, Hono } from 'hono';

import { deviceFields } from '@/contract/device';
import {
  coversAllTyres,
  type FileCaseRequest,
  type FileCasesRequest,
  type FilingRequest,
  RegistrationItemStatus,
} from '@/contract/filing';

import {
  body,
  type Fields,
  type Id,
  id,
  list,
  listBody,
  nullable,
  number,
  optional,
  record,
  text,
} from '../read';
import { isUsable, type Tyre } from '../registration/registrations';
import { notIn, onlyIn } from '../shared/markets';
import { ownRecord, unknownPerson } from '../shared/people';
import { ApiError, reply } from '../shared/replies';
import { type SignedIn } from '../shared/sessions';
import { settings } from '../shared/settings';
import { fileCase } from './cases';
import { registrationsOf, unknownRegistration } from './lists';
import { filedRecord, retailerById } from './replyRecords';

/**
 * Hides the global `Request` type in this module. The context carries the programme and the
 * session.
 */
type Request = Context<SignedIn>;

/**
 * Shared by the requests for one tyre and for several. `accountId` must be a number because
 * `filedWith` compares it with `===`; the registration and customer ids go through `Number()`
 * first.
 */
const filing: Fields<FilingRequest> = {
  ...deviceFields,
  accountId: number,
  customerId: id,
  operatorId: optional(id),
  operatorType: optional(text),
  registrationId: id,
  retailerId: optional(id),
};

const oneTyre: Fields<FileCaseRequest> = {
  ...filing,
  registrationItemId: id,
  status: optional(number),
  programId: optional(id),
  programeName: nullable(text),
};

/**
 * The market guards run before the handler. JP and TH pass `notIn('KR')`, so they can use the
 * first route beside their own, which is why `fileOne` has a branch for JP.
 */
export const filingRoutes = new Hono<SignedIn>()
  .post('/account/:accountId/:who{retailer|customer}/file/case', notIn('KR'), fileOne)
  .post('/account/:accountId/:who{retailer|customer}/kr/file/case', onlyIn('KR'), fileOne)
  .post('/account/:accountId/:who{retailer|customer}/jp/file/case', onlyIn('JP'), fileAll)
  .post('/account/:accountId/:who{retailer|customer}/case/file_multiple', onlyIn('TH'), fileEach);

async function fileOne(c: Request) {
  const sent = await body(c, oneTyre);
  const tyre = tyreToFile(c, sent, sent.registrationItemId);
  // Only in JP does the request name the warranty; elsewhere `fileCase` gets undefined. `false`
  // refuses a warranty that is meant for all tyres.
  const warranty = c.var.programme.market === 'JP' ? chosenWarranty(tyre, sent, false) : undefined;
  const [filed] = fileCase(c.var.programme, [tyre], { ...filedWith(c, sent, tyre), warranty });
  return reply(c, filedRecord(filed));
}

async function fileAll(c: Request) {
  // The body is a list with one entry per tyre. Warranty, account and retailer are taken from the
  // first entry.
  const sent = await listBody(c, record<FileCaseRequest>(oneTyre));
  const tyres = sent.map((entry) => tyreToFile(c, entry, entry.registrationItemId, true));
  // The set drops a tyre that was sent twice: for a registration of four, the tyres a, a, b and c
  // count as three and are refused. An empty list fails as well, as 0 differs from undefined, so
  // the first entry exists from here on.
  if (new Set(tyres).size !== tyres[0]?.registration.tyres.length) {
    throw new ApiError(3052, 'This case is for all tyres of the registration.');
  }
  // Not every tyre needs to have the warranty, so look for one that does. Without a match,
  // `chosenWarranty` gets the first tyre and finds the warranty by name or throws.
  const covered = tyres.find(({ covers }) =>
    covers.some(({ warranty }) => warranty.id === Number(sent[0].programId)),
  );
  const warranty = chosenWarranty(covered ?? tyres[0], sent[0], true);
  const [filed] = fileCase(c.var.programme, tyres, {
    ...filedWith(c, sent[0], tyres[0]),
    warranty,
  });
  return reply(c, filedRecord(filed));
}

async function fileEach(c: Request) {
  const { programme } = c.var;
  const sent = await body<FileCasesRequest>(c, { ...filing, registrationItemIds: list(id) });
  // Repeated ids are dropped before counting, so 7, 7, 8 are two cases. All tyres are checked
  // here, before the first one is filed.
  const tyres = [...new Set(sent.registrationItemIds)].map((item) => tyreToFile(c, sent, item));
  const { enabled, min, max } = settings(programme).case_filed.allow_file_multiple_cases ?? {};
  // With the setting off, exactly one tyre is accepted. When it is on, a `min` of 0 or none counts
  // as 1, and a `max` of 0 or none means no upper limit.
  const [fewest, most] = enabled ? [min || 1, max || Infinity] : [1, 1];
  if (tyres.length < fewest || tyres.length > most) {
    throw new ApiError(3051, 'So many cases cannot be filed at once.');
  }
  // All tyres were looked up in the one registration that was sent, so the first can stand for the
  // rest.
  const common = filedWith(c, sent, tyres[0]);
  return reply(c, tyres.flatMap((tyre) => fileCase(programme, [tyre], common)).map(filedRecord));
}

/**
 * Returns the tyre, or throws if no case can be filed on it. In a case for all tyres (`together`),
 * a tyre needs no usable programme of its own.
 */
function tyreToFile(c: Request, sent: FilingRequest, itemId: Id, together = false): Tyre {
  // Registration, customer and tyre must all match within what `registrationsOf` returns for the
  // session. Any mismatch gives the same error, so the reply doesn't tell which id was wrong.
  const tyre = registrationsOf(c.var.programme, c.var.session)
    .find(
      ({ id, customer }) =>
        id === Number(sent.registrationId) && customer.id === Number(sent.customerId),
    )
    ?.tyres.find(({ id }) => id === Number(itemId));
  if (!tyre) throw unknownRegistration;
  // Must come before the general status check, which would answer 5009 instead of the more exact
  // 3053.
  if (tyre.status === RegistrationItemStatus.CASE_FILED) {
    throw new ApiError(3053, 'This tyre has a case already.');
  }
  // With `together`, the tyre must still be active; `chosenWarranty` looks for the usable
  // programme later.
  if (tyre.status !== RegistrationItemStatus.ACTIVE || !(together || tyre.covers.some(isUsable))) {
    throw noCaseOnIt;
  }
  return tyre;
}

const noCaseOnIt = new ApiError(5009, 'No case can be filed on this tyre.');

function chosenWarranty({ covers }: Tyre, sent: FileCaseRequest, together: boolean) {
  // The name counts only when no programme id was sent. Covers that aren't usable are never
  // chosen.
  const chosen = covers
    .filter(isUsable)
    .find(({ warranty: { id, name } }) =>
      sent.programId ? id === Number(sent.programId) : name === sent.programeName,
    );
  // The kind of warranty must fit the route: one for all tyres is refused for a single tyre, and
  // the other way round.
  if (!chosen || coversAllTyres(chosen.warranty.type) !== together) throw noCaseOnIt;
  return chosen.warranty;
}

/** Who files the case, and with which retailer. */
function filedWith(c: Request, sent: FilingRequest, { registration }: Tyre) {
  const { programme, session } = c.var;
  const { role, account, customer, retailerSubAccount } = session.user;
  // The path has to fit the role: `customer` for users with a customer record, `retailer` for the
  // others.
  if (sent.accountId !== account.id || (c.req.param('who') === 'customer') !== Boolean(customer)) {
    throw new ApiError(4007, 'This account cannot file here.');
  }
  // Without a retailer in the request, the one of the registration is used.
  const retailer = retailerById(programme, sent.retailerId ?? registration.retailerId);
  if (!retailer) throw unknownPerson('retailer');
  // Only customers may go to another retailer, and only while the setting allows it.
  const mayChange =
    customer && !settings(programme).case_filed.disable_different_retailer_file_case;
  if (retailer.id !== registration.retailerId && !mayChange) {
    throw new ApiError(3054, 'The case must be filed with the retailer of the registration.');
  }
  // Only an explicit false blocks the case; an unset ability passes.
  if (retailer.caseAbility === false || retailerSubAccount?.caseAbility === false) {
    throw new ApiError(4002, {
      en: 'This retailer cannot take cases.',
      ja: 'この販売店は申請を受け付けられません。',
      ko: '이 대리점은 보상 신청을 받을 수 없습니다.',
      th: 'ร้านค้านี้ไม่สามารถรับเคสได้',
      zh: '此經銷商無法受理案件。',
    });
  }
  // The operator comes from the session; `operatorId` and `operatorType` in the request are not
  // used.
  return { retailerId: retailer.id, operatorId: ownRecord(session.user).id, operatorType: role };
}
