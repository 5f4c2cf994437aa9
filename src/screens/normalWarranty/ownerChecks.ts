/*
 * Checks an owner's entries in three rounds, the cheapest first. The first round needs no request,
 * the second asks the service about the phone number, and the third asks about the number together
 * with the plate. The requests therefore get only a number that passed `isMobile`, and
 * `hasRoomFor` gets only a plate that `plateForm` accepts.
 */
import { hasRoomFor, mayBeCustomer } from '@/api/normalWarranty';
import { filled, firstError, must, type RuleResult } from '@/components/forms/rules';
import { type PlateForm } from '@/components/vehicle/plates';
import { isEmail, isMileage, isMobile } from '@/services/formats';

import { asksFor, type Owner } from './records';

/**
 * Validates the customer, then the vehicle. Resolves to the errors of the first check that finds
 * any, and rejects if a request fails.
 */
export async function ownerErrors(owner: Owner, plateForm: PlateForm): Promise<RuleResult[]> {
  const { customerName, phone = '', email, mileage = '', plateNumber } = owner;
  // These are functions rather than promises, because a promise would start its request before the
  // earlier rounds have passed.
  const checks: (() => Promise<RuleResult[]>)[] = [
    async () => [
      asksFor('name') && filled('name', customerName, 'common.placeholder.name'),
      filled('phone', phone, 'common.placeholder.phone'),
      must('phone', isMobile(phone), 'number_format_tip'),
      asksFor('email') && must('email', !email || isEmail(email), 'email_format'),
    ],
    async () => [
      must(
        'phone',
        await mayBeCustomer(phone),
        'register_tyre.step_two.account_exist_as_retailer_tip',
      ),
      must('plate', plateForm.valid(owner), 'plate_number_tip'),
      must('mileage', isMileage(mileage), 'register_tyre.step_three.mileage_input_tip'),
    ],
    async () => [
      must(
        'plate',
        await hasRoomFor(phone, plateNumber),
        'register_tyre.step_two.vehicle_limitation',
      ),
    ],
  ];
  for (const check of checks) {
    const errors = await check();
    // The array's length says nothing about errors, since a field that the market doesn't ask for
    // leaves `false` in it.
    if (firstError(errors)) return errors;
  }
  return [];
}
