/*
 * Collects the vehicle, its mileage and the tyres in the shared records, and continues once they
 * meet the market's rules. Choosing a vehicle goes through `takeVehicle`, which may clear the
 * rest, while the other fields change the `tyres` record directly. `next` validates the whole
 * step, derives the request items from the tyres and then calls `onDone`.
 */
import { filled, must, validateAndShowErrors } from '@/components/forms/rules';
import { type CustomerVehicle } from '@/contract/vehicles';
import { useRecord } from '@/flow/records';
import { StepPage } from '@/flow/StepPage';

import { MileageFields } from '../tyres/MileageFields';
import { tyresErrors } from '../tyres/stepRules';
import { TyresField } from '../tyres/TyresField';
import { itemsOf, takeVehicle } from './customerRecords';
import { type StepProps } from './steps';
import { VehicleChoice } from './VehicleChoice';

/** The step in which the customer chooses a vehicle and enters its mileage and new tyres. */
export function TyresStep({ wizard, records, settings, frame, onDone }: StepProps) {
  const { vehicle: rules, tyres: step } = wizard;
  const [{ data: vehicle }] = useRecord(records, 'vehicle');
  const [entered, change] = useRecord(records, 'tyres');
  const { allData: tyres, milageNumber: mileage, localFile: mileagePhoto } = entered;
  // Without a stored vehicle a leftover plate doesn't count, so `chosen` reports an error.
  const plateNumber = vehicle ? entered.plateNumber : '';

  const chosen = () => filled('vehicle', plateNumber, 'consumer_register_tyre.choose_car');
  // The default lets `next` pass an undefined vehicle, which then fails like one without a make.
  // Markets without this rule get `false` in place of an error.
  const makeAndModelError = ({ manufacturerId, modelId }: Partial<CustomerVehicle> = {}) =>
    rules.needsMakeAndModel &&
    must('vehicle', manufacturerId && modelId, 'customer_brand_model_required_tip');

  const choose = (other: CustomerVehicle) => {
    takeVehicle(wizard, records, other);
    // Warn before any tyre is entered. The vehicle stays selected.
    validateAndShowErrors([makeAndModelError(other)]);
  };

  const next = () => {
    const complete = validateAndShowErrors([
      chosen(),
      rules.plate && must('vehicle', rules.plate(plateNumber), 'plate_number_tip'),
      makeAndModelError(vehicle),
      ...tyresErrors(step, settings, { tyres, mileage, mileagePhoto }),
    ]);
    if (!complete) return;
    // Derived just after validation, so that the items match the tyres that passed. `takeVehicle`
    // resets them when a different vehicle is chosen.
    records.change({ items: { data: itemsOf(wizard, entered) } });
    onDone();
  };

  return (
    <StepPage frame={frame} onContinue={next}>
      <VehicleChoice rules={rules} vehicle={vehicle} plateNumber={plateNumber} onChoose={choose} />
      <MileageFields
        step={step}
        settings={settings}
        mileage={mileage}
        photo={mileagePhoto}
        mayEnter={() => validateAndShowErrors([chosen()])}
        onMileage={(milageNumber) => change({ milageNumber })}
        onPhoto={(photo) => change({ photo, localFile: photo })}
      />
      <TyresField
        // Remount for each vehicle, so that a tyre can't be copied from the previous one.
        key={plateNumber}
        step={step}
        settings={settings}
        tyres={tyres}
        onChange={(allData) => change({ allData })}
        plateNumber={plateNumber}
      />
    </StepPage>
  );
}
