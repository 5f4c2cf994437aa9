import { openCaseValidation } from '@/flow/openValidation';
import { type RouteProps } from '@/services/routes';

import { CaseNumbers } from './CaseNumbers';

/** Shown after a retailer has filed several cases at once. "Validate Now" opens the first one. */
export default function FiledCases({ route }: RouteProps<'RetailerBatchFileCaseResult'>) {
  const cases = route.params.file_a_case_success_data;
  return (
    <CaseNumbers
      cases={cases}
      message="confirm_your_info_end.batch_file_case_result_info"
      onValidate={() => openCaseValidation({ caseNumber: cases[0].caseNumber })}
    />
  );
}
