/*
 * Holds what the user enters on the sign-in form and turns it into a sent code or a session. The
 * role supplies the service call and the code request, and the market supplies the consents and
 * labels. Each action validates first and stops if a rule fails. A sign-in by phone then stores
 * its result and opens a page, unless a newer sign-in has begun meanwhile.
 */
import { useState } from 'react';

import { finishSignIn } from '@/api/signin';
import { recommendMarketing } from '@/components/forms/consents';
import { filled, must, validateAndShowErrors } from '@/components/forms/rules';
import { useSmsCode } from '@/components/smsCode/useSmsCode';
import { useBusy } from '@/components/useBusy';
import { type Consents } from '@/contract/signin';
import { isMobile } from '@/services/formats';
import { withLoading } from '@/services/loading';
import { country } from '@/services/markets';

import { enterByApple } from './apple';
import { openFirstPage } from './firstPage';
import { beginSignIn } from './latestSignIn';
import { type ConsentId, signInMarkets } from './markets';
import { isDealerAccount } from './phone';
import { type Role, signInRoles } from './roles';
import { showSignInError } from './signInError';

/** The state and actions of the sign-in screen. */
export function useSignIn(role: Role) {
  const side = signInRoles[role];
  const description = signInMarkets[country()];
  const { neededToSend, neededToSignIn, recommended, labels } = description;

  const [phone, setPhone] = useState('');
  const sms = useSmsCode({ ...side.code, labels }, phone);
  // The recommended consent has a key only where a market names one. In KR `readPiiPolicy` starts
  // as `false`; elsewhere it is absent, and the sign-in passes `undefined`.
  const [ticks, setTicks] = useState<Consents>({
    readCommunication: false,
    readPrivacyPolicy: false,
    ...(recommended && { [recommended]: false }),
  });
  const tick = (id: ConsentId, ticked: boolean) => setTicks((all) => ({ ...all, [id]: ticked }));

  // The loading overlay blocks a second tap, but not a second press of the return key.
  const [, send] = useBusy(sms.send);
  const [, enter] = useBusy(() =>
    withLoading(async () => {
      const proof = { phone, code: sms.code, readPiiPolicy: ticks.readPiiPolicy };
      const isLatest = beginSignIn();
      const record = await side.signIn(proof);
      if (!isLatest()) return;
      await finishSignIn(record);
      // With `plr1002` the second argument is true, and `LinkMobile` opens whatever the customer's
      // profile says.
      openFirstPage(record, isDealerAccount(phone));
    }).catch((error: unknown) => showSignInError(error, side.errorTexts)),
  );

  // An empty list gives no rules, so in TH a code can be sent with both boxes unticked.
  const agreed = (needed: ConsentId[]) =>
    needed.map((id) => filled(id, ticks[id], 'check_agreement_tip'));

  /** In some markets, prompts for the optional marketing consent before continuing. */
  function recommend(goOn: () => unknown) {
    if (!recommended || ticks[recommended]) return goOn();
    recommendMarketing(() => tick(recommended, true), goOn);
  }

  // Only sending checks the number's format. `signIn` accepts any phone text that isn't blank,
  // which lets a dealer account id through.
  function sendCode() {
    const valid = validateAndShowErrors([
      ...agreed(neededToSend),
      filled('phone', phone, 'phone_input_tip'),
      must('phone', isMobile(phone), 'number_format_tip'),
    ]);
    return valid && recommend(send);
  }

  async function signIn() {
    const valid = validateAndShowErrors([
      ...agreed(neededToSignIn),
      filled('phone', phone, 'sign_in.moblie_code_blank_tip'),
      filled('code', sms.code, 'sign_in.moblie_code_blank_tip'),
    ]);
    if (valid) await enter();
  }

  // Needs no phone or code, because the Apple identity takes their place, but the consents for
  // signing in still apply.
  function signInWithApple() {
    return validateAndShowErrors(agreed(neededToSignIn)) && recommend(() => enterByApple(ticks));
  }

  return {
    market: description,
    phone,
    setPhone,
    sms,
    ticks,
    tick,
    sendCode,
    signIn,
    signInWithApple,
    /** Handles the phone field's return key: signs in if a code is entered, or else sends one. */
    goOn: () => (sms.code ? signIn() : sms.canSend ? sendCode() : undefined),
  };
}
