import { PostalCodeCity } from '@/contract/account';
import { list } from '@/contract/read';

import { trackLookUp } from './fieldLookUps';
import { ifRefused } from './requestError';
import { get, inAccount } from './requests';

/**
 * Creates the city look-up of one postal code field: `const [lookUp] = useState(cityLookUp)`. A city
 * that the user types meanwhile is kept.
 */
export function cityLookUp() {
  /** The typed postal code, until its city has been found or typed. */
  let open: string | undefined;
  let pending: string | undefined;
  let hasOwnCity = false;
  return {
    codeTyped: (postalCode: string) => void (open = postalCode),

    cityTyped() {
      open = undefined;
      hasOwnCity = true;
    },

    /**
     * Finds the city of the typed postal code. If the code is unknown, the city of the previous code
     * is replaced with '', but not one that the user has typed.
     */
    fill(onFound: (city: string) => void) {
      const code = open;
      if (!code || code === pending) return;
      pending = code;
      const end = (city?: string) => {
        if (pending === code) pending = undefined;
        if (city === undefined || open !== code) return;
        open = undefined;
        if (!city && hasOwnCity) return;
        hasOwnCity = false;
        onFound(city);
      };
      trackLookUp(findCity(code).then(end, () => end()));
    },
  };
}

async function findCity(postalCode: string): Promise<string> {
  const address = inAccount`account/postal-code/city/mapping?postalCode=${postalCode}`;
  const found = await get(address, list(PostalCodeCity), { successField: 'code' }).catch(
    ifRefused(null),
  );
  return found?.[0]?.city ?? '';
}
