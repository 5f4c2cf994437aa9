import { invitationErrorTexts } from '@/api/rewards';
import { completeProfile, customerVehicles } from '@/api/vehicles';
import { showFieldError, validateAndShowErrors } from '@/components/forms/rules';
import { type CustomerVehicle, type ProfileFacts } from '@/contract/vehicles';
import { askToSendAgain, withFirstMayHaveArrived } from '@/flow/useSubmitOnce';
import { t } from '@/i18n';
import { label } from '@/i18n/labels';
import { withLoading } from '@/services/loading';
import { resetTo } from '@/services/navigation';
import { showError, showPrompt } from '@/services/prompt';
import { isRefused, toRequestError } from '@/services/requestError';

import { showErrorAtField } from '../fieldErrors';
import { storeVehicle, withPlate } from '../storeVehicle';
import { type VehicleState, vehicleErrors } from '../vehicleForm';
import { type FirstVehicle, type ProfileForm } from './types';

const openApp = () => resetTo('Navigation');

/**
 * Sends the profile, then the vehicle, then opens the app. After a failure the next press sends only
 * what the service hasn't got yet.
 */
export function profileSender() {
  /** The profile as the service has it, and the invitation that it has taken or may have. */
  let saved: string | undefined;
  let acceptedCode: string | undefined;
  let unansweredCode: string | undefined;
  let vehicleUnanswered = false;

  async function sendProfile({ inviteCode, ...facts }: ProfileFacts): Promise<void> {
    const code = inviteCode && inviteCode === acceptedCode ? '' : inviteCode;
    if (saved === JSON.stringify(facts) && !code) return;
    try {
      await completeProfile({ ...facts, inviteCode: code });
    } catch (error) {
      if (toRequestError(error).mayHaveArrived) [saved, unansweredCode] = [undefined, code];
      throw error;
    }
    saved = JSON.stringify(facts);
    acceptedCode = code || acceptedCode;
  }

  /** False if nothing was sent, because an earlier add may have arrived and the list can't tell. */
  async function sendVehicle(form: FirstVehicle, state: VehicleState, owned?: CustomerVehicle[]) {
    const { entry } = state;
    let { record } = state;
    if (!record) {
      const load = () => customerVehicles().load();
      const own = (!vehicleUnanswered && owned) || (await load().catch(() => undefined));
      if (!own && vehicleUnanswered) return false;
      // A list that can't be loaded doesn't keep a new customer out of the app.
      record = withPlate(own ?? [], form, entry).at(0);
    }
    try {
      await storeVehicle(form, entry, { record, imageUrl: 'string' });
    } catch (error) {
      if (!record && !toRequestError(error).isBusinessError) vehicleUnanswered = true;
      throw error;
    }
    return true;
  }

  return async function send(
    form: ProfileForm,
    person: ProfileFacts,
    state?: VehicleState,
    owned?: CustomerVehicle[],
  ): Promise<void> {
    const sendAgain = (facts: ProfileFacts) =>
      withLoading(send(form, facts, state, owned), { lastSend: true });
    try {
      await sendProfile(bodyOf(form, person));
    } catch (error) {
      const text = isRefused(error) && invitationErrorTexts[error.code ?? 0];
      if (!text) return showError(error);
      if (person.inviteCode !== unansweredCode) {
        return showFieldError({ field: 'inviteCode', message: t(text) });
      }
      // The unanswered request may have used the code up. The user can go on without it.
      const action = () => {
        acceptedCode = unansweredCode;
        void sendAgain(person);
      };
      const confirm = { text: t('continue'), action };
      return showPrompt({ message: withFirstMayHaveArrived(t(text)), confirm });
    }
    const { vehicle } = form;
    if (!vehicle || !state) return openApp();
    const { lateRules } = vehicle;
    if (!validateAndShowErrors(vehicleErrors(vehicle, lateRules ?? [], state))) return;
    try {
      if (!state.entry.plateNumber || (await sendVehicle(vehicle, state, owned))) return openApp();
      askToSendAgain(() => {
        vehicleUnanswered = false;
        return sendAgain(person);
      });
    } catch (error) {
      if (showErrorAtField(vehicle, error)) return;
      // A form without a list of categories has no way to give the one that the service may want.
      const stuck =
        lateRules && !state.entry.categoryId && isRefused(error) && error.isBusinessError;
      if (!stuck || error.sessionEnded) return showError(error);
      showPrompt({
        message: label('addVehicleLater'),
        confirm: { action: openApp },
        cancel: false,
      });
    }
  };
}

function bodyOf({ sends }: ProfileForm, person: ProfileFacts): ProfileFacts {
  const { name = '', email } = person;
  return { name, email, ...Object.fromEntries(sends.map((fact) => [fact, person[fact]])) };
}
