import { useEffect, useState } from 'react';

import { label } from '@/i18n/labels';
import { withLoading } from '@/services/loading';
import { currentScreen, untilFocused } from '@/services/navigation';
import { type Prompt, removePrompt, showError, showPrompt } from '@/services/prompt';
import { type RequestError, toResult } from '@/services/requestError';
import { createUserStore } from '@/services/session';
import { orAfter, withTimeout } from '@/services/timeout';

import { cannotTell, type LookUp, reachService } from './lookUp';

interface Submission<T> {
  send: () => Promise<T>;
  /** Checks whether a lost send arrived. If absent or failing, the user must confirm a resend. */
  lookUp?: LookUp<T>;
  /**
   * What it is about, such as the plate. It finds what an earlier visit has sent without an answer,
   * so it must stay the same if the user enters all of it anew. Defaults to `subject`.
   */
  about?: unknown;
  /**
   * What is sent, such as the tyres, with all that `lookUp` compares. Once it has arrived, a request
   * with the same subject and from the same visit is done.
   */
  subject?: unknown;
  /** The subject can't rightly be sent twice, so what an earlier visit has sent counts too. */
  onlyOnce?: boolean;
  /** Everything that is sent, to detect edits between attempts. */
  entries?: unknown;
  /** Replaces the default message after a missing response, to tell the user where to check. */
  noResponseMessage?: string;
  /** A last check right before sending. If it returns false, it must show the reason itself. */
  allowed?: () => Promise<boolean>;
  /**
   * Runs once, as soon as it is known to have arrived, even if the user has left the page. For what
   * doesn't need the page, such as deleting the draft.
   */
  onSuccess?: (response: T) => unknown;
  /** Runs after that, unless the page or sheet has been closed. */
  onDone: (response: T) => unknown;
  /** The prompt for a rejected request. Defaults to the service's message. */
  errorPrompt?: (error: RequestError) => Prompt | undefined;
}

/** What was sent without a clear answer, until the user has been told that it arrived. */
interface Doubt<T> {
  /** The visit of the page from which it was sent last. */
  visit: object;
  about: string;
  subject: string;
  lookUp?: LookUp<T>;
  onSuccess?: (response: T) => unknown;
  /** Its requests, except refused ones: after "Send again" there are several. */
  requests: { entries: string; underWay: boolean }[];
  /** Set once it is known to have arrived. */
  arrived?: { response: T };
}

/** Shows the outcome of a send. `late`: the user has had the page back since. */
type Outcome = (late?: boolean) => unknown;

const patienceMs = 30_000;
const lookUpTimeoutMs = 15_000;

/** They outlive the page: users leave, do something else, and open the same thing again. */
const doubts = createUserStore<{ all: Doubt<unknown>[] }>();

const allDoubts = () => doubts.getState().all ?? [];
const keepDoubts = (which: (doubt: Doubt<unknown>) => boolean) =>
  doubts.setState({ all: allDoubts().filter(which) });

/**
 * Submits a request that must not be carried out twice, with the loading overlay shown meanwhile.
 * It only counts as a success if the service confirms it, or a look-up finds what was sent. After
 * half a minute the user gets the page back, and the answer is handled when it comes.
 *
 * `form` names the form. If there are several of a kind, it includes an id.
 */
export function useSubmitOnce<T = unknown>(form: string) {
  const [{ submitOnce, mount }] = useState(() => createSubmitter<T>(form));
  useEffect(mount, [mount]);
  return submitOnce;
}

