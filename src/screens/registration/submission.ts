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

/** Where a market sends a passenger tyre registration, and how it handles the response. */
export interface Submission<Step> {
  /** Relative to `account/{accountId}/`. */
  path: string;
  errorTexts: ErrorTexts<Step>;
  successRoute: `${'' | 'KR' | 'TW'}${'' | 'Consumer'}RegisterSuccess`;
  /** Passes `acquireProgramType` to the success screen, to show that only some tyres got a plan. */
  passesProgramType?: true;
  /** Enters the customer into the campaigns listed in the settings. */
  joinsCampaigns?: true;
}

/** `useSubmitOnce` options for submitting a registration, from the retailer or customer wizard. */
export const submissionOf = <Step extends string>(
  submit: Submission<Step>,
  body: RegisterTyres | RegisterOwnTyres,
  settings: RegistrationSettings,
  flow: Pick<Flow<Step>, 'end' | 'removeDraft' | 'stepErrorPrompt'>,
) => ({
  ...sameTyres(body, settings),
  send: () => registerTyres(submit.path, body),
  onSuccess(registered: RegisteredTyres) {
    flow.removeDraft(body.plateNumber);
    if (submit.joinsCampaigns) void joinCampaigns(registered);
  },
  onDone({ id: registrationId, acquireProgramType }: RegisteredTyres) {
    flow.end(submit.successRoute, {
      registrationId,
      ...(submit.passesProgramType && { acquireProgramType }),
    });
  },
  errorPrompt(error: RequestError) {
    const stepError = stepErrorOf({ submit }, error);
    return stepError && flow.stepErrorPrompt(stepError);
  },
});
