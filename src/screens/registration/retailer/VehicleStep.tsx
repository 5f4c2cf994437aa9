import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { manufacturers, vehicleCategories } from '@/api/vehicles';
import { FormCheckbox } from '@/components/forms/FormCheckbox';
import { HalfPicker } from '@/components/pickers/HalfPicker';
import { sameId } from '@/components/pickers/options';
import { SinglePicker } from '@/components/pickers/SinglePicker';
import { hp } from '@/components/theme';
import { type VehicleCategory } from '@/contract/vehicles';
import { useRecord } from '@/flow/records';
import { StepPage } from '@/flow/StepPage';
import { t, type TextKey } from '@/i18n';
import { useTexts } from '@/i18n/useTexts';
import { ErrorCode } from '@/services/errorCodes';
import { withLoading } from '@/services/loading';
import { showFailure, showPrompt } from '@/services/prompt';
import { ask, useQuery } from '@/services/queries';

import { type VehicleStep as Step } from './markets/types';
import { finishedPlate, PlateField } from './PlateField';
import { type VehicleRecord } from './retailerRecords';
import { type StepProps } from './steps';
import { type PlateAnswer, vehicleLookUp } from './vehicleLookUp';

/** Which vehicle it is. A plate that the service knows fills in the rest, and the customer. */
export function VehicleStep({ wizard, records, settings, frame, onDone }: StepProps) {
  const { t } = useTexts();
  const step = wizard.vehicle;
  const [vehicle, change] = useRecord(records, 'vehicle');
  const [lookUp] = useState(() => vehicleLookUp(step, records));
  const [looking, setLooking] = useState(false);

  const categories = useQuery(step.category !== 'none' && vehicleCategories());
  const makes = useQuery(manufacturers());

  /** TH: a vehicle that is registered already can't be registered again; another plate can. */
  const isRegistered = ({ refusal }: PlateAnswer): boolean => {
    if (!step.alwaysChecked || refusal?.code !== ErrorCode.REGISTRATION_ACTIVE_REGISTRATION_EXISTS)
      return false;
    showPrompt({ message: t('registration.error_messages.5014') });
    change({ plateNumber: '', plateHead: '', plateEnd: '', hasData: false });
    return true;
  };

  const leavePlate = async () => {
    change(finishedPlate(step.plate, records.read('vehicle')));
    const reply = lookUp.plateLeft();
    if (!reply) return;
    setLooking(true);
    const answer = await reply;
    setLooking(false);
    if (answer) isRegistered(answer);
  };

  const next = async () => {
    void leavePlate();
    const { plateNumber, ...plate } = records.read('vehicle');
    if (!plateNumber) return tell('required_items_tip');
    if (!step.plate.valid({ plateNumber, ...plate })) return tell('plate_number_tip');

    const mayRepeat = settings.allow_register_with_active_program?.enabled ?? false;
    const [answer, list] = await withLoading(
      Promise.all([lookUp.confirm(mayRepeat), loadCategories()]),
    );
    if (!answer) return showFailure();
    if (isRegistered(answer)) return;
    if (step.alwaysChecked && answer.refusal) showFailure(answer.refusal);

    const { brandId, modelId, categoryId } = withCategory(list);
    if (step.category === 'required' && !categoryId) {
      return tell(step.categoryMissing ?? 'required_items_tip');
    }
    if (step.brandAndModelMissing && !(brandId && modelId)) return tell(step.brandAndModelMissing);
    onDone();
  };

  const loadCategories = async () =>
    step.category === 'none'
      ? []
      : (categories.data ?? (await ask(vehicleCategories()).catch(() => undefined)));

  /** The record with the category that counts while nobody has chosen one. */
  const withCategory = (list = categories.data): VehicleRecord => {
    const chosen = records.read('vehicle');
    const preset = presetCategory(step, list);
    if (!chosen.categoryId && preset) change({ categoryId: preset.id, category: preset.name });
    return records.read('vehicle');
  };

  const saveDraft = async () => {
    void leavePlate();
    withCategory();
    await frame.onSaveDraft?.();
  };

  const known = vehicle.hasData;
  const category = vehicle.categoryId
    ? { id: vehicle.categoryId, name: vehicle.category }
    : presetCategory(step, categories.data);
  const make = makes.data?.find(({ id }) => sameId(id, vehicle.brandId));

  return (
    <StepPage frame={{ ...frame, onSaveDraft: frame.onSaveDraft && saveDraft }} onContinue={next}>
      <View style={styles.fields}>
        <PlateField
          form={step.plate}
          plate={vehicle}
          looking={looking}
          onChange={change}
          onLeave={leavePlate}
        />
        {(step.category === 'required' || step.category === 'optional') && (
          <HalfPicker
            label={t('register_tyre.step_one.vehicle_category')}
            required={step.category === 'required'}
            placeholder={t('register_tyre.step_one.vehicle_category_placeholder')}
            options={categories.data}
            value={category}
            disabled={known && Boolean(vehicle.categoryId)}
            onChange={({ id, name }) => change({ categoryId: id, category: name })}
          />
        )}
        <SinglePicker
          label={t('register_tyre.step_one.vehicle_brand')}
          required={Boolean(step.brandAndModelMissing)}
          placeholder={t('register_tyre.step_one.vehicle_brand_placeholder')}
          searchPlaceholder={t('register_tyre.step_one.vehicle_brand')}
          autoFocus
          options={makes.data}
          value={vehicle.brandId ? { id: vehicle.brandId, name: vehicle.brand } : undefined}
          disabled={known && Boolean(vehicle.brandId)}
          onChange={(make) =>
            change({ brandId: make?.id, brand: make?.name, modelId: undefined, model: undefined })
          }
        />
        <SinglePicker
          label={t('register_tyre.step_one.vehicle_model')}
          required={Boolean(step.brandAndModelMissing)}
          placeholder={t('register_tyre.step_one.vehicle_model_placeholder')}
          searchPlaceholder={t('register_tyre.step_one.vehicle_model')}
          options={makes.data && (make?.models ?? [])}
          value={vehicle.modelId ? { id: vehicle.modelId, name: vehicle.model } : undefined}
          disabled={known && Boolean(vehicle.modelId)}
          onChange={(model) => change({ modelId: model?.id, model: model?.name })}
        />
        {step.companyCar && (
          <FormCheckbox
            label={t('register_tyre.step_one.is_company_car')}
            value={vehicle.companyCar ?? false}
            onChange={(companyCar) => change({ companyCar })}
          />
        )}
      </View>
    </StepPage>
  );
}

const tell = (text: TextKey) => showPrompt({ message: t(text) });

/** A lone category needs no choice; in some markets the first counts until another is chosen. */
const presetCategory = (
  { category, firstCategory }: Step,
  categories: readonly VehicleCategory[] = [],
): VehicleCategory | undefined =>
  category !== 'none' && (firstCategory || categories.length === 1) ? categories[0] : undefined;

const styles = StyleSheet.create({
  // What is wrong with a plate stands in the gap, apart from the next field's name.
  fields: { gap: hp(24) },
});
