import { type Notice } from '@/contract/messages';

/** The layout for each pop-up code. Note that `picture` is reversed for the two form codes. */
const kinds: Record<number, { body: 'text' | 'form'; picture: boolean } | undefined> = {
  10100: { body: 'text', picture: false },
  10200: { body: 'text', picture: true },
  20100: { body: 'form', picture: true },
  20200: { body: 'form', picture: false },
};

/** Returns undefined for a pop-up code that this version of the app doesn't support. */
export const kindOf = ({ popup }: Notice) => kinds[popup];
