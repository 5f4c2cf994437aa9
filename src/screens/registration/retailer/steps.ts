import { type RegistrationSettings } from '../useRegistrationSettings';
import { type WizardFrame } from '../WizardPage';
import { type RetailerWizard } from './markets/types';
import { type RetailerRecordStore } from './records';

/** What every step of the wizard is given. */
export interface StepProps {
  wizard: RetailerWizard;
  records: RetailerRecordStore;
  settings: RegistrationSettings;
  frame: WizardFrame;
  /** The step is complete. */
  onDone: () => void;
}
