import { useEffect, useState } from 'react';

import { label } from '@/i18n/labels';
import { editCount } from '@/services/edits';
import { withLoading } from '@/services/loading';
import { currentScreen, rootNavigation, untilFocused } from '@/services/navigation';
import { type Prompt, removePrompt, showError, showPrompt } from '@/services/prompt';
import { isNetworkError, type RequestError, toResult } from '@/services/requestError';
import { createUserStore } from '@/services/session';
import { orAfter, withTimeout } from '@/services/timeout';

import { type LookUp, reachService } from './lookUp';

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
  /**
   * Runs as soon as the request is known to have arrived, even if the user has left the page. For
   * what doesn't need the page, such as deleting the draft.
   */
  onSuccess?: (response: T) => unknown;
  /** Runs after that, unless the page or sheet has been closed. */
  onDone: (response: T) => unknown;
  /** The prompt for a rejected request. Defaults to the service's message. */
  errorPrompt?: (error: RequestError) => Prompt | undefined;
}

/** What has been sent about a subject, until a page has shown that it has arrived. */
interface Sent<T> {
  /** The `useSubmitOnce` that has sent it, and the name of its page. */
  owner: object;
  page?: string;
  subject?: string;
  lookUp?: LookUp<T>;
  /** Each version of the entries that may have arrived. */
  versions: { entries?: string; pending: boolean }[];
}

type Verdict<T> =
  { is: 'arrived'; found: T } | { is: 'missing' } | { is: 'unknown'; error?: RequestError };

interface Ready {
  /** An earlier send may have arrived. */
  resend: boolean;
  /** The earlier versions of the same haven't arrived, so they no longer matter. */
  startsOver: boolean;
}

type Outcome<T> =
  /** `edited`: the user has changed the form since, and the changes weren't sent. */
  | { response: T; edited: boolean }
  /** `resend`: an earlier send may have arrived. */
  | { error: RequestError; resend: boolean }
  | { prompt: Prompt };

/**
 * Submits a request that must not be carried out twice, with the loading overlay shown meanwhile.
 * It only counts as a success if the service confirms it, or a look-up finds what was sent. After
 * half a minute the user gets the page back, and the answer is handled when it comes.
 */
export function useSubmitOnce<T = unknown>() {
  const [{ submitOnce, mount }] = useState(createSubmitter<T>);
  useEffect(mount, [mount]);
  return submitOnce;
}

export const askToSendAgain = (action: () => unknown, message?: string) =>
  showPrompt(sendAgainPrompt(action, message));

const sendAgainPrompt = (action: () => unknown, message = label('mayHaveArrived')): Prompt => ({
  message,
  confirm: { text: label('sendAgain'), action: () => void action() },
});

/**
 * Adds a note to the error of a resend, which may have failed just because the first send arrived.
 */
export const withFirstMayHaveArrived = (reason: string) =>
  `${reason}\n\n${label('firstMayHaveArrived')}`;

const patienceMs = 30_000;
const lookUpTimeoutMs = 15_000;

/**
 * Kept outside the page: a user who leaves it and opens the same thing again must not send it twice
 * either.
 */
const memory = createUserStore<{ sent: Sent<unknown>[] }>();
const allSent = () => memory.getState().sent ?? [];
const forget = (isOver: (sent: Sent<unknown>) => boolean) =>
  memory.setState({ sent: allSent().filter((sent) => !isOver(sent)) });

