import { digits, formatMobile } from '@/services/formats';

/** A retailer's phone field takes a number or an account id of the dealer system: "plr" and digits. */
export function filterRetailerPhone(text: string): string {
  const bare = text.replace(/\W/g, '');
  const letters = /^p(lr?)?/i.exec(bare)?.[0];
  if (!letters) return formatMobile(text);
  return letters.length === 3 ? letters + digits(bare.slice(3)) : letters;
}

/** Whoever signs in with such an id has no mobile number linked to the account yet. */
export const isDealerAccount = (phone: string): boolean => /^plr/i.test(phone);
