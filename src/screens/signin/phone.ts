import { digits, formatMobile } from '@/services/formats';

/** Filters a retailer's input to a phone number or a dealer account id ("plr" and digits). */
export function filterRetailerPhone(text: string): string {
  const bare = text.replace(/\W/g, '');
  const letters = /^p(lr?)?/i.exec(bare)?.[0];
  if (!letters) return formatMobile(text);
  return letters.length === 3 ? letters + digits(bare.slice(3)) : letters;
}

/** Whether the input is a dealer account id. Such an account has no mobile number linked yet. */
export const isDealerAccount = (phone: string): boolean => /^plr/i.test(phone);
