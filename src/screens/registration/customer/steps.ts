import { type Frame } from '@/flow/StepPage';

import { type RegistrationSettings } from '../useRegistrationSettings';
import { type CustomerRecordStore } from './customerRecords';
import { type CustomerWizard } from './markets/types';

/** The props of every wizard step. */
export interface StepProps {
  wizard: CustomerWizard;
  records: CustomerRecordStore;
  settings: RegistrationSettings;
  frame: Frame;
  /** Called when the step is complete. */
  onDone: () => void;
}
