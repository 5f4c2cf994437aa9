/*
 * Builds the title, description, example picture and notices for each registration tip. The hook
 * passes its text functions to a plain builder, which looks up every text again on each call, so
 * the tips keep no state of their own.
 */
import type { ImageSourcePropType } from 'react-native';

import { type Texts, useTexts } from '@/i18n/useTexts';

type Tip = {
  title: string;
  description: string;
  imageUrl?: ImageSourcePropType;
  /**
   * Empty, not undefined, for a tip without notices, as in `dot_tip`.
   */
  notice: readonly string[];
};

type TipName =
  'mileage_tip' | 'serial_number_tip' | 'dot_tip' | 'pattern_tip' | 'purchase_proof_tip';

/** The explanations behind the "?" buttons of the registration forms. */
export const useTips = () => getTipMessage(useTexts());

/**
 * The `Record` type makes a missing or misspelt tip name a type error. The `require` paths must
 * stay literal strings, because Metro resolves them while bundling.
 */
const getTipMessage = ({ t, tList }: Texts): Record<TipName, Tip> => ({
  mileage_tip: {
    title: t('registration_tip.mileage_tip.title'),
    description: t('registration_tip.mileage_tip.description'),
    imageUrl: require('../../../assets/images/consumer/registration/mileage_example.jpg'),
    notice: tList('registration_tip.mileage_tip.notice'),
  },
  serial_number_tip: {
    title: t('registration_tip.serial_number_tip.title'),
    description: t('registration_tip.serial_number_tip.description'),
    imageUrl: require('../../../assets/images/consumer/registration/serialnumber_example.png'),
    notice: [],
  },
  dot_tip: {
    title: t('registration_tip.dot_tip.title'),
    description: '',
    imageUrl: require('../../../assets/images/icon/dot_example.jpg'),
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
    imageUrl: require('../../../assets/images/consumer/registration/purchase_proof_example.jpg'),
    notice: tList('registration_tip.purchase_proof_tip.notice'),
  },
});
