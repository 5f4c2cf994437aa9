/*
 * Shows the plate from the vehicle step and collects the mileage, its photo and the tyres for it.
 * Each field writes its own part of the `tyres` record, from which the page is rendered again.
 * Continue checks that record against the market's step and the settings, and calls `onDone` if
 * nothing is wrong.
 */
import { StyleSheet, View } from 'react-native';

import { validateAndShowErrors } from '@/components/forms/rules';
import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { Text } from '@/components/Text';
import { type, wp } from '@/components/theme';
import { useRecord } from '@/flow/records';
import { StepPage } from '@/flow/StepPage';

import { MileageFields } from '../tyres/MileageFields';
import { tyresErrors } from '../tyres/stepRules';
import { TyresField } from '../tyres/TyresField';
import { type StepProps } from './steps';

export function TyresStep({ wizard, records, settings, frame, onDone }: StepProps) {
  const step = wizard.tyres;
  const [{ plateNumber }] = useRecord(records, 'vehicle');
  const [tyres, change] = useRecord(records, 'tyres');

  const next = () => {
    // The rules use other names than the record, so `km` is checked as `mileage` and `photo` as
    // `mileagePhoto`.
    const entered = { tyres: tyres.tyreData, mileage: tyres.km, mileagePhoto: tyres.photo };
    if (validateAndShowErrors(tyresErrors(step, settings, entered))) onDone();
  };

  // A photo is written to `photo` and `localFile` in a single change, so the two never differ
  // after a choice on this page. The plate can't be edited here; it is shown and passed on to the
  // tyres field.
  return (
    <StepPage frame={frame} onContinue={next}>
      <View style={styles.plate}>
        <Icon source={images.plateNumberIcon} size={22} />
        <Text style={styles.plateNumber}>{plateNumber}</Text>
      </View>
      <MileageFields
        step={step}
        settings={settings}
        mileage={tyres.km}
        photo={tyres.photo}
        onMileage={(km) => change({ km })}
        onPhoto={(photo) => change({ photo, localFile: photo })}
      />
      <TyresField
        step={step}
        settings={settings}
        tyres={tyres.tyreData}
        onChange={(tyreData) => change({ tyreData })}
        plateNumber={plateNumber}
      />
    </StepPage>
  );
}

const styles = StyleSheet.create({
  plate: { alignItems: 'center', flexDirection: 'row', gap: wp(10) },
  plateNumber: { ...type.title, fontWeight: '600' },
});
