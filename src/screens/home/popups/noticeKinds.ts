import { type Notice } from '@/contract/messages';

/** What each code shows. The picture goes with the higher code of one pair, the lower of the other. */
const kinds: Record<number, { body: 'text' | 'form'; picture: boolean } | undefined> = {
  10100: { body: 'text', picture: false },
  10200: { body: 'text', picture: true },
  20100: { body: 'form', picture: true },
  20200: { body: 'form', picture: false },
};

/** Undefined for notices of a later time, which this app can't show. */
export const kindOf = ({ popup }: Notice) => kinds[popup];
