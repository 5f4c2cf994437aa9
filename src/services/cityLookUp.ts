import { PostalCodeCity } from '@/contract/account';
import { list } from '@/contract/read';

import { ifRefused } from './requestError';
import { get, inAccount } from './requests';

/**
 * The look-up of one postal-code field: `const [cityOf] = useState(cityLookUp)`. It gives the city,
 * or an empty text where none is known. Nothing when the city's field should keep what it holds: the
 * look-up failed, or this field has started another since.
 */
export function cityLookUp() {
  let lastAsked = 0;
  return async (postalCode: string): Promise<string | undefined> => {
    const question = ++lastAsked;
    const city = await findCity(postalCode).catch(() => undefined);
    return question === lastAsked ? city : undefined;
  };
}

async function findCity(postalCode: string): Promise<string> {
  const address = inAccount`account/postal-code/city/mapping?postalCode=${postalCode}`;
  const found = await get(address, list(PostalCodeCity), { successField: 'code' }).catch(
    ifRefused(null),
  );
  return found?.[0]?.city ?? '';
}
