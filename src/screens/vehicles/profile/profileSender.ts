import { invitationErrorTexts } from '@/api/rewards';
import { completeProfile, customerVehicles } from '@/api/vehicles';
import { showFieldErrors } from '@/components/forms/fieldErrors';
import { firstError, validateAndShowErrors } from '@/components/forms/rules';
import { resultPrompt } from '@/components/InvitationField';
import { type CustomerVehicle, type ProfileFacts } from '@/contract/vehicles';
import { askToSendAgain, withFirstMayHaveArrived } from '@/flow/useSubmitOnce';
import { t, type TextKey } from '@/i18n';
import { label } from '@/i18n/labels';
import { withLoading } from '@/services/loading';
import { resetTo } from '@/services/navigation';
import { pick } from '@/services/pick';
import { showError, showPrompt } from '@/services/prompt';
import { isRefused, toRequestError } from '@/services/requestError';

import { showErrorAtField } from '../fieldErrors';
import { storeVehicle, withPlate } from '../storeVehicle';
import { vehicleErrors, type VehicleState } from '../vehicleForm';
import { type FirstVehicle, type ProfileForm } from './types';

const openApp = () => resetTo('Navigation');

/**
 * Sends the profile, then the vehicle, then opens the app. After an error, the next press sends
 * only what the service hasn't saved yet.
 */
export function profileSender() {
  /** The last profile that the service saved, as JSON. */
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

  /** Returns false, without sending, if an earlier add got no response and the list won't load. */
  async function sendVehicle(form: FirstVehicle, state: VehicleState, owned?: CustomerVehicle[]) {
    const { entry } = state;
    let { record } = state;
    if (!record) {
      const load = () => customerVehicles().load();
      const own = (!vehicleUnanswered && owned) || (await load().catch(() => undefined));
      if (!own && vehicleUnanswered) return false;
      // If the list fails to load, add the vehicle anyway, so that a new customer isn't blocked.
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

  const send = (...profile: Parameters<typeof attempt>): Promise<void> =>
    withLoading(attempt(...profile), { blocking: true }).then((finish) => finish());

  /** Makes the requests. Resolves to a function to run once the loading overlay is hidden. */
  async function attempt(
    form: ProfileForm,
    person: ProfileFacts,
    state?: VehicleState,
    owned?: CustomerVehicle[],
  ): Promise<() => void> {
    const sendAgain = () => send(form, person, state, owned);
    try {
      await sendProfile(bodyOf(form, person));
    } catch (error) {
      const text = isRefused(error) && invitationErrorTexts[error.code ?? 0];
      if (!text) return () => showError(error, isRefused(error) ? label('failed') : undefined);
      if (person.inviteCode !== unansweredCode) {
        return () => showWrongInvitation(text);
      }
      // The request that got no response may have used up the code, so offer to continue without
      // it.
      const action = () => {
        acceptedCode = unansweredCode;
        void sendAgain();
      };
      const confirm = { text: t('continue'), action };
      return () => showPrompt({ message: withFirstMayHaveArrived(t(text)), confirm });
    }
    const { vehicle } = form;
    if (!vehicle || !state) return openApp;
    const errors = vehicleErrors(vehicle, vehicle.lateRules ?? [], state);
    if (firstError(errors)) return () => void validateAndShowErrors(errors);
    try {
      if (!state.entry.plateNumber || (await sendVehicle(vehicle, state, owned))) return openApp;
      const action = () => {
        vehicleUnanswered = false;
        return sendAgain();
      };
      return () => askToSendAgain(action);
    } catch (error) {
      return () => showVehicleError(vehicle, state, error);
    }
  }

  return send;
}

/** Shows the same prompt as the field's own check, so that the user reads it once. */
function showWrongInvitation(text: TextKey) {
  showPrompt(resultPrompt(text));
  showFieldErrors([{ field: 'inviteCode', message: t(text) }]);
}

function showVehicleError(form: FirstVehicle, { entry }: VehicleState, error: unknown) {
  if (showErrorAtField(form, error)) return;
  // The service may require a category that this form has no field for. Skip the vehicle then.
  const stuck = form.lateRules && !entry.categoryId && isRefused(error) && error.isBusinessError;
  if (!stuck || error.sessionEnded) return showError(error);
  showPrompt({
    message: label('addVehicleLater'),
    confirm: { action: openApp },
    cancel: false,
  });
}

function bodyOf({ sends }: ProfileForm, person: ProfileFacts): ProfileFacts {
  const { name = '', email } = person;
  return { name, email, ...pick(person, sends) };
}