function createSubmitter<T>() {
  const owner = {};
  let busy = false;
  let mounted = false;
  /** Counts the successes. After one, the outcomes of earlier sends don't matter. */
  let successes = 0;
  let latestSend: Promise<Outcome<T>> | undefined;
  /** The last prompt about a missing response. It is out of date once the response is there. */
  let doubt: Prompt | undefined;

  async function submitOnce(request: Submission<T>, confirmed = false): Promise<void> {
    if (busy) return;
    busy = true;
    removePrompt(doubt);
    const before = successes;
    const { data: outcome, error } = await toResult(
      withLoading(attempt(request, confirmed), { blocking: true }),
    );
    busy = false;
    if (successes !== before) return;
    if (error) showError(error);
    else if (outcome) await finish(request, outcome);
  }

  /** Resolves to what is to be shown, once there is an answer or the user has waited long enough. */
  async function attempt(request: Submission<T>, confirmed: boolean) {
    const [screen, before, startedAt] = [currentScreen(), successes, Date.now()];
    const ready = await withTimeout(prepare(request, confirmed), patienceMs);
    if (!ready || !('startsOver' in ready)) return ready;
    if (successes !== before) return undefined;
    const sending = send(request, ready);
    latestSend = sending;
    return orAfter(sending, startedAt + patienceMs - Date.now(), () => {
      void follow(request, sending, screen);
      return notice(label('stillSending'));
    });
  }

  /** Handles the answer to a send that the user no longer waits for. */
  async function follow(
    request: Submission<T>,
    sending: Promise<Outcome<T>>,
    screen: string | undefined,
  ) {
    const [before, edits] = [successes, editCount()];
    const { data: outcome } = await toResult(sending);
    await untilFocused(screen);
    if (!mounted) return removePrompt(doubt);
    if (!outcome || successes !== before) return;
    if ('response' in outcome) {
      const edited = outcome.edited || editCount() !== edits;
      // If the changes have been sent too, the outcome of that send tells whether they were saved.
      const latest = edited && latestSend !== sending && (await toResult(latestSend!)).data;
      if (!latest || !('response' in latest)) await finish(request, { ...outcome, edited });
    } else if (!busy && sending === latestSend) {
      await finish(request, outcome);
    }
  }

  /** Checks what has become of earlier sends, and whether this one may be sent. */
  async function prepare(
    request: Submission<T>,
    confirmed: boolean,
  ): Promise<Outcome<T> | Ready | undefined> {
    const earlier = sentBefore(request);
    const others = allSent().filter((sent) => sent.owner === owner && sent !== earlier);
    const [own, ...rest] = await Promise.all(
      [earlier, ...others].map((sent) => check(request, sent as Sent<T> | undefined)),
    );
    if (earlier && own.is === 'arrived') return arrived(request, earlier, own.found);

    const resend = [own, ...rest].some(({ is }) => is !== 'missing');
    if (resend && !confirmed) {
      const otherArrived = rest.some(({ is }) => is === 'arrived');
      const message = otherArrived ? label('earlierArrived') : request.noResponseMessage;
      return { prompt: sendAgainPrompt(() => submitOnce(request, true), message) };
    }
    if (request.allowed && !(await request.allowed())) return undefined;
    const startsOver = own.is === 'missing';
    if (!earlier || !startsOver) {
      // Without a connection this throws, so that nothing is sent.
      const read = (!earlier && request.lookUp?.prepare) || reachService;
      await read();
    }
    return { resend, startsOver };
  }

  async function send(request: Submission<T>, { resend, startsOver }: Ready): Promise<Outcome<T>> {
    // A resend reuses the first look-up, which knows the entries from before the first send.
    const sent: Sent<T> = sentBefore(request) ?? {
      owner,
      page: pageName(),
      subject: asJson(request.subject),
      lookUp: request.lookUp,
      versions: [],
    };
    const version = { entries: asJson(request.entries), pending: true };
    sent.versions = startsOver ? [version] : [...sent.versions, version];
    if (!allSent().includes(sent)) memory.setState({ sent: [...allSent(), sent] });

    const { data: response, error } = await toResult(request.send());
    version.pending = error?.timedOut ?? false;
    if (!error) return succeed(request, response);
    if (error.sessionEnded) throw error;
    if (!error.mayHaveArrived) {
      // A 5xx error can occur after the work was done, so the next press runs the look-up too.
      if (!sent.lookUp || error.isBusinessError) {
        sent.versions = sent.versions.filter((other) => other !== version);
        forget(({ versions }) => versions.length === 0);
      }
      return { error, resend };
    }

    const verdict = await check(request, sent);
    if (verdict.is === 'arrived') return arrived(request, sent, verdict.found);
    // Without a network, the next press can still look it up.
    const tryAgain = verdict.is === 'missing' || isNetworkError(verdict.error);
    const general = label(tryAgain ? 'noAnswerTryAgain' : 'mayHaveArrived');
    return notice(request.noResponseMessage ?? general);
  }

  function sentBefore({ subject }: Submission<T>): Sent<T> | undefined {
    const isSame = (sent: Sent<unknown>) =>
      sent.subject === asJson(subject) &&
      (sent.owner === owner || (subject !== undefined && sent.page === pageName()));
    const found = allSent().find(isSame) as Sent<T> | undefined;
    if (found) found.owner = owner;
    return found;
  }

  async function arrived(request: Submission<T>, { versions }: Sent<T>, found: T) {
    const edited = versions.some(({ entries }) => entries !== asJson(request.entries));
    if (edited) await request.amend?.(found);
    return succeed(request, found, edited && !request.amend);
  }

  function succeed(request: Submission<T>, response: T, edited = false) {
    request.onSuccess?.(response);
    return { response, edited };
  }

  function finish(request: Submission<T>, outcome: Outcome<T>) {
    removePrompt(doubt);
    if ('error' in outcome) return showErrorPrompt(request, outcome);
    if ('prompt' in outcome) return showPrompt((doubt = outcome.prompt));
    successes += 1;
    const end = () => {
      forget((sent) => sent.owner === owner);
      return request.onDone(outcome.response);
    };
    if (!outcome.edited) return end();
    // Back ends the flow too: the form has been submitted.
    const action = () => void end();
    const message = label('changesNotSent');
    return showPrompt({ message, confirm: { action }, cancel: false, onBack: action });
  }

  return {
    submitOnce: (request: Submission<T>) => submitOnce(request),
    mount() {
      mounted = true;
      return () => void (mounted = false);
    },
  };
}

const asJson = (value: unknown) => JSON.stringify(value ?? null);

const pageName = () => (rootNavigation.isReady() ? rootNavigation.getCurrentRoute()?.name : '');

const notice = (message: string) => ({ prompt: { message, confirm: {}, cancel: false as const } });

async function check<T>({ asksFirst }: Submission<T>, sent?: Sent<T>): Promise<Verdict<T>> {
  if (!sent) return { is: 'missing' };
  if (!sent.lookUp) return { is: 'unknown' };
  const { data: found, error } = await toResult(withTimeout(sent.lookUp.find(), lookUpTimeoutMs));
  if (error?.sessionEnded) throw error;
  if (found !== undefined) return { is: 'arrived', found };
  const open = sent.versions.some(({ pending }) => pending);
  return error || open || asksFirst ? { is: 'unknown', error } : { is: 'missing' };
}

function showErrorPrompt<T>(
  { errorPrompt }: Submission<T>,
  { error, resend }: { error: RequestError; resend: boolean },
) {
  const prompt = errorPrompt ? errorPrompt(error) : { message: error.message };
  if (!resend) return prompt && showPrompt(prompt);
  showPrompt({
    title: prompt?.title,
    message: withFirstMayHaveArrived(prompt?.message || error.message),
    confirm: { action: prompt?.onDelay },
    cancel: false,
  });
}
