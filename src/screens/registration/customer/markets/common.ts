import { isPlate } from '@/services/formats';
import { type Market } from '@/services/markets';

import { type TyresStep } from '../../tyres/types';
import { type CustomerWizard, type Submit } from './types';

// What most markets share. A market's file takes what fits and says the rest itself; where customers
// enter tyres as retailers do, it says so by taking the retailers' description.

/** A market's tyres step as customers have it: on one page with the vehicle, which comes first. */
export const ownTyres = (step: TyresStep): TyresStep => ({
  ...step,
  needsVehicle: true,
  keepsAccepted: true,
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
