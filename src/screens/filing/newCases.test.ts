/*
 * Checks what the look-up concludes when a filing got no response. `lookUp` starts a test service
 * and lets the look-up note the existing cases; the function it returns then creates a case
 * directly in the backend and searches for it. The three possible outcomes are turned into short
 * phrases, so that a thrown "can't tell" compares like a normal result.
 */
import { type Market, markets } from '@/services/marketTable';
import { toResult } from '@/services/requestError';
import { refusing, startService } from '@/testing/service';

import { fileCase } from '../../../backend/filing/cases';
import { tyreRecord } from '../../../backend/filing/replyRecords';
import { tyreById } from '../../../backend/registration/registrations';
import { warrantiesOf } from '../../../backend/registration/warranties';
import { newCases } from './newCases';
import { type Filing } from './order';

interface Sent extends Partial<Pick<Filing, 'scope' | 'programId' | 'retailerId'>> {
  withoutSerials?: true;
  /** The list from before the send didn't come. */
  withoutList?: true;
}

/**
 * Prepares the look-up for a filing on a car's first tyre, or on all four. Returns a function that
 * creates a case on the tyres in these places, and then runs the look-up.
 */
async function lookUp(market: Market, as: 'retailer' | 'customer', sent: Sent = {}) {
  const { withoutSerials, withoutList, ...choices } = sent;
  const faults = withoutList && [refusing('case', 1, '', 1)];
  const { programme } = await startService({ market, as, faults });
  const tyres = [1, 2, 3, 4].map((place) => tyreById(programme, 1001000 + place)!);
  // Has to come before `tyreRecord`, so that the filing's tyres lack their serials too.
  if (withoutSerials) tyres.forEach((tyre) => (tyre.productId = ''));
  const all = tyres.map((tyre) => tyreRecord(programme, tyre));
  const { plateNumber } = all[0];
  const filed = sent.scope === 'all' ? all : [all[0]];
  const search = newCases({ scope: 'one', tyres: filed, plateNumber, ...choices });
  // Must run before a case is created, or that case would already be on the earlier list and not
  // count as new.
  await search?.prepare?.();
  return async (places: number[], warrantyId?: number) => {
    const on = places.map((place) => tyres[place - 1]);
    const warranty = warrantiesOf(market).find(({ id }) => id === warrantyId);
    // An empty list of places files nothing, which stands for a request that never arrived.
    if (on[0]) fileCase(programme, on, { retailerId: 21, operatorType: 'SUBACCOUNT', warranty });
    const { data, error } = await toResult(search!.find());
    return error ? 'can’t tell' : data ? 'there' : 'not there';
  };
}

const everybody = markets.flatMap((market) =>
  (['retailer', 'customer'] as const).map((as) => [market, as] as const),
);

test.each(everybody)('%s, %s: only a case that must be one’s own counts', async (...who) => {
  const find = async (sent: Sent, ...filed: number[]) => (await lookUp(...who, sent))(filed);
  // In the third search, a new case exists but can't be matched without serials, so it may or may
  // not be the right one. In the second there is no new case at all, so missing serials don't
  // matter.
  expect([
    await find({}, 1),
    await find({ withoutSerials: true }),
    await find({ withoutSerials: true }, 2),
    await find({ withoutList: true }, 1),
  ]).toEqual(['there', 'not there', 'can’t tell', 'can’t tell']);
});

const [puncture, sixtyDays] = [1, 3];

// In the first row the case itself matches, but a chosen retailer can't be confirmed from the
// lists. In the other two, the new case has a different programme, so none of the new cases match
// where one is expected.
test.each<[string, Market, Sent, number[], number]>([
  ['with the usual retailer', 'AU', { retailerId: 22 }, [1], puncture],
  ['for all tyres', 'JP', { programId: puncture }, [1, 2, 3, 4], sixtyDays],
  ['for one tyre', 'JP', { programId: sixtyDays, scope: 'all' }, [1], puncture],
])('a case %s isn’t taken for a different one (%s)', async (_, market, sent, places, programme) => {
  const find = await lookUp(market, 'customer', sent);
  expect(await find(places, programme)).toBe('can’t tell');
});
