import { useState } from 'react';

import { recommendMarketing } from '@/components/forms/consents';
import { useSmsCode } from '@/components/smsCode/useSmsCode';
import { t, type TextKey } from '@/i18n';
import { isMobile } from '@/services/formats';
import { withLoading } from '@/services/loading';
import { country } from '@/services/markets';
import { showFailure, showPrompt } from '@/services/prompt';
import { type Consents, finishSignIn } from '@/services/signIn';

import { enterByApple } from './apple';
import { openFirstPage } from './firstPage';
import { type ConsentId, signInMarkets } from './markets';
import { isDealerAccount } from './phone';
import { type Role, signInRoles } from './roles';

/** What the sign-in screen holds, and the ways that lead on from it. */
export function useSignIn(role: Role) {
  const side = signInRoles[role];
  const description = signInMarkets[country()];
  const { neededToSend, neededToSignIn, recommended, labels } = description;

  const sms = useSmsCode({ ...side.code, labels });
  const [phone, setPhone] = useState('');
  const [ticks, setTicks] = useState<Consents>({
    readCommunication: false,
    readPrivacyPolicy: false,
    ...(recommended && { [recommended]: false }),
  });
  const tick = (id: ConsentId, ticked: boolean) => setTicks((all) => ({ ...all, [id]: ticked }));

  const agreed = (needed: ConsentId[]) => needed.every((id) => ticks[id]);

  /** Some markets ask once more about a consent that nobody has to give. */
  function recommend(goOn: () => unknown) {
    if (!recommended || ticks[recommended]) return goOn();
    recommendMarketing(() => tick(recommended, true), goOn);
  }

  function sendCode() {
    if (!agreed(neededToSend)) return tell('check_agreement_tip');
    if (!phone) return tell('phone_input_tip');
    if (!isMobile(phone)) return tell('number_format_tip');
    return recommend(() => sms.send(phone));
  }

  async function signIn() {
    if (!agreed(neededToSignIn)) return tell('check_agreement_tip');
    if (!phone || !sms.code) return tell('sign_in.moblie_code_blank_tip');
    const proof = { phone, code: sms.code, readPiiPolicy: ticks.readPiiPolicy };
    await withLoading(async () => {
      const reply = await side.signIn(proof);
      if (!reply.success) {
        const words = side.refusals?.[reply.code];
        return words ? tell(words) : showFailure(reply);
      }
      await finishSignIn(reply.data);
      openFirstPage(reply.data, isDealerAccount(phone));
    }).catch(() => tell('error_messages.common_error_tip'));
  }

  function signInWithApple() {
    if (!agreed(neededToSignIn)) return tell('check_agreement_tip');
    return recommend(() => enterByApple(ticks));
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
    /** The Enter key of the phone field does what comes next. */
    goOn: () => (sms.code ? signIn() : sms.canSend ? sendCode() : undefined),
  };
}

const tell = (text: TextKey) => showPrompt({ message: t(text) });
