import { useState } from 'react';

import { label } from '@/i18n/labels';
import { withLoading } from '@/services/loading';
import { showFailure, showPrompt } from '@/services/prompt';
import { ifRefused, isRefused, outcomeOf, type Refusal } from '@/services/refusal';

interface LastSend<T> {
  /** What makes two sends the same, such as the tyres or a case's number. Compared as JSON. */
  subject: unknown;
  send: () => Promise<T>;
  /** Asked before the same is sent again after no answer. What it finds isn't sent again. */
  lookUp?: () => Promise<T | undefined>;
  /** The codes by which the service refuses what it has already. After no answer they are a yes. */
  doneAlready?: number[];
  /** Where nothing can tell whether it has arrived: the user is asked before it is sent again. */
  asksFirst?: boolean;
  /** Says where to look after no answer, in place of the general words. */
  doubt?: string;
  /** The reply is absent where only such a refusal has told of the success. */
  onDone: (reply: T | undefined) => void;
  /** The service's words are shown when absent. */
  onRefused?: (refusal: Refusal) => void;
}

/**
 * For the request that ends something and must not happen twice. The screen is covered and held
 * until it is over; no answer is not a refusal.
 */
export function useLastSend() {
  const [sendOnce] = useState(sender);
  return sendOnce;
}

function sender() {
  const unanswered = new Set<string>();
  let underWay = false;

  async function sendOnce<T>({ onRefused = showFailure, ...request }: LastSend<T>): Promise<void> {
    if (underWay) return;
    const subject = JSON.stringify(request.subject);
    const { doubt: message = label('mayHaveArrived') } = request;
    if (request.asksFirst && unanswered.has(subject)) {
      const action = () => void sendOnce({ ...request, onRefused, asksFirst: false });
      return showPrompt({
        message,
        confirm: { text: label('sendAgain'), action },
      });
    }
    underWay = true;
    const attempt = unanswered.has(subject) ? sendAgain(request) : request.send();
    const { data, refusal } = await outcomeOf(withLoading(attempt, { lastSend: true }));
    underWay = false;

    if (!refusal) {
      unanswered.delete(subject);
      request.onDone(data);
    } else if (refusal.mayHaveArrived) {
      unanswered.add(subject);
      showPrompt({ message, confirm: {}, cancel: false });
    } else if (!refusal.sessionEnded) {
      onRefused(refusal);
    }
  }
  return sendOnce;
}

async function sendAgain<T>({ send, lookUp, doneAlready = [] }: LastSend<T>) {
  const found = await lookUp?.().catch(ifRefused(undefined));
  if (found !== undefined) return found;
  try {
    return await send();
  } catch (failure) {
    if (doneAlready.some((code) => isRefused(failure, code))) return undefined;
    throw failure;
  }
}
