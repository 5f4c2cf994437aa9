import { PostalCodeCity } from '@/contract/account';
import { list } from '@/contract/read';

import { ifRefused } from './requestError';
import { get, inAccount } from './requests';

/**
 * Creates the city look-up for one postal code field: `const [cityOf] = useState(cityLookUp)`. The
 * look-up resolves to the city, or to '' for an unknown postal code. It resolves to undefined if it
 * failed or a newer one has started; the city field should then stay unchanged.
 */
export function cityLookUp() {
  let latestRequest = 0;
  return async (postalCode: string): Promise<string | undefined> => {
    const request = ++latestRequest;
    const city = await findCity(postalCode).catch(() => undefined);
    return request === latestRequest ? city : undefined;
  };
}

async function findCity(postalCode: string): Promise<string> {
  const address = inAccount`account/postal-code/city/mapping?postalCode=${postalCode}`;
  const found = await get(address, list(PostalCodeCity), { successField: 'code' }).catch(
    ifRefused(null),
  );
  return found?.[0]?.city ?? '';
}
