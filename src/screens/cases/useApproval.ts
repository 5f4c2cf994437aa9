import { currentSettings } from '@/api/settings';
import { useQuery } from '@/services/queries';

import { needsApproval } from './caseStatus';

/** Whether cases need the approval of sales; not while that isn't known. */
export function useApproval() {
  const { data, reload } = useQuery(currentSettings('case_validation'));
  return { approval: needsApproval(data), reload };
}
