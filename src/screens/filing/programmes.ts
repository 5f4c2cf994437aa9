import { type TyreProgramme } from '@/contract/filing';
import { type Role } from '@/contract/session';
import { country, isForCustomers, type Market } from '@/services/markets';
import { login } from '@/services/session';

type Programme = Pick<TyreProgramme, 'type' | 'expired' | 'status'>;

/** Programmes in these states can no longer be used. */
const usedUp = [3, 7];

export const isUsable = ({ expired, status }: Programme): boolean =>
  !expired && !(status && usedUp.includes(status));

/** Whether a case can be filed under at least one of the programmes. */
export const checkAvailableProgram = (
  programmes: readonly Programme[] | null | undefined,
  role: Role | undefined = login()?.role,
  code: Market = country(),
): boolean =>
  (programmes ?? []).some(
    (programme) => isUsable(programme) && (role !== 'CUSTOMER' || isForCustomers(programme, code)),
  );
