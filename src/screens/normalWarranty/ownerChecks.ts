import { hasRoomFor, mayBeCustomer } from '@/api/normalWarranty';
import { filled, must, validateAndShowErrors } from '@/components/forms/rules';
import { type PlateForm } from '@/components/vehicle/plates';
import { isEmail, isMileage, isMobile } from '@/services/formats';

import { asksFor, type Owner } from './records';

/**
 * Validates the customer, then the vehicle, and shows the first error. Rejects if a request fails.
 */
export async function validateOwner(owner: Owner, plateForm: PlateForm): Promise<boolean> {
  const { customerName, phone = '', email, mileage = '', plateNumber } = owner;
  return (
    validateAndShowErrors([
      asksFor('name') && filled('name', customerName, 'common.placeholder.name'),
      filled('phone', phone, 'common.placeholder.phone'),
      must('phone', isMobile(phone), 'number_format_tip'),
      asksFor('email') && must('email', !email || isEmail(email), 'email_format'),
    ]) &&
    validateAndShowErrors([
      must(
        'phone',
        await mayBeCustomer(phone),
        'register_tyre.step_two.account_exist_as_retailer_tip',
      ),
      must('plate', plateForm.valid(owner), 'plate_number_tip'),
      must('mileage', isMileage(mileage), 'register_tyre.step_three.mileage_input_tip'),
    ]) &&
    validateAndShowErrors([
      must(
        'plate',
        await hasRoomFor(phone, plateNumber),
        'register_tyre.step_two.vehicle_limitation',
      ),
    ])
  );
}
