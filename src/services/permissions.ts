import { useLogin } from './session';

/** The permissions of the signed-in retailer or employee. Customers always have `caseAbility`. */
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
