import { type Frame } from '@/flow/StepPage';

import { type RegistrationSettings } from '../useRegistrationSettings';
import { type RetailerWizard } from './markets/types';
import { type RetailerRecordStore } from './retailerRecords';

/** What every step of the wizard is given. */
export interface StepProps {
  wizard: RetailerWizard;
  records: RetailerRecordStore;
  settings: RegistrationSettings;
  frame: Frame;
  /** The step is complete. */
  onDone: () => void;
}
