import { invitationRefusals } from '@/api/rewards';
import { completeProfile, customerVehicles } from '@/api/vehicles';
import { passes, showFault } from '@/components/forms/rules';
import { type CustomerVehicle, type ProfileFacts } from '@/contract/vehicles';
import { t } from '@/i18n';
import { label } from '@/i18n/labels';
import { resetTo } from '@/services/navigation';
import { showFailure, showPrompt } from '@/services/prompt';
import { ask } from '@/services/queries';
import { asRefusal, isRefused } from '@/services/refusal';

import { toldAtField } from '../refusals';
import { type HeldVehicle, vehicleFaults } from '../vehicleForm';
import { vehicleSaver, withPlate } from '../vehicleSaver';
import { type FirstVehicle, type ProfileForm } from './types';

const invitedAlready = 300004;

const openApp = () => resetTo('Navigation');

/**
 * Sends the profile, then the vehicle, then opens the app. After a failure the next press sends only
 * what the service hasn't got yet.
 */
export function profileSender() {
  const saver = vehicleSaver('string');
  /** The profile as the service has it, and the invitation that it has taken or may have. */
  let saved: string | undefined;
  let acceptedCode: string | undefined;
  let unansweredCode: string | undefined;

  async function sendProfile({ inviteCode, ...facts }: ProfileFacts): Promise<void> {
    const code = inviteCode && inviteCode === acceptedCode ? '' : inviteCode;
    if (saved === JSON.stringify(facts) && !code) return;
    try {
      await completeProfile({ ...facts, inviteCode: code });
    } catch (failure) {
      if (code && code === unansweredCode && isRefused(failure, invitedAlready)) {
        acceptedCode = code;
        return sendProfile({ ...facts, inviteCode });
      }
      if (asRefusal(failure).mayHaveArrived) [saved, unansweredCode] = [undefined, code];
      throw failure;
    }
    saved = JSON.stringify(facts);
    acceptedCode = code || acceptedCode;
  }

  async function sendVehicle(form: FirstVehicle, held: HeldVehicle, owned?: CustomerVehicle[]) {
    const { record, entry } = held;
    // A list that still can't be had doesn't keep him out: the service refuses a plate twice.
    const own = async () => owned ?? (await ask(customerVehicles()).catch(() => []));
    const known =
      record ?? (await saver.savedBefore(form, entry)) ?? withPlate(await own(), form, entry);
    await saver.save(form, entry, known);
  }

  return async function send(
    form: ProfileForm,
    person: ProfileFacts,
    held?: HeldVehicle,
    owned?: CustomerVehicle[],
  ) {
    try {
      await sendProfile(bodyOf(form, person));
    } catch (failure) {
      const text = isRefused(failure) && invitationRefusals[failure.code ?? 0];
      return text ? showFault({ field: 'inviteCode', message: t(text) }) : showFailure(failure);
    }
    const { vehicle } = form;
    if (!vehicle || !held) return openApp();
    const { lateRules } = vehicle;
    if (!passes(vehicleFaults(vehicle, lateRules ?? [], held))) return;
    try {
      if (held.entry.plateNumber) await sendVehicle(vehicle, held, owned);
      openApp();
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
