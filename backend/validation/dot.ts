/*
 * Judges DOT codes and records the outcome on a case that awaits validation. One route checks a
 * code, with or without a case; the other stores a code and its article on the tyre. Both fetch
 * the case through waitingCase, which throws for any other status, and both leave the judgement to
 * verdictOn. That function changes nothing itself: the routes set dotValidated, which the case
 * details report.
 */
import { Hono } from 'hono';

import { DotStatus, type DotVerdict } from '@/contract/validation';

import { anyText, id, oneOf, optional, query, text } from '../read';
import { productOf, productsByDot } from '../registration/products';
import { type Tyre } from '../registration/registrations';
import { invalid, reply } from '../shared/replies';
import { storeOf } from '../shared/rights';
import { type SignedIn } from '../shared/sessions';
import { waitingCase } from './access';

/** Tread depths in millimetres, the same for all tyres. */
export const treadDepths = { originTreadDepth: 8, maxTreadDepth: 12, minTreadDepth: 1.6 };

export const dotRoutes = new Hono<SignedIn>()
  .get('/account/:accountId/retailer/validate/dot', (c) => {
    storeOf(c);
    const { dot, customerCaseId } = query(c, {
      dot: anyText,
      customerCaseId: optional(id),
      internalProductId: optional(id),
      dotSkipMapping: optional(oneOf('true', 'false')),
    });
    const one = customerCaseId === undefined ? undefined : waitingCase(c, customerCaseId);
    // The patterns in verdictOn know only capitals, so ' mv1234 ' is judged as 'MV1234'.
    const verdict = verdictOn(dot.trim().toUpperCase(), one?.tyre);
    // Only ACCEPTED marks the case here. After another verdict the flag stays as it was.
    if (one && verdict.status === DotStatus.ACCEPTED) one.dotValidated = true;
    return reply(c, verdict);
  })
  .post('/account/:accountId/retailer/update/dot', (c) => {
    const { customerCaseId, articleCode, dot } = query(c, {
      customerCaseId: id,
      articleCode: text,
      dot: text,
    });
    const one = waitingCase(c, customerCaseId);
    const verdict = verdictOn(dot, one.tyre);
    // DIFFERS passes, so a tyre can take over the code and article of another product. The article
    // sent must be the one the verdict names, such as 'MV-7000' for a code accepted by its form.
    if (verdict.status === DotStatus.INVALID || verdict.articleCode !== articleCode) {
      throw invalid('This DOT code is not that of the article.');
    }
    Object.assign(one.tyre, { productDot: dot, articleCode });
    one.dotValidated = true;
    return reply(c, true);
  });

/** Checks a DOT code. backend/README.md lists which codes get which verdict. */
export function verdictOn(dot: string, tyre?: Tyre): DotVerdict {
  // If the registration has no DOT code, look it up by the tyre's serial number.
  const own = tyre && productOf(tyre.productId);
  const known = dot === '' && own?.dot ? own.dot : dot;
  const [article] = productsByDot(known);
  const { originTreadDepth } = treadDepths;
  if (article) {
    const articleCode = article.articleCode ?? undefined;
    // A code filled in from the tyre's product isn't the one sent, so it yields DIFFERS even if
    // the article is the same. Without a tyre there is nothing to compare, and a known code fits.
    const same = known === dot && (!own || own.articleCode === articleCode);
    const status = same ? DotStatus.FITS : DotStatus.DIFFERS;
    return { status, dot: known, articleCode, originTreadDepth, validateByMapping: false };
  }
  // Reached only if no product has the code. The flag tells about the form alone: 'AB1234' is
  // INVALID with the flag true, 'MV12' is INVALID with it false, and '1L6ABC' is ACCEPTED.
  const validateByMapping = /^[A-Z\d]{6,9}$/.test(dot);
  return validateByMapping && /^(MV|1?L6)/.test(dot)
    ? {
        status: DotStatus.ACCEPTED,
        dot,
        articleCode: 'MV-7000',
        originTreadDepth,
        validateByMapping,
      }
    : { status: DotStatus.INVALID, validateByMapping };
}
