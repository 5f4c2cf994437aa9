import { invitationRefusals } from '@/api/rewards';
import { completeProfile, customerVehicles } from '@/api/vehicles';
import { passes, showFault } from '@/components/forms/rules';
import { type CustomerVehicle, type ProfileFacts } from '@/contract/vehicles';
import { askToSendAgain, withFirstMayHaveArrived } from '@/flow/useLastSend';
import { t } from '@/i18n';
import { label } from '@/i18n/labels';
import { withLoading } from '@/services/loading';
import { resetTo } from '@/services/navigation';
import { showFailure, showPrompt } from '@/services/prompt';
import { asRefusal, isRefused } from '@/services/refusal';

import { toldAtField } from '../refusals';
import { storeVehicle, withPlate } from '../storeVehicle';
import { type HeldVehicle, vehicleFaults } from '../vehicleForm';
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
    } catch (failure) {
      if (asRefusal(failure).mayHaveArrived) [saved, unansweredCode] = [undefined, code];
      throw failure;
    }
    saved = JSON.stringify(facts);
    acceptedCode = code || acceptedCode;
  }

  /** False if nothing was sent, because an earlier add may have arrived and the list can't tell. */
  async function sendVehicle(form: FirstVehicle, held: HeldVehicle, owned?: CustomerVehicle[]) {
    const { entry } = held;
    let { record } = held;
    if (!record) {
      const load = () => customerVehicles().load();
      const own = (!vehicleUnanswered && owned) || (await load().catch(() => undefined));
      if (!own && vehicleUnanswered) return false;
      // A list that can't be loaded doesn't keep a new customer out of the app.
      record = withPlate(own ?? [], form, entry).at(0);
    }
    try {
      await storeVehicle(form, entry, { record, imageUrl: 'string' });
    } catch (failure) {
      if (!record && !asRefusal(failure).isAnswer) vehicleUnanswered = true;
      throw failure;
    }
    return true;
  }

  return async function send(
    form: ProfileForm,
    person: ProfileFacts,
    held?: HeldVehicle,
    owned?: CustomerVehicle[],
  ): Promise<void> {
    const sendAgain = (facts: ProfileFacts) =>
      withLoading(send(form, facts, held, owned), { lastSend: true });
    try {
      await sendProfile(bodyOf(form, person));
    } catch (failure) {
      const text = isRefused(failure) && invitationRefusals[failure.code ?? 0];
      if (!text) return showFailure(failure);
      if (person.inviteCode !== unansweredCode) {
        return showFault({ field: 'inviteCode', message: t(text) });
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
    if (!vehicle || !held) return openApp();
    const { lateRules } = vehicle;
    if (!passes(vehicleFaults(vehicle, lateRules ?? [], held))) return;
    try {
      if (!held.entry.plateNumber || (await sendVehicle(vehicle, held, owned))) return openApp();
      askToSendAgain(() => {
        vehicleUnanswered = false;
        return sendAgain(person);
      });
    } catch (failure) {
      if (toldAtField(vehicle, failure)) return;
      // A form without a list of categories has no way to give the one that the service may want.
      const stuck = lateRules && !held.entry.categoryId && isRefused(failure) && failure.isAnswer;
      if (!stuck || failure.sessionEnded) return showFailure(failure);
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
