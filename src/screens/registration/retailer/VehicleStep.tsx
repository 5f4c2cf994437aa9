import { useEffect, useState } from 'react';
import { useStore } from 'zustand';

import { vehicleCategories } from '@/api/vehicles';
import { hasLost } from '@/components/forms/hasLost';
import { filled, must, showFieldError, validateAndShowErrors } from '@/components/forms/rules';
import { PlateField } from '@/components/vehicle/PlateField';
import { finishedPlate } from '@/components/vehicle/plates';
import { VehicleFields, withLoneCategory } from '@/components/vehicle/VehicleFields';
import { type VehicleFacts } from '@/contract/vehicles';
import { useRecord } from '@/flow/records';
import { StepPage } from '@/flow/StepPage';
import { type TextKey } from '@/i18n';
import { useTexts } from '@/i18n/useTexts';
import { trackLookUp, lookUpsDone } from '@/services/fieldLookUps';
import { withLoading } from '@/services/loading';
import { currentScreen, untilFocused } from '@/services/navigation';
import { showError, showPrompt } from '@/services/prompt';
import { fetchQuery, useQuery } from '@/services/queries';
import { getErrorMessage, isNetworkError, toRequestError, toResult } from '@/services/requestError';
import { withTimeout } from '@/services/timeout';

import { vehicleFacts, vehicleFactsOnFile, type VehicleRecord } from './retailerRecords';
import { type StepProps } from './steps';
import { hasActiveRegistration, type PlateResult, vehicleLookUp } from './vehicleLookUp';

