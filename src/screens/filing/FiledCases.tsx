/*
 * Shows the cases a retailer has filed and opens the first for validation. The numbers come from
 * the route params, while the tyre and programme data come from the hand-over. How much goes into
 * the validation depends on the scope.
 */
import { confirmedCustomer } from '@/api/account';
import { type FiledCase } from '@/contract/filing';
import { openCaseValidation } from '@/flow/openValidation';
import { useQuery } from '@/services/queries';

import { CaseNumbers } from './CaseNumbers';
import { useHandedOver } from './handOver';
import { type Scope } from './order';

interface Props {
  scope: Scope;
  route: { params: { file_a_case_success_data: FiledCase[] } };
}

/** Shown after a retailer has filed. "Validate Now" opens the first case. */
export default function FiledCases({ scope, route }: Props) {
  const cases = route.params.file_a_case_success_data;
  // The list must hold at least one case: destructuring the first item of an empty list throws.
  const { caseNumber } = cases[0];
  const { handed } = useHandedOver();
  const customerId = handed?.tyre.customerId;
  // Only scope `all` passes customer data on, so the other scopes make no request.
  const owner = useQuery(
    scope === 'all' && customerId !== undefined && confirmedCustomer(customerId),
  );

  const validate = () => {
    // In a batch, the hand-over isn't matched to the first case, so the case number goes alone.
    // The same happens if no hand-over was found.
    if (scope === 'each' || !handed) return openCaseValidation({ caseNumber });
    const { row, tyre, programId, programType } = handed;
    const { name, phone } = owner.data ?? {};
    openCaseValidation({
      caseNumber,
      internalProductId: tyre.internalProductId,
      invoiceNumber: tyre.invoiceNumber,
      customer: scope === 'all' ? { name, phone, plateNumber: row.plateNumber } : undefined,
      programId,
      programType,
    });
  };

  const message = scope === 'each' ? 'batch_file_case_result_info' : 'info';
  return (
    <CaseNumbers cases={cases} message={`confirm_your_info_end.${message}`} onValidate={validate} />
  );
}
