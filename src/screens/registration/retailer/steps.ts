import { type Frame } from '@/flow/StepPage';

import { type RegistrationSettings } from '../useRegistrationSettings';
import { type RetailerWizard } from './markets/types';
import { type RetailerRecordStore } from './retailerRecords';

/** The props of every wizard step. */
export interface StepProps {
  wizard: RetailerWizard;
  records: RetailerRecordStore;
  settings: RegistrationSettings;
  frame: Frame;
  /** Called when the step is complete. */
  onDone: () => void;
}
