import { currentSettings } from '@/api/settings';
import { useQuery } from '@/services/queries';

import { needsApproval } from './caseStatus';

/** Whether cases need the sales team's approval. False until the setting has loaded. */
export function useApproval() {
  const { data, reload } = useQuery(currentSettings('case_validation'));
  return { approval: needsApproval(data), reload };
}
