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

/** Which of his vehicles it is, how far it has run, and its new tyres. */
export function TyresStep({ wizard, records, settings, frame, onDone }: StepProps) {
  const { vehicle: rules, tyres: step } = wizard;
  const [{ data: vehicle }] = useRecord(records, 'vehicle');
  const [entered, change] = useRecord(records, 'tyres');
  const { allData: tyres, milageNumber: mileage, localFile: mileagePhoto } = entered;
  const plateNumber = vehicle ? entered.plateNumber : '';

  const chosen = () => filled('vehicle', plateNumber, 'consumer_register_tyre.choose_car');
  const makeAndModelError = ({ manufacturerId, modelId }: Partial<CustomerVehicle> = {}) =>
    rules.needsMakeAndModel &&
    must('vehicle', manufacturerId && modelId, 'customer_brand_model_required_tip');

  const choose = (other: CustomerVehicle) => {
    takeVehicle(wizard, records, other);
    // Told before any tyre is entered; the choice stands.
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
        // The tyre entered last, which the next can be copied from, goes with its vehicle.
        key={vehicle?.id}
        step={step}
        settings={settings}
        tyres={tyres}
        onChange={(allData) => change({ allData })}
        plateNumber={plateNumber}
      />
    </StepPage>
  );
}
