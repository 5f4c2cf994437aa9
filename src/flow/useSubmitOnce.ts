import { useState } from 'react';

import { label } from '@/i18n/labels';
import { withLoading } from '@/services/loading';
import { type Prompt, showPrompt } from '@/services/prompt';
import {
  getErrorMessage,
  type RequestError,
  toRequestError,
  toResult,
} from '@/services/requestError';
import { withTimeout } from '@/services/timeout';

import { type LookUp } from './lookUp';

interface Submission<T> {
  send: () => Promise<T>;
  /** Checks whether a lost send arrived. If absent or failing, the user must confirm a resend. */
  lookUp?: LookUp<T>;
  /** What the look-up searches for, such as the tyres. Compared as JSON. */
  subject?: unknown;
  /** Everything that is sent, to detect edits between attempts. Compared as JSON. */
  entries?: unknown;
  /** Sends later edits if the first send arrived. Without it, a prompt says they weren't sent. */
  amend?: (found: T) => Promise<unknown>;
  /**
   * Asks before resending even if the look-up finds nothing. For look-ups that can miss a result.
   */
  asksFirst?: boolean;
  /** Replaces the default message after a missing response, to tell the user where to check. */
  noResponseMessage?: string;
  /** A last check right before sending. If it returns false, it must show the reason itself. */
  allowed?: () => Promise<boolean>;
  onDone: (response: T) => unknown;
  /** The prompt for a rejected request. Defaults to the service's message. */
  errorPrompt?: (error: RequestError) => Prompt | undefined;
}

/** A send that got no response. */
interface Unanswered<T> {
  lookUp?: LookUp<T>;
  /** Each version of the entries that may have arrived. */
  versions: string[];
}

type Verdict<T> = { is: 'arrived'; found: T } | { is: 'missing' | 'unknown' };

/**
 * Submits a request that must not be carried out twice, with the loading overlay shown meanwhile.
 * It only counts as a success if the service confirms it, or a look-up finds what was sent.
 */
export function useSubmitOnce<T = unknown>() {
  const [submitOnce] = useState(createSubmitter<T>);
  return submitOnce;
}

export const askToSendAgain = (action: () => unknown, message = label('mayHaveArrived')) =>
  showPrompt({ message, confirm: { text: label('sendAgain'), action: () => void action() } });

/**
 * Adds a note to the error of a resend, which may have failed just because the first send arrived.
 */
export const withFirstMayHaveArrived = (reason: string) =>
  `${reason}\n\n${label('firstMayHaveArrived')}`;

const lookUpTimeoutMs = 15_000;

function createSubmitter<T>() {
  /** The sends that got no response, by subject. */
  const unanswered = new Map<string, Unanswered<T>>();
  let inFlight = false;

  async function submitOnce(request: Submission<T>, confirmed = false): Promise<void> {
    if (inFlight) return;
    inFlight = true;
    const { data: next, error } = await toResult(
      withLoading(attempt(request, confirmed), { blocking: true }),
    );
    inFlight = false;
    if (!error) await next?.();
    else if (!error.sessionEnded) showPrompt({ message: getErrorMessage(error) });
  }

  /** Makes the requests. Resolves to a function to run once the loading overlay is hidden. */
  async function attempt(request: Submission<T>, confirmed: boolean) {
    const subject = asJson(request.subject);
    const earlier = unanswered.get(subject);
    const others = [...unanswered.values()].filter((other) => other !== earlier);
    const [own, ...rest] = await Promise.all([earlier, ...others].map((it) => check(request, it)));
    if (earlier && own.is === 'arrived') return arrived(request, earlier, own.found);

    const inDoubt = [own, ...rest].some(({ is }) => is !== 'missing');
    if (inDoubt && !confirmed) {
      const otherArrived = rest.some(({ is }) => is === 'arrived');
      const message = otherArrived ? label('earlierArrived') : request.noResponseMessage;
      return () => askToSendAgain(() => submitOnce(request, true), message);
    }
    if (request.allowed && !(await request.allowed())) return undefined;

    // A resend reuses the first look-up, which knows the entries from before the first send.
    const { lookUp } = earlier ?? request;
    if (!earlier) await lookUp?.prepare?.();
    const open = earlier && own.is === 'unknown' ? earlier.versions : [];
    const sent = { lookUp, versions: [...open, asJson(request.entries)] };
    try {
      const response = await request.send();
      return () => done(request, response);
    } catch (cause) {
      const error = toRequestError(cause);
      if (error.sessionEnded) throw error;
      // A 5xx error can occur after the work was done, so the next press runs the look-up too.
      if (error.mayHaveArrived || (lookUp && !error.isBusinessError)) unanswered.set(subject, sent);
      if (!error.mayHaveArrived) return () => showErrorPrompt(request, error, inDoubt);
    }

    const verdict = await check(request, sent);
    if (verdict.is === 'arrived') return arrived(request, sent, verdict.found);
    const general = label(verdict.is === 'missing' ? 'noAnswerTryAgain' : 'mayHaveArrived');
    return () =>
      showPrompt({ message: request.noResponseMessage ?? general, confirm: {}, cancel: false });
  }

  async function arrived(request: Submission<T>, { versions }: Unanswered<T>, found: T) {
    const finish = () => done(request, found);
    if (versions.every((version) => version === asJson(request.entries))) return finish;
    if (request.amend) return request.amend(found).then(() => finish);
    // Back ends the flow too: the form has been submitted, and its draft has to be deleted.
    const action = () => void finish();
    const message = label('changesNotSent');
    return () => showPrompt({ message, confirm: { action }, cancel: false, onBack: action });
  }

  function done({ onDone }: Submission<T>, response: T) {
    unanswered.clear();
    return onDone(response);
  }

  return (request: Submission<T>) => submitOnce(request);
}

const asJson = (value: unknown) => JSON.stringify(value ?? null);

async function check<T>({ asksFirst }: Submission<T>, sent?: Unanswered<T>): Promise<Verdict<T>> {
  if (!sent) return { is: 'missing' };
  if (!sent.lookUp) return { is: 'unknown' };
  const { data: found, error } = await toResult(withTimeout(sent.lookUp.find(), lookUpTimeoutMs));
  if (error?.sessionEnded) throw error;
  if (found !== undefined) return { is: 'arrived', found };
  return { is: error || asksFirst ? 'unknown' : 'missing' };
}

function showErrorPrompt<T>({ errorPrompt }: Submission<T>, error: RequestError, inDoubt: boolean) {
  const prompt = errorPrompt ? errorPrompt(error) : { message: error.message };
  if (!inDoubt) return prompt && showPrompt(prompt);
  showPrompt({
    title: prompt?.title,
    message: withFirstMayHaveArrived(prompt?.message || error.message),
    confirm: { action: prompt?.onDelay },
    cancel: false,
  });
}
