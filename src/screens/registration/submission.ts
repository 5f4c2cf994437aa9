import { registerTyres } from '@/api/registration';
import { joinCampaigns } from '@/api/rewards';
import {
  type RegisteredTyres,
  type RegisterOwnTyres,
  type RegisterTyres,
} from '@/contract/registration';
import { type Flow } from '@/flow/useFlow';
import { type RequestError } from '@/services/requestError';

import { type ErrorTexts, stepErrorOf } from './errorTexts';
import { sameTyres } from './sameTyres';
import { type RegistrationSettings } from './useRegistrationSettings';

/** Where a market's registration of passenger tyres is sent, and what follows the answer. */
export interface Submission<Step> {
  /** Below `account/{accountId}/`. */
  path: string;
  errorTexts: ErrorTexts<Step>;
  successRoute: `${'' | 'KR' | 'TW'}${'' | 'Consumer'}RegisterSuccess`;
  /** The success screen is told whether only some tyres got a warranty plan. */
  passesProgramType?: true;
  /** The customer is entered into the campaigns that the settings name. */
  joinsCampaigns?: true;
}

/** For `useSubmitOnce`: the send that ends a retailer's wizard and a customer's alike. */
export const submissionOf = <Step extends string>(
  submit: Submission<Step>,
  body: RegisterTyres | RegisterOwnTyres,
  settings: RegistrationSettings,
  flow: Pick<Flow<Step>, 'end' | 'goTo'>,
) => ({
  ...sameTyres(body, settings),
  send: () => registerTyres(submit.path, body),
  onDone(registered: RegisteredTyres) {
    if (submit.joinsCampaigns) void joinCampaigns(registered);
    const { id: registrationId, acquireProgramType } = registered;
    flow.end(submit.successRoute, {
      registrationId,
      ...(submit.passesProgramType && { acquireProgramType }),
    });
  },
  errorPrompt(error: RequestError) {
    const stepError = stepErrorOf({ submit }, error);
    if (!stepError) return undefined;
    const { step, ...prompt } = stepError;
    return { ...prompt, onDelay: () => step && flow.goTo(step) };
  },
});
