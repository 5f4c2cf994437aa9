import { type Frame } from '@/flow/StepPage';

import { type RegistrationSettings } from '../useRegistrationSettings';
import { type CustomerRecordStore } from './customerRecords';
import { type CustomerWizard } from './markets/types';

/** What every step of the wizard is given. */
export interface StepProps {
  wizard: CustomerWizard;
  records: CustomerRecordStore;
  settings: RegistrationSettings;
  frame: Frame;
  /** The step is complete. */
  onDone: () => void;
}
