import { type Role } from '@/contract/session';

import { country, type Market, market } from './markets';
import { get, path } from './requests';
import { accountId, login } from './session';
import { askedOnce } from './storage';

const anHour = 3_600_000;

/** Whether the programme keeps this user from registering tyres at present; not when unknown. */
export async function checkDisableTyreRegistration(): Promise<boolean> {
  const role = login()?.role;
  const ask = async () => {
    const reply = await get<boolean | null>(
      path`account/${accountId()}/customer/registrate/tyre/tyre-registration-disable/check?role=${role}`,
    );
    return reply.success ? Boolean(reply.data) : undefined;
  };
  try {
    return (await askedOnce('TYRE_REGISTRATION_DISABLE_CHECK', anHour, ask)) ?? false;
  } catch {
    return false;
  }
}

/** A warranty programme of a registered tyre. */
export interface Programme {
  type?: string;
  expired?: boolean;
  status?: number;
}

/** Programmes in these states can no longer be used. */
const usedUp = [3, 7];

/** Whether a case can be filed on one of the programmes at least. */
export const checkAvailableProgram = (
  programmes: readonly Programme[] | null | undefined,
  role: Role | undefined = login()?.role,
  code: Market = country(),
): boolean =>
  (programmes ?? []).some(
    ({ type, expired, status }) =>
      !expired &&
      !(status && usedUp.includes(status)) &&
      (type !== 'EW' || role !== 'CUSTOMER' || market(code).customersUseExtendedWarranty),
  );
