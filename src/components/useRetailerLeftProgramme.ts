import { isNonParticipatorRetailer, retailerProfile } from '@/api/account';
import { useQuery } from '@/services/queries';
import { useLogin } from '@/services/session';

/** Whether the user's retailer has left the programme. False while loading and for customers. */
export function useRetailerLeftProgramme() {
  const { data, reload } = useQuery(useLogin()?.retailer && retailerProfile());
  return { hasLeft: isNonParticipatorRetailer(data), reload };
}
