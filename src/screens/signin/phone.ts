/** Whether a text reads as a number; an empty one and blanks do. */
const isNumber = (text: string) => !Number.isNaN(Number(text));

/** A customer's phone field holds a number or nothing. */
export const filterCustomerPhone = (text: string): string => (isNumber(text) ? text : '');

/**
 * A retailer's phone field takes a number or an account id of the dealer system: "plr" and digits.
 * The first rule that applies to the new text decides.
 */
export function filterRetailerPhone(text: string): string {
  if (isNumber(text)) return text;
  if (text.length === 3 && text.toLowerCase() !== 'plr') return '';
  if (text.length > 3 && !isNumber(text[3])) return 'plr';
  if (!isNumber(text[0]) || isNumber(text[1] ?? '')) return text;
  return text.replace(/\D+/, '');
}

/** Whoever signs in with such an id has no mobile number linked to the account yet. */
export const isDealerAccount = (phone: string): boolean => /^plr/i.test(phone);
