import { listKindOf, plateRows, tyresOfRow } from '@/api/filing';
import { type RegisteredTyre } from '@/contract/filing';
import { type Id } from '@/contract/read';
import { type RegisteredTyres } from '@/contract/registration';
import { fetchAllRows, type LookUp, lookUpNewEntry, proofOnly } from '@/flow/lookUp';
import { barePlate } from '@/services/formats';
import { country } from '@/services/markets';

import { type RegistrationSettings } from './useRegistrationSettings';

interface Sent {
  plateNumber?: string;
  registrationItems: {
    productId?: string | null;
    productDot?: string | null;
    productPattern?: string | null;
    wheelPostion?: string;
  }[];
}

/**
 * `useSubmitOnce` options that check whether a registration was saved although no response came.
 */
export function sameTyres(body: Sent, settings: RegistrationSettings) {
  const { plateNumber, registrationItems } = body;
  const serials = registrationItems.flatMap(({ productId }) => productId || []).sort();
  const known = serials.length > 0;
  // A car's front tyres are not its rear ones. In JP they have no serial number and no DOT code.
  const tyres = registrationItems
    .map(
      ({ productId, wheelPostion, productPattern, productDot }) =>
        productId || [wheelPostion, productPattern, productDot].join(),
    )
    .sort();
  const lookUp = plateNumber && known ? findRegistration(plateNumber, serials) : undefined;
  const mayRepeat = Boolean(settings.enable_duplicated_registration);
  return {
    about: barePlate(plateNumber ?? '') || tyres,
    subject: { plateNumber, tyres },
    onlyOnce: known && !mayRepeat,
    entries: body,
    // The list may be out of date, and the service would accept a duplicate.
    lookUp: lookUp && mayRepeat ? proofOnly(lookUp) : lookUp,
  };
}

function findRegistration(plateNumber: string, serials: string[]): LookUp<RegisteredTyres> {
  const { prepare, find } = lookUpNewEntry(
    () => registrationsWith(plateNumber, serials),
    ({ tyreId }) => tyreId,
  );
  return { prepare, find: async () => (await find())?.registration };
}

/** Fetches the user's registrations that have this plate and all of these serial numbers. */
async function registrationsWith(plateNumber: string, serials: string[]) {
  const kind = listKindOf(country());
  const rows = await fetchAllRows(plateRows(kind, plateNumber, null));
  const byRow = await Promise.all(
    rows.map(async (row) => {
      const tyres = await tyresOfRow(kind, row.id, null).load();
      return tyres
        .filter(({ productId }) => productId === serials[0])
        .flatMap(({ id: tyreId, customerTyreRegistrationId: id }) => {
          // A vehicle's row contains the tyres of all its registrations.
          const together = tyres.filter((tyre) => tyre.customerTyreRegistrationId === id);
          const hasAll = serials.every((serial) => together.some((it) => it.productId === serial));
          const registration = responseOf(kind === 'registrations' ? row.id : id, together);
          return hasAll ? [{ tyreId, registration }] : [];
        });
    }),
  );
  return byRow.flat();
}

/** Reconstructs the lost response from the registered tyres. */
function responseOf(id: Id | undefined, tyres: RegisteredTyre[]): RegisteredTyres {
  const covered = tyres.filter(({ programs }) => programs.length > 0).length;
  const partial = covered > 0 && covered < tyres.length;
  return { id, customerId: tyres[0].customerId, ...(partial && { acquireProgramType: 'partial' }) };
}