/** The vehicle step. A plate that the service knows fills in the other fields and the customer. */
export function VehicleStep({ wizard, records, settings, frame, onDone }: StepProps) {
  const { label, t } = useTexts();
  const step = wizard.vehicle;
  const [vehicle, change] = useRecord(records, 'vehicle');
  const [lookUp] = useState(() => vehicleLookUp(step, records));
  const { looking } = useStore(lookUp.store);

  const categories = useQuery(step.category !== 'none' && vehicleCategories());
  const [fresh] = useState(vehicle.plateNumber === '');

  /**
   * TH: if the vehicle is already registered, clears the plate, shows an error on the page that has
   * looked it up, and returns true.
   */
  const isRegistered = (result: PlateResult, screen = currentScreen()): boolean => {
    if (!step.alwaysChecked || !hasActiveRegistration(result)) return false;
    change({ plateNumber: '', plateHead: '', plateEnd: '', hasData: false });
    const message = t('registration.error_messages.5014');
    void untilFocused(screen).then(() =>
      showFieldError({ field: 'plate', message, missing: true }),
    );
    return true;
  };

  useEffect(() => trackLookUp(lookUp.resume()), [lookUp]);

  const leavePlate = (retries = false) => {
    change(finishedPlate(step.plate, records.read('vehicle')));
    const screen = currentScreen();
    const request = lookUp.plateLeft(retries);
    trackLookUp(request?.then((result) => result && isRegistered(result, screen)));
  };

  const next = async () => {
    leavePlate();
    const entered = records.read('vehicle');
    const shown = lookUp.lastShown();
    // The look-up of a valid plate may still fill in the make and model, so check those later.
    const valid = step.plate.valid(entered);
    const canLookUp = validateAndShowErrors([
      filled('plate', entered.plateNumber, step.plateMissing),
      ...(!valid && step.missingFirst ? makeAndModel(entered) : []),
      must('plate', valid, 'plate_number_tip'),
    ]);
    if (!canLookUp) return;

    const mayRepeat = settings.allow_register_with_active_program?.enabled ?? false;
    const answer = await toResult(withLoading(withTimeout(lookUp.confirm(mayRepeat))));
    if (answer.error) return showError(answer.error);
    // In a browser the keyboard can still reach the fields, so the plate may have changed.
    if (records.read('vehicle').plateNumber !== entered.plateNumber) return;
    const result = answer.data;
    if (!result) return showLookUpError(finish);
    if (isRegistered(result)) return;
    // Stay here, so that the retailer sees what came with the plate.
    const facts = [...vehicleFacts, 'companyCar'] as const;
    if (result.vehicle && hasLost(shown, records.read('vehicle'), facts)) {
      lookUp.hasEmptied(); // The message covers emptied fields too, so don't ask about them later.
      return showPrompt({ message: label('detailsChanged') });
    }
    if (step.alwaysChecked && result.error) showError(result.error);
    await finish();
  };

  /** Lets the retailer continue, so that a look-up that keeps failing can't block registrations. */
  const showLookUpError = (onContinue: () => void) => {
    const error = toRequestError(lookUp.error());
    if (isNetworkError(error) || error.sessionEnded) return showError(error);
    showPrompt({
      message: `${getErrorMessage(error)}\n\n${label('plateLookUpFailed')}`,
      confirm: { text: t('register_tyre.continue'), action: onContinue },
    });
  };

  const finish = async () => {
    const needsList = step.category === 'required' && !records.read('vehicle').categoryId;
    const whole = withCategory(needsList ? await withLoading(loadCategories(5000)) : undefined);
    const category =
      step.category === 'required' && filled('category', whole.categoryId, step.categoryMissing);
    if (!validateAndShowErrors([category, ...makeAndModel(whole)])) return;
    // Don't wait for a list that may only add the lone category: it can still do so later.
    if (!whole.categoryId && !categories.data) void loadCategories().then(withCategory);
    if (lookUp.hasEmptied()) askAboutEmptied('register_tyre.continue', onDone);
    else onDone();
  };

  /** Tells the retailer that a new plate has emptied a field, and lets them go on without it. */
  const askAboutEmptied = (button: TextKey, action?: () => unknown) =>
    showPrompt({
      message: label('vehicleCleared'),
      confirm: { text: t(button), action: () => void action?.() },
    });

  const makeAndModel = ({ brandId, modelId }: VehicleRecord) => {
    const text = step.brandAndModelMissing;
    return text ? [filled('make', brandId, text), filled('model', modelId, text)] : [];
  };

  const loadCategories = async (timeoutMs?: number) =>
    step.category === 'none'
      ? []
      : withTimeout(fetchQuery(vehicleCategories()), timeoutMs).catch(() => undefined);

  /** Selects the category if there is only one and none is selected. Returns the updated record. */
  const withCategory = (list = categories.data): VehicleRecord => {
    change(recordOf(withLoneCategory(factsOf(records.read('vehicle')), list)));
    return records.read('vehicle');
  };

  const saveDraft = async () => {
    leavePlate();
    const { plateNumber } = records.read('vehicle');
    await lookUpsDone();
    const isRejected = withCategory().plateNumber !== plateNumber;
    if (isRejected) return;
    if (lookUp.hasEmptied(true)) askAboutEmptied('register_tyre.save_as_draft', frame.onSaveDraft);
    else await frame.onSaveDraft?.();
  };

  const facts = withLoneCategory(factsOf(vehicle), categories.data);
  const onFile = vehicleFactsOnFile(vehicle);
  const required = Boolean(step.brandAndModelMissing);

  return (
    <StepPage frame={{ ...frame, onSaveDraft: frame.onSaveDraft && saveDraft }} onContinue={next}>
      <PlateField
        required
        autoFocus={fresh}
        form={step.plate}
        plate={vehicle}
        looking={looking !== undefined}
        onChange={change}
        onLeave={() => leavePlate(true)}
      />
      <VehicleFields
        vehicle={facts}
        onChange={(changes) => {
          // On a phone, the plate field may still have the focus.
          leavePlate();
          change(recordOf({ ...factsOf(records.read('vehicle')), ...changes }));
        }}
        fields={[
          (step.category === 'required' || step.category === 'optional') && {
            field: 'category',
            required: step.category === 'required',
            locked: onFile.includes('categoryId'),
          },
          { field: 'make', required, locked: onFile.includes('brandId') },
          { field: 'model', required, locked: onFile.includes('modelId') },
          step.companyCar && { field: 'companyCar' },
        ]}
      />
    </StepPage>
  );
}

// Drafts use different field names for the vehicle than `VehicleFields` does.

const factsOf = (record: VehicleRecord): VehicleFacts => ({
  categoryId: record.categoryId ?? undefined,
  categoryName: record.category ?? undefined,
  manufacturerId: record.brandId ?? undefined,
  manufacturerName: record.brand ?? undefined,
  modelId: record.modelId ?? undefined,
  modelName: record.model ?? undefined,
  companyCar: record.companyCar,
});

const recordOf = (facts: VehicleFacts): Partial<VehicleRecord> => ({
  categoryId: facts.categoryId,
  category: facts.categoryName,
  brandId: facts.manufacturerId,
  brand: facts.manufacturerName,
  modelId: facts.modelId,
  model: facts.modelName,
  companyCar: facts.companyCar,
});
