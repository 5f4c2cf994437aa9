/*
 * Checks which requests let a case leave its waiting state. Each attempt creates a service, signs
 * in, posts its evidence and returns the reply code together with the status of case 91002002.
 * Looking at both matters, since a refusal must also leave the case as it was. The first test
 * shows a request that passes, and the table then departs from it.
 */
import { CaseStatus } from '@/contract/cases';
import { type EvidenceItem } from '@/contract/validation';
import { type Market } from '@/services/marketTable';

import { createService } from '../app';
import { casesByNumber } from '../filing/cases';
import { type Person } from '../shared/users';
import { clientOf } from '../testClient';

/** A photo for a rule of "30 Day Satisfaction", on the case 91002002. */
const photo = (orderIndex: number, own: Partial<EvidenceItem> = {}) => ({
  customerCaseId: 31_002_002,
  imageUrl: 'http://localhost/examples/damage.jpg',
  orderIndex,
  programId: 2,
  programRuleId: 200 + orderIndex,
  treadDepth: '5',
  coverRetailerId: false,
  operatorId: 21,
  operatorType: 'RETAILER',
  os: 'android',
  osVersion: '14',
  appVersion: '1.0',
  deviceDetail: '',
  ...own,
});

/**
 * Photos for rules 201 and 202, which are enough in the default market. Overrides apply to both.
 */
const both = (own?: Partial<EvidenceItem>) => [photo(1, own), photo(2, own)];

/**
 * Fields left out fall back to a retailer in AU who sends both photos to the common path.
 */
interface Attempt {
  market?: Market;
  as?: Person;
  path?: string;
  body?: unknown;
}

/**
 * The status is read from the service itself, as the reply carries only a code. It is that of
 * 91002002 even if the attempt names another case.
 */
async function validate({ market = 'AU', as = 'retailer', path = 'validate/case', body }: Attempt) {
  const service = createService();
  const client = clientOf(service, market);
  await client.signInAs(as);
  const { code } = await client.post(client.own(`retailer/${path}`), body ?? both());
  return { code, status: casesByNumber(service.programmeOf(market), '91002002')[0].status };
}

test('a case with all its evidence is in progress', async () => {
  expect(await validate({})).toEqual({ code: 0, status: CaseStatus.IN_PROGRESS });
});

/**
 * Belongs to a Japanese case with several tyres. That path expects a list of photos for each tyre,
 * hence the double brackets around it below.
 */
const oneOfFour = photo(1, { customerCaseId: 31_005_001, programId: 3, programRuleId: 301 });

// Several checks share code 1001, so such a row proves that the request is refused, but not by
// which check.
test.each<[string, Attempt, number]>([
  ['a mandatory rule without a photo', { body: [photo(1)] }, 1001],
  ['more photos than a rule allows', { body: [photo(1), photo(1), ...both()] }, 1001],
  ['no depth', { body: both({ treadDepth: undefined }) }, 1001],
  ['a photo that is still on the device', { body: both({ imageUrl: 'file:///a.jpg' }) }, 1001],
  ['a photo of another programme', { body: [...both(), photo(3, { programRuleId: 103 })] }, 1001],
  ['no mileage where a rule asks for it', { market: 'TH', body: [...both(), photo(3)] }, 1001],
  ['too many kilometres', { market: 'KR', path: 'kr/validate/case?mileage=42001' }, 15005],
  ['another market’s path', { market: 'KR' }, 404],
  ['one tyre of four', { market: 'JP', path: 'jp/validate/case', body: [[oneOfFour]] }, 1001],
  ['a case that is in progress', { body: both({ customerCaseId: 31_004_002 }) }, 3022],
  ['an employee using the retailer’s name', { as: 'employee' }, 4007],
  ['a retailer who may not handle cases', { as: 'barredRetailer' }, 4007],
  ['the owner', { as: 'customer' }, 4013],
])('%s is rejected', async (_, attempt, code) => {
  expect(await validate(attempt)).toEqual({ code, status: CaseStatus.PENDING_TO_SUBMIT });
});
