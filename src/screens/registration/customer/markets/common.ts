import { isPlate } from '@/services/formats';
import { type Market } from '@/services/markets';

import { type TyresStep } from '../../tyres/types';
import { type CustomerWizard, type Submit } from './types';

// Defaults shared by most markets.

/** Adapts a tyres step for customers, who first choose the vehicle on the same page. */
export const ownTyres = (step: TyresStep): TyresStep => ({
  ...step,
  needsVehicle: true,
});

export const plateOf = (market: Market) => (plateNumber: string) => isPlate(plateNumber, market);

export const retailerStep: CustomerWizard['retailer'] = { title: 'select_retailer.title' };

export const vehicleFacts: Submit['fields'] = [
  'categoryId',
  'categroyText',
  'manufacturerId',
  'manufacturerText',
  'modelId',
  'modelText',
];
