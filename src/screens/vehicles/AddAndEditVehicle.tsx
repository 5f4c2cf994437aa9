import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';

import { mayAddVehicle, vehicleCategories } from '@/api/vehicles';
import { Button } from '@/components/Button';
import { passes } from '@/components/forms/rules';
import { Screen } from '@/components/Screen';
import { PlateField } from '@/components/vehicle/PlateField';
import { VehicleFields, withLoneCategory } from '@/components/vehicle/VehicleFields';
import { useTexts } from '@/i18n/useTexts';
import { withLoading } from '@/services/loading';
import { type Market } from '@/services/markets';
import { showFailure, showPrompt } from '@/services/prompt';
import { useQuery } from '@/services/queries';
import { isRefused } from '@/services/refusal';
import { type RouteProps } from '@/services/routes';

import { vehiclePages } from './markets';
import { toldAtField } from './refusals';
import {
  finishedVehicle,
  heldVehicle,
  plateOnFile,
  type VehicleEntry,
  vehicleFaults,
} from './vehicleForm';
import { vehicleSaver } from './vehicleSaver';

type Props = RouteProps<`${Market}ConsumerAddAndEditVehicle`> & { market: Market };

/** A customer adds a vehicle to his list, or changes one of them. */
export default function AddAndEditVehicle({ route: { params }, market }: Props) {
  const { t } = useTexts();
  const navigation = useNavigation();
  const page = vehiclePages[market];
  const record = params.type === 'add' ? undefined : params.editItme;
  const opened = heldVehicle(page, record);
  const [entered, setEntered] = useState(opened.entry);
  const [saver] = useState(() => vehicleSaver(''));
  const categories = useQuery(!record && page.sends.includes('category') && vehicleCategories());

  const entry = withLoneCategory(entered, categories.data);
  const held = { record, entry, locked: opened.locked && !page.plateEditable };
  const change = (changes: Partial<VehicleEntry>) => setEntered((old) => ({ ...old, ...changes }));

  async function save(vehicle: VehicleEntry) {
    const known = record ?? (await saver.savedBefore(page, vehicle));
    if (!known && !(await mayAddVehicle())) {
      return showPrompt({ message: t('register_tyre.step_two.vehicle_limitation') });
    }
    await saver.save(page, vehicle, known);
    if (navigation.isFocused()) navigation.goBack();
  }

  function tell(failure: unknown) {
    if (toldAtField(page, failure)) return;
    if (!isRefused(failure) || failure.sessionEnded) return showFailure(failure);
    showPrompt({ message: t('save_vehicle_failed_tip') });
  }

  function confirm() {
    const finished = finishedVehicle(page, held);
    return (
      passes(vehicleFaults(page, page.rules, finished)) &&
      withLoading(save(finished.entry)).catch(tell)
    );
  }

  return (
    <Screen
      title={t(record ? 'change_vehicle_info' : 'add_vehicle')}
      footer={<Button title={t('confirm')} onPress={confirm} />}
    >
      <PlateField
        required
        hint={plateOnFile(page, held)}
        form={page.plate}
        plate={entry}
        locked={held.locked}
        onChange={change}
      />
      <VehicleFields fields={page.fields} vehicle={entry} onChange={change} />
    </Screen>
  );
}
