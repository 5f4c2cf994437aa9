/*
 * Holds the reasons for removing a tyre with the evidence each one demands, and turns them into
 * translated programmes with rules for the warranty look-ups.
 */
import { type Context } from 'hono';

import { type RemovalReason } from '@/contract/normalWarranty';

import { damage, type Demand, dotCode, odometer, treadDepth, wholeTyre } from '../evidence/demands';
import { rulesFrom } from '../evidence/rules';
import { inLanguage, type LocalizedText } from '../shared/replies';

/**
 * A changed copy, so that the imported `odometer` demand stays as it is.
 */
const mileage: Demand = { ...odometer, mandatory: true, mileage: true };

/**
 * Spreads adjust a demand for one reason only: 43 makes the picture of the whole tyre optional,
 * while 41 and 42 use it unchanged.
 */
const reasons: { id: number; name: LocalizedText; demands: Demand[] }[] = [
  {
    id: 41,
    name: { en: 'Bulge in the sidewall', zh: '胎邊凸起' },
    demands: [wholeTyre, damage, dotCode],
  },
  {
    id: 42,
    name: { en: 'Uneven wear', zh: '異常磨耗' },
    demands: [wholeTyre, treadDepth, mileage],
  },
  {
    id: 43,
    name: { en: 'Vibration', zh: '行駛抖動' },
    demands: [
      { ...treadDepth, notUploadImage: true },
      { ...mileage, notUploadImage: true },
      { ...wholeTyre, mandatory: false },
    ],
  },
  { id: 44, name: { en: 'Other', zh: '其他' }, demands: [] },
];

/**
 * The reasons for removing a tyre, in the request's language. Their rules are reversed on purpose,
 * so that the app can't rely on their order.
 */
export const removalReasons = (c: Context): RemovalReason[] =>
  reasons.map(({ id, name, demands }) => {
    // Also handed to `rulesFrom`, so the rules are built with the translated name.
    const program = { id, name: inLanguage(c, name) };
    return { ...program, programRules: rulesFrom(c, program, demands).reverse() };
  });
