import { type CaseItem, type NewWarrantyCase } from '@/contract/normalWarranty';
import { toResult } from '@/services/requestError';
import { startService } from '@/testing/service';

import { fileWarrantyCase } from '../../../backend/normalWarranty/cases';
import { sameCase } from './sameCase';

const [ours, others] = ['https://photos/1.jpg', 'https://photos/2.jpg'];
const dot = 'MV1T2055';

test.each([
  ['a case is recognised by its photos', dot, ours, true],
  ['a colleague’s for a tyre with the same DOT code is another one', dot, others, false],
  ['so is one with the same photos, but with an earlier DOT code', 'MV1T2044', ours, false],
])('after a lost response, %s', async (_, productDot, imageUrl, isFound) => {
  const { programme } = await startService({ market: 'MY', as: 'retailer' });
  for (const owner of [{ zeroMiles: false, plateNumber: 'WXY1234' }, { zeroMiles: true }]) {
    const filed = { productDot, normalWarrantyCaseItemEvidences: [{ imageUrl }] };
    fileWarrantyCase(programme, { ...owner, retailerId: 21, normalWarrantyCaseItems: [filed] });
    const sent = { productDot: dot, caseItemEvidences: [{ imageUrl: ours }] } as CaseItem;
    const { lookUp } = sameCase({ ...owner, caseItems: [sent] } as NewWarrantyCase);
    const { data, error } = await toResult(lookUp!.find());
    expect([Boolean(data), Boolean(error)]).toEqual([isFound, !isFound]);
  }
});
