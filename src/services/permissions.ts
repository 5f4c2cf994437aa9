import { useLogin } from './session';

/** What a retailer and each of his employees is allowed to do; nothing keeps a customer from a case. */
export function usePermissions() {
  const login = useLogin();
  const own = login?.retailerSubAccount ?? login?.retailer;
  return {
    /** May file and validate cases. */
    caseAbility: own?.caseAbility !== false,
    /** May issue and redeem service cards. */
    serviceCards: own?.serviceCardEnabled === true,
  };
}
