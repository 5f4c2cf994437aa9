import { type Role } from '@/contract/session';

import { country, type Market, market } from './markets';
import { login } from './session';

/** A warranty programme of a registered tyre. */
export interface Programme {
  type?: string;
  expired?: boolean;
  status?: number;
}

/** Programmes in these states can no longer be used. */
const usedUp = [3, 7];

export const isUsable = ({ expired, status }: Programme): boolean =>
  !expired && !(status && usedUp.includes(status));

/** Whether a case can be filed on one of the programmes at least. */
export const checkAvailableProgram = (
  programmes: readonly Programme[] | null | undefined,
  role: Role | undefined = login()?.role,
  code: Market = country(),
): boolean =>
  (programmes ?? []).some(
    (programme) =>
      isUsable(programme) &&
      (programme.type !== 'EW' || role !== 'CUSTOMER' || market(code).customersUseExtendedWarranty),
  );