function createSubmitter<T>(form: string) {
  const visit = {};
  let mounted = false;
  let running: Promise<unknown> | undefined;
  let latest: Promise<Outcome> | undefined;
  /** The last prompt about a missing answer. It is out of date once the answer is there. */
  let notice: Prompt | undefined;

  const tell = (prompt: Prompt) => showPrompt((notice = prompt));

  /** `answered` is the question to which the user has answered "Send again". */
  const submitOnce = (request: Submission<T>, answered?: string) =>
    (running ??= run(request, answered).finally(() => (running = undefined)));

  async function run(request: Submission<T>, answered?: string) {
    removePrompt(notice);
    const show = await withLoading(orError(attempt(request, answered)), { blocking: true });
    await show();
  }

  async function attempt(request: Submission<T>, answered?: string): Promise<Outcome> {
    const [screen, startedAt] = [currentScreen(), Date.now()];
    const outcome = await withTimeout(prepare(request, answered), patienceMs);
    if (outcome) return outcome;
    const sending = (latest = orError(send(request)));
    return orAfter(sending, startedAt + patienceMs - Date.now(), () => {
      void follow(sending, screen);
      return () => tell(note(label('stillSending')));
    });
  }

  /** Handles the answer to a send that the user no longer waits for. */
  async function follow(sending: Promise<Outcome>, screen: string | undefined) {
    const show = await sending;
    await untilFocused(screen);
    await running;
    if (sending !== latest) return;
    removePrompt(notice);
    if (mounted) await show(true);
  }

  const aboutOf = ({ subject, about = subject }: Submission<T>) => asJson([form, about]);
  const subjectOf = ({ subject }: Submission<T>) => asJson([form, subject]);

  /** The doubts about the same thing, and those of this visit, which the request may correct. */
  const concerning = (request: Submission<T>) =>
    (allDoubts() as Doubt<T>[]).filter(
      (doubt) => doubt.visit === visit || doubt.about === aboutOf(request),
    );

  /**
   * The one that the request repeats. Not what an earlier visit has sent and is known to have
   * arrived, since that may be over by now, like a case that was withdrawn.
   */
  const sameAs = (request: Submission<T>, concerned: Doubt<T>[]) =>
    concerned.find(
      (doubt) =>
        doubt.subject === subjectOf(request) &&
        (doubt.visit === visit || (request.onlyOnce && !doubt.arrived)),
    );

  /** Resolves to undefined if the request may be sent, or else to what is to be shown. */
  async function prepare(request: Submission<T>, answered?: string): Promise<Outcome | undefined> {
    const concerned = concerning(request);
    const same = sameAs(request, concerned);
    // This visit may have a draft of its own.
    if (same) same.onSuccess = request.onSuccess;
    const verdicts = await Promise.all(concerned.map(check));
    if (same?.arrived) return settle(request, same);
    const worst = (['unknown', 'arrived'] as const).find((verdict) => verdicts.includes(verdict));
    if (worst) {
      const unclear =
        same && verdicts[concerned.indexOf(same)] === 'unknown'
          ? (request.noResponseMessage ?? label('mayHaveArrived'))
          : label('firstMayHaveArrived');
      const question = worst === 'arrived' ? label('earlierArrived') : unclear;
      if (question !== answered)
        return () => tell(sendAgainPrompt(() => submitOnce(request, question), question));
    }
    // Either they haven't arrived, or the user has been told that they have.
    const settled = concerned.filter(
      (_, place) => worst === 'arrived' || verdicts[place] === 'missing',
    );
    keepDoubts((doubt) => !settled.includes(doubt as Doubt<T>));

    if (request.allowed && !(await request.allowed())) return () => undefined;
    // Without a connection this throws, so that nothing is sent.
    await (request.lookUp?.prepare ?? reachService)();
    return same?.arrived ? settle(request, same) : undefined;
  }

  async function send(request: Submission<T>): Promise<Outcome> {
    const earlierSend = latest;
    const concerned = concerning(request);
    let doubt = sameAs(request, concerned);
    if (!doubt) {
      const [about, subject] = [aboutOf(request), subjectOf(request)];
      // What another visit has sent may still arrive, and would look the same.
      const ambiguous = concerned.some((other) => other.subject === subject);
      const lookUp = ambiguous ? undefined : request.lookUp;
      doubt = { visit, about, subject, lookUp, onSuccess: request.onSuccess, requests: [] };
      doubts.setState({ all: [...allDoubts(), doubt as Doubt<unknown>] });
    }
    const sent = { entries: asJson(request.entries), underWay: true };
    doubt.visit = visit;
    doubt.requests.push(sent);

    const { data: response, error } = await toResult(request.send());
    sent.underWay = error?.timedOut ?? false;
    if (!error) {
      arrive(doubt, response);
      return (late) => finish(request, response, late);
    }
    if (error.sessionEnded) throw error;
    if (error.mayHaveArrived) await check(doubt);
    if (doubt.arrived) return settle(request, doubt);
    // After a 5xx error the doubt stays, because the work may have been done.
    if (error.isBusinessError) {
      doubt.requests = doubt.requests.filter((other) => other !== sent);
      keepDoubts(({ requests }) => requests.length > 0);
    }
    return () => {
      latest = earlierSend; // It may still be answered.
      const isResend = concerning(request).some(({ requests }) =>
        requests.some((other) => other !== sent),
      );
      if (!error.mayHaveArrived) return showErrorPrompt(request, error, isResend);
      // With a look-up the user needn't leave the page to check: the next press does it.
      const general = label(doubt.lookUp ? 'noAnswerTryAgain' : 'mayHaveArrived');
      tell(note(request.noResponseMessage ?? general));
    };
  }

  /** Ends with an earlier send that has arrived, and says so if the form was edited since. */
  function settle(request: Submission<T>, { requests, arrived }: Doubt<T>): Outcome {
    const edited = requests.some(({ entries }) => entries !== asJson(request.entries));
    return (late) => finish(request, arrived!.response, late || edited);
  }

  function finish(request: Submission<T>, response: T, editsLost = false) {
    latest = undefined;
    const end = () => {
      keepDoubts(({ subject }) => subject !== subjectOf(request));
      return request.onDone(response);
    };
    if (!editsLost) return end();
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

const orError = (work: Promise<Outcome>): Promise<Outcome> =>
  work.catch((error: unknown) => () => showError(error));

/** Looks up what has become of a doubt. */
async function check<T>(doubt: Doubt<T>): Promise<'arrived' | 'missing' | 'unknown'> {
  if (doubt.arrived) return 'arrived';
  // Read first, because an answer during the look-up doesn't make its result any newer.
  const underWay = doubt.requests.some((request) => request.underWay);
  const find = doubt.lookUp?.find ?? (() => Promise.reject(cannotTell()));
  const { data: found, error } = await toResult(withTimeout(find(), lookUpTimeoutMs));
  if (error?.sessionEnded) throw error;
  if (found !== undefined) arrive(doubt, found);
  if (doubt.arrived) return 'arrived';
  return error || underWay ? 'unknown' : 'missing';
}

/** Runs `onSuccess` once, however many answers and look-ups find that it has arrived. */
function arrive<T>(doubt: Doubt<T>, response: T) {
  if (doubt.arrived) return;
  doubt.arrived = { response };
  doubt.onSuccess?.(response);
}

export const askToSendAgain = (action: () => unknown) => showPrompt(sendAgainPrompt(action));

const sendAgainPrompt = (action: () => unknown, message = label('mayHaveArrived')): Prompt => ({
  message,
  confirm: { text: label('sendAgain'), action: () => void action() },
});

const note = (message: string): Prompt => ({ message, confirm: {}, cancel: false });

/** Adds a note to the error of a resend, which may have failed just because the first one arrived. */
export const withFirstMayHaveArrived = (reason: string) =>
  `${reason}\n\n${label('firstMayHaveArrived')}`;

function showErrorPrompt<T>({ errorPrompt }: Submission<T>, error: RequestError, isResend = false) {
  const prompt = errorPrompt ? errorPrompt(error) : { message: error.message };
  if (!isResend) return prompt && showPrompt(prompt);
  showPrompt({
    title: prompt?.title,
    message: withFirstMayHaveArrived(prompt?.message || error.message),
    confirm: { action: prompt?.onDelay },
    cancel: false,
  });
}
