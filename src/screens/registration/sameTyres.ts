import { findRegistration, tyreRegisteredAlready } from '@/api/registration';

import { type RegistrationSettings } from './useRegistrationSettings';

interface Sent {
  plateNumber?: string;
  registrationItems: { productId?: string }[];
}

/** For `useLastSend`: how to tell whether a registration that got no answer has arrived. */
export function sameTyres(
  { plateNumber, registrationItems }: Sent,
  settings: RegistrationSettings,
) {
  const serials = registrationItems.flatMap(({ productId }) => productId || []);
  const subject = { plateNumber, serials: [...serials].sort() };
  // Without a number that is registered once only, earlier tyres look just like the new ones.
  if (serials.length === 0 || settings.enable_duplicated_registration) {
    return { subject, asksFirst: true };
  }
  return {
    subject,
    lookUp: plateNumber ? () => findRegistration(plateNumber, serials) : undefined,
    doneAlready: [tyreRegisteredAlready],
  };
}
