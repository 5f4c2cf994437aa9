/*
 * Checks which route a validation opens on and exactly which records it finds in storage. Each
 * test starts with leftovers under all the `caseValidation` keys, then compares everything that
 * remains.
 */
import { getStoreData } from '@/services/storage';
import { actAndSettle, openScreen, topRoute } from '@/testing';

import { caseValidation } from './onDevice';
import { openCaseDraft, openCaseValidation } from './openValidation';

const keys = Object.values(caseValidation.keys);

const openHome = (market: 'IN' | 'JP') =>
  openScreen('CaseSubmitSuccessfully', {
    market,
    as: 'retailer',
    stored: Object.fromEntries(keys.map((key) => [key, 'of another case'])),
  });

async function stored() {
  const all = await Promise.all(keys.map(async (key) => [key, await getStoreData(key)]));
  // Cleared keys read as null and are dropped, so a leftover that survives shows up as an extra
  // entry and fails `toEqual`.
  return Object.fromEntries(all.filter(([, value]) => value !== null));
}

test('a validation gets the data passed to it, and none from an earlier case or draft', async () => {
  await openHome('IN');
  await actAndSettle(() => openCaseValidation({ caseNumber: '91002002', invoiceNumber: 'INV-1' }));
  expect(topRoute()?.name).toBe('InValidateNow');
  expect(await stored()).toEqual({
    validateNowCaseNumber: '91002002',
    validatedInvoiceNumber: 'INV-1',
  });
});

// Both types run in the same market, so only the programme type decides: 90D takes the route for
// all tyres, EW falls back to the market's usual one.
test.each([
  ['90D', 'JPValidateNow'],
  ['EW', 'JPValidateNowOld'],
])('in JP a draft of type %s resumes in %s', async (type, name) => {
  await openHome('JP');
  const customerCase = { caseNumber: '91005001', program: { type } };
  const draft = { id: 7, programId: 4, customerName: 'Sato', customerCase };
  await actAndSettle(() => openCaseDraft(draft));
  expect(topRoute()).toMatchObject({ name, params: { draft } });
  // The draft's id 7 is absent here, since the draft travels in the route's params.
  expect(await stored()).toEqual({
    validateNowCaseNumber: '91005001',
    customerInfo: { name: 'Sato' },
    programId: 4,
  });
});
