/*
 * Puts together the translated help for registration fields, with example pictures for some of
 * them. The texts are looked up anew on each call, while the pictures are bundled with the app.
 */
import type { ImageSourcePropType } from 'react-native';

import { t, tList } from '@/i18n';

/**
 * The texts are already translated, so a tip that is kept stays in the language it was made in. A
 * tip without a description has an empty string, and one without notes an empty list; only the
 * picture can be missing.
 */
export type Tip = {
  title: string;
  description: string;
  imageUrl?: ImageSourcePropType;
  notice: readonly string[];
};

/**
 * `getTipMessage` returns a record over these names, so a name added here doesn't compile until it
 * has a tip.
 */
type TipName =
  'mileage_tip' | 'serial_number_tip' | 'dot_tip' | 'pattern_tip' | 'purchase_proof_tip';

/**
 * What the "?" beside a field of the registration explains, in the current language. A screen asks
 * when it draws, so that a later change of language reaches it.
 */
export const getTipMessage = (): Record<TipName, Tip> => ({
  mileage_tip: {
    title: t('registration_tip.mileage_tip.title'),
    description: t('registration_tip.mileage_tip.description'),
    imageUrl: require('../../assets/images/consumer/registration/mileage_example.jpg'),
    notice: tList('registration_tip.mileage_tip.notice'),
  },
  serial_number_tip: {
    title: t('registration_tip.serial_number_tip.title'),
    description: t('registration_tip.serial_number_tip.description'),
    imageUrl: require('../../assets/images/consumer/registration/serialnumber_example.png'),
    notice: [],
  },
  dot_tip: {
    title: t('registration_tip.dot_tip.title'),
    description: '',
    imageUrl: require('../../assets/images/icon/dot_example.jpg'),
    notice: [],
  },
  pattern_tip: {
    title: t('registration_tip.pattern_tip.title'),
    description: '',
    notice: tList('registration_tip.pattern_tip.notice'),
  },
  purchase_proof_tip: {
    title: t('registration_tip.purchase_proof_tip.title'),
    description: '',
    imageUrl: require('../../assets/images/consumer/registration/purchase_proof_example.jpg'),
    notice: tList('registration_tip.purchase_proof_tip.notice'),
  },
});
