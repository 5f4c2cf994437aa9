/*
 * Tests what `lookUp` concludes when the response to a new case is lost. Cases are filed straight
 * into the test backend before and after `prepare`, and the outcome of `find` is turned into one
 * of three verdicts: a case, undefined or an error.
 */
import { type CaseItem, type NewWarrantyCase } from '@/contract/normalWarranty';
import { toResult } from '@/services/requestError';
import { startService } from '@/testing/service';

import { fileWarrantyCase } from '../../../backend/normalWarranty/cases';
import { sameCase } from './sameCase';

const [ours, others] = ['https://photos/1.jpg', 'https://photos/2.jpg'];

test.each([
  ['nothing is filed', [ours], undefined, 'not there'],
  ['it is there', [ours], [ours], 'there'],
  ['a colleague files one for a tyre with the same DOT code', [ours], [others], 'can’t tell'],
  ['a case without photos is there', [], [], 'can’t tell'],
  [
    'it is there with the DOT code from before a correction',
    [ours],
    [ours],
    'can’t tell',
    'MV1T2044',
  ],
])('after a lost response, if %s', async (_, photos, filed, verdict, productDot = 'MV1T2055') => {
  const { programme } = await startService({ market: 'MY', as: 'retailer' });
  // Covers both ways to search: by the plate, and by the DOT code for a zero-mileage case without
  // a plate.
  for (const owner of [{ zeroMiles: false, plateNumber: 'WXY1234' }, { zeroMiles: true }]) {
    const file = (pictures: string[]) => {
      const normalWarrantyCaseItemEvidences = pictures.map((imageUrl) => ({ imageUrl }));
      const tyre = { productDot, normalWarrantyCaseItemEvidences };
      fileWarrantyCase(programme, { ...owner, retailerId: 21, normalWarrantyCaseItems: [tyre] });
    };
    // This earlier case has another photo, so `find` must not take it for the new one.
    file([others]);
    const caseItemEvidences = photos.map((imageUrl) => ({ imageUrl }));
    const tyre = { productDot: 'MV1T2055', caseItemEvidences } as CaseItem;
    const { lookUp } = sameCase({ ...owner, caseItems: [tyre] } as NewWarrantyCase);
    await lookUp.prepare?.();
    // Filing after `prepare` makes the two counts differ. If nothing is filed, they are equal and
    // the verdict is `not there`.
    if (filed) file(filed);
    const { data, error } = await toResult(lookUp.find());
    expect(error ? 'can’t tell' : data ? 'there' : 'not there').toBe(verdict);
  }
});
