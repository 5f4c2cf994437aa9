/*
 * Shows a mileage input, a mileage photo input or both, in the order that `step` asks for. Only
 * `step` decides which fields appear; `settings` serve to mark them as required and to check the
 * mileage. The values belong to the parent, which gets changes through `onMileage` and `onPhoto`
 * unless `mayEnter` refuses the input.
 */
import { CheckedText } from '@/components/forms/CheckedText';
import { PhotoField } from '@/components/PhotoField';
import { useTips } from '@/components/tyres/tips';
import { useTexts } from '@/i18n/useTexts';
import { digits } from '@/services/formats';

import { type RegistrationSettings } from '../useRegistrationSettings';
import { mileageFits, mileageNeeded, mileagePhotoNeeded } from './stepRules';
import { type TyresStep } from './types';

interface Props {
  step: TyresStep;
  settings: RegistrationSettings;
  mileage?: string;
  photo?: string;
  onMileage: (mileage: string) => void;
  onPhoto: (photo: string) => void;
  /** Called before any input. Returns false to block it, and shows its own error. */
  mayEnter?: () => boolean;
}

/** The mileage and mileage photo fields, each shown only if the market uses it. */
export function MileageFields({ step, settings, mileage = '', photo, mayEnter, ...on }: Props) {
  const { t } = useTexts();
  const tips = useTips();
  // An empty mileage is not reported as wrong here, even if the field is required.
  const wrong = mileage !== '' && !mileageFits(step, settings, mileage);

  // A field that is not used leaves a falsy entry, which React doesn't render. The keys are needed
  // because the fields are rendered as an array.
  const fields = [
    step.mileage !== 'none' && (
      <CheckedText
        key="mileage"
        name="mileage"
        label={t('register_tyre.step_three.mileage')}
        required={mileageNeeded(step, settings)}
        placeholder={t('register_tyre.step_three.mileage_input_placeholder')}
        suffix={t('register_tyre.step_three.km')}
        inputMode="numeric"
        value={mileage}
        onChangeText={(text) => {
          // Without `mayEnter` the input goes through. If it returns false, the text is dropped
          // and the parent's value stays as it was.
          if (mayEnter?.() ?? true) on.onMileage(digits(text));
        }}
        wrong={wrong && t('register_tyre.step_three.mileage_input_tip')}
      />
    ),
    step.mileagePhoto && (
      <PhotoField
        key="photo"
        name="mileagePhoto"
        label={t('register_tyre.step_three.mileage_photo')}
        required={mileagePhotoNeeded(step, settings)}
        tip={tips.mileage_tip}
        placeholder={t('register_tyre.step_three.mileage_photo')}
        photo={photo || undefined}
        mayTake={mayEnter}
        onChange={(taken = '') => on.onPhoto(taken)}
      />
    ),
  ];
  // With 'first', mileage and photo become photo and mileage. Any other truthy value shows the
  // photo below the mileage.
  return step.mileagePhoto === 'first' ? [...fields].reverse() : fields;
}
