import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { FormText } from '@/components/forms/FormText';
import { passes } from '@/components/forms/rules';
import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { PhotoField } from '@/components/PhotoField';
import { Text } from '@/components/Text';
import { type, wp } from '@/components/theme';
import { useRecord } from '@/flow/records';
import { StepPage } from '@/flow/StepPage';
import { useTexts } from '@/i18n/useTexts';
import { digits } from '@/services/formats';
import { useTips } from '@/services/tips';

import { isWholeMileage, mileageNeeded, mileagePhotoNeeded, tyresFaults } from '../tyres/stepRules';
import { TyresField } from '../tyres/TyresField';
import { type StepProps } from './steps';

export function TyresStep({ wizard, records, settings, frame, onDone }: StepProps) {
  const { t } = useTexts();
  const tips = useTips();
  const step = wizard.tyres;
  const [{ plateNumber }] = useRecord(records, 'vehicle');
  const [tyres, change] = useRecord(records, 'tyres');

  const [mileageLeft, setMileageLeft] = useState(false);
  const wrongMileage = mileageLeft && tyres.km && !isWholeMileage(tyres.km);

  const next = () => {
    const entered = { tyres: tyres.tyreData, mileage: tyres.km, mileagePhoto: tyres.photo };
    if (passes(tyresFaults(step, settings, entered))) onDone();
  };

  return (
    <StepPage frame={frame} onContinue={next}>
      <View style={styles.plate}>
        <Icon source={images.plateNumberIcon} size={22} />
        <Text style={styles.plateNumber}>{plateNumber}</Text>
      </View>
      {step.mileage !== 'none' && (
        <FormText
          name="mileage"
          label={t('register_tyre.step_three.mileage')}
          required={mileageNeeded(step, settings)}
          placeholder={t('register_tyre.step_three.mileage_input_placeholder')}
          suffix={t('register_tyre.step_three.km')}
          inputMode="numeric"
          value={tyres.km}
          onChangeText={(km) => {
            setMileageLeft(false);
            change({ km: digits(km) });
          }}
          onBlur={() => setMileageLeft(true)}
          fault={wrongMileage ? t('register_tyre.step_three.mileage_input_tip') : undefined}
        />
      )}
      {step.mileagePhoto && (
        <PhotoField
          name="mileagePhoto"
          label={t('register_tyre.step_three.mileage_photo')}
          required={mileagePhotoNeeded(step, settings)}
          tip={tips.mileage_tip}
          placeholder={t('register_tyre.step_three.mileage_photo')}
          photo={tyres.photo || undefined}
          onChange={(photo = '') => change({ photo, localFile: photo })}
        />
      )}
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
