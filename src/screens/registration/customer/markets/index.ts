/*
 * Maps each market to its customer wizard; the `Record` type makes a market without an entry a
 * type error.
 */
import { type Market } from '@/services/markets';

import { au } from './au';
import { india } from './in';
import { jp } from './jp';
import { kr } from './kr';
import { my } from './my';
import { th } from './th';
import { tw } from './tw';
import { type CustomerWizard } from './types';

export const customerWizards: Record<Market, CustomerWizard> = {
  AU: au,
  IN: india,
  MY: my,
  JP: jp,
  TW: tw,
  KR: kr,
  TH: th,
};
