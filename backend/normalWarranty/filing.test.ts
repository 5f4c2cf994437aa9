/*
 * Sends the case-filing route one request for each table row and compares the reply code. The body
 * is complete by default, and a row overrides only the fields it is about, so the first row,
 * without overrides, shows that the default is accepted.
 */
import { type CaseItem, type NewWarrantyCase } from '@/contract/normalWarranty';

import { createService } from '../app';
import { phones } from '../shared/users';
import { clientOf } from '../testClient';
import { fullPhone } from '../vehicles/data';

/**
 * `own` is spread last, so its fields replace the defaults of the single tyre.
 */
const withTyre = (own?: Partial<CaseItem>) => ({
  caseItems: [
    {
      productDot: 'MV1T2055',
      dotWeek: '1224',
      productPattern: 'TOURO GT',
      productSection: '205',
      productAspect: '55',
      productRim: '16',
      removeReason: 'Other',
      removeReasonId: 44,
      programId: 44,
      programName: 'Other',
      otherComment: '',
      caseItemEvidences: [],
      removalReasonTip: false,
      minSizeTip: false,
      treadDepthTip: false,
      mileageTip: false,
      uploadImageTip: false,
      ...own,
    },
  ],
});

/**
 * A `file:` address points to the sender's own device, so no uploaded photo stands behind it.
 */
const onDevice = { imageUrl: 'file:///a.jpg', orderIndex: 3, programId: 43, programRuleId: 4303 };
const measured = { ...onDevice, treadDepth: '5', mileage: '900' };

// Each row holds a description, the overrides and the expected code. Several checks answer with
// 1001, so the description tells which one a row is aimed at.
test.each<[string, Partial<NewWarrantyCase>, number]>([
  ['all required fields', {}, 0],
  ['no app version', { appVersion: undefined }, 2004],
  ['one vehicle too many', { phone: fullPhone('MY') }, 3021],
  ['a retailer as the customer', { phone: phones.MY.retailer }, 4010],
  ['an employee as the customer', { phone: phones.MY.employee }, 4014],
  ['a pattern without warranty', withTyre({ productPattern: 'NORDICA 1' }), 5013],
  ['another operator', { operatorId: 1 }, 4007],
  ['zero mileage and a vehicle', { zeroMiles: true }, 1001],
  ['an invalid DOT code', withTyre({ productDot: 'XX0X0000' }), 1001],
  ['a reason without its evidence', withTyre({ removeReasonId: 41 }), 1001],
  [
    'a photo that is still on the device',
    withTyre({ removeReasonId: 43, caseItemEvidences: [measured] }),
    1001,
  ],
])('a case with %s', async (_, own, code) => {
  // A new service for each row keeps a case filed by one row from affecting the next.
  const client = clientOf(createService(), 'MY');
  await client.signInAs('retailer');
  // A row that uses `withTyre` replaces the whole `caseItems` array, because `own` comes after the
  // default tyre.
  const reply = await client.post(client.own('retailer/nw/validate/case'), {
    accountId: 1,
    plateNumber: 'NEW1',
    customerName: 'Lim',
    phone: '123456789',
    zeroMiles: false,
    retailerId: 21,
    operatorId: 21,
    operatorType: 'RETAILER',
    appVersion: '1.0',
    ...withTyre(),
    ...own,
  });
  expect(reply.code).toBe(code);
});
