import { showFault } from '@/components/forms/rules';
import { VehicleRefusal } from '@/contract/vehicles';
import { t } from '@/i18n';
import { isRefused } from '@/services/refusal';

import { type VehicleForm } from './vehicleForm';

/** For the forms whose service refuses a vehicle without these. */
export const missingMakeOrModel = {
  [VehicleRefusal.noMake]: { field: 'make', text: 'select_vehicle_brand_tip' },
  [VehicleRefusal.noModel]: { field: 'model', text: 'select_vehicle_model_tip' },
} satisfies VehicleForm['refusals'];

/** Says so at its field, if the form has words of its own for this refusal. */
export function toldAtField({ refusals = {} }: VehicleForm, failure: unknown): boolean {
  const known = isRefused(failure) ? refusals[failure.code ?? 0] : undefined;
  if (known) showFault({ field: known.field, message: t(known.text) });
  return known !== undefined;
}
