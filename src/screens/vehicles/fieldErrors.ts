import { showFieldError } from '@/components/forms/rules';
import { VehicleErrorCode } from '@/contract/vehicles';
import { t } from '@/i18n';
import { isRefused } from '@/services/requestError';

import { type VehicleForm } from './vehicleForm';

/** Error texts for the markets whose service rejects a vehicle without a make or model. */
export const missingMakeOrModel = {
  [VehicleErrorCode.noMake]: { field: 'make', text: 'select_vehicle_brand_tip' },
  [VehicleErrorCode.noModel]: { field: 'model', text: 'select_vehicle_model_tip' },
} satisfies VehicleForm['errorTexts'];

/** Shows the error at its field if the form has a text for its code. Returns whether it did. */
export function showErrorAtField({ errorTexts = {} }: VehicleForm, error: unknown): boolean {
  const known = isRefused(error) ? errorTexts[error.code ?? 0] : undefined;
  if (known) showFieldError({ field: known.field, message: t(known.text) });
  return known !== undefined;
}
