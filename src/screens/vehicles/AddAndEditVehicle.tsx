/*
 * Shows the form for a new or existing vehicle and saves it when the customer confirms. The
 * market's page configuration decides the fields, the checks and what is sent. Input is collected
 * in `entered`, completed into `entry` on each render, then finished and validated on confirming.
 * A new vehicle goes through `submitOnce`, which can look up whether an earlier attempt was
 * stored, while an edit is stored directly. Both paths end in `leave`, and both try to show a
 * refusal at its field first.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';

import { customerVehicles, mayAddVehicle, vehicleCategories } from '@/api/vehicles';
import { Button } from '@/components/Button';
import { validateAndShowErrors } from '@/components/forms/rules';
import { Screen } from '@/components/Screen';
import { PlateField } from '@/components/vehicle/PlateField';
import { VehicleFields, withLoneCategory } from '@/components/vehicle/VehicleFields';
import { lookUpNewEntry } from '@/flow/lookUp';
import { useSubmitOnce } from '@/flow/useSubmitOnce';
import { useTexts } from '@/i18n/useTexts';
import { barePlate } from '@/services/formats';
import { withLoading } from '@/services/loading';
import { type Market } from '@/services/markets';
import { showError, showPrompt } from '@/services/prompt';
import { useQuery } from '@/services/queries';
import { isRefused } from '@/services/requestError';
import { type RouteProps } from '@/services/routes';
import { withTimeout } from '@/services/timeout';

import { showErrorAtField } from './fieldErrors';
import { vehiclePages } from './markets';
import { storeVehicle, withPlate } from './storeVehicle';
import {
  finishedVehicle,
  initialVehicleState,
  plateOf,
  plateOnFile,
  type VehicleEntry,
  vehicleErrors,
} from './vehicleForm';

type Props = RouteProps<`${Market}ConsumerAddAndEditVehicle`> & { market: Market };

/** The screen on which a customer adds or edits a vehicle. */
export default function AddAndEditVehicle({ route: { params }, market }: Props) {
  const { t } = useTexts();
  const navigation = useNavigation();
  const page = vehiclePages[market];
  const record = params.type === 'add' ? undefined : params.editItme;
  // Computed on each render, but `useState` takes only the first entry, so later renders don't
  // overwrite what the customer typed.
  const opened = initialVehicleState(page, record);
  const [entered, setEntered] = useState(opened.entry);
  const submitOnce = useSubmitOnce('vehicle');
  // Nothing is queried when editing, or in markets that don't send a category, such as MY and TW.
  const categories = useQuery(!record && page.sends.includes('category') && vehicleCategories());

  // The state holds only the customer's own input. Fields and `confirm` must use `entry`, or a
  // category filled in from the loaded list would be missing.
  const entry = withLoneCategory(entered, categories.data);
  const state = { record, entry, locked: opened.locked && !page.plateEditable };
  // Merges into the latest state, so two changes in quick succession don't undo each other.
  const change = (changes: Partial<VehicleEntry>) => setEntered((old) => ({ ...old, ...changes }));

  // Saving may finish after the customer has left. Without the focus test, `goBack` would then
  // close a different screen.
  const leave = () => navigation.isFocused() && navigation.goBack();

  const add = (vehicle: VehicleEntry) =>
    submitOnce({
      subject: barePlate(plateOf(page, vehicle)),
      entries: vehicle,
      allowed: hasRoom,
      // `lookUp` below searches the customer's vehicles for the same plate, which tells whether a
      // request without a response was stored after all.
      send: () => storeVehicle(page, vehicle),
      lookUp: lookUpNewEntry(
        async () => withPlate(await customerVehicles().load(), page, vehicle),
        ({ id }) => id,
      ),
      onDone: leave,
      // `showErrorAtField` shows the message itself, so the general text is returned only if it
      // found no field for the error.
      errorPrompt: (error) =>
        showErrorAtField(page, error) ? undefined : { message: t('save_vehicle_failed_tip') },
    });

  // A refusal is shown here and leaves `room` undefined, so the vehicle isn't sent and the limit
  // prompt stays away. Other errors, including a timeout, are rethrown to the caller. Only an
  // explicit `true` allows sending.
  async function hasRoom() {
    const room = await withTimeout(mayAddVehicle()).catch((error: unknown) => {
      if (!isRefused(error)) throw error;
      showSaveError(error);
    });
    if (room === false) showPrompt({ message: t('register_tyre.step_two.vehicle_limitation') });
    return room === true;
  }

  function showSaveError(error: unknown) {
    if (showErrorAtField(page, error)) return;
    // Errors that aren't refusals, and refusals that ended the session, keep their own handling;
    // other refusals get the general text about saving.
    if (!isRefused(error) || error.sessionEnded) return showError(error);
    showPrompt({ message: t('save_vehicle_failed_tip') });
  }

  async function confirm() {
    // Validation runs on the finished entry, the same one that is sent, and not on the raw input.
    const finished = finishedVehicle(page, state);
    if (!validateAndShowErrors(vehicleErrors(page, page.rules, finished))) return;
    if (!record) return add(finished.entry);
    // `showSaveError` is the second argument of `then` and not a `catch`, so it handles only a
    // failed save, not an error thrown by `leave`.
    await withLoading(storeVehicle(page, finished.entry, { record })).then(leave, showSaveError);
  }

  return (
    <Screen
      title={t(record ? 'change_vehicle_info' : 'add_vehicle')}
      footer={<Button title={t('confirm')} onPress={confirm} />}
    >
      <PlateField
        required
        hint={plateOnFile(page, state)}
        form={page.plate}
        plate={entry}
        locked={state.locked}
        onChange={change}
      />
      <VehicleFields fields={page.fields} vehicle={entry} onChange={change} />
    </Screen>
  );
}
