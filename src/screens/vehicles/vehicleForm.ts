import { filled, must, type Rules, runRules } from '@/components/forms/rules';
import {
  finishedPlate,
  hasAllParts,
  type Plate,
  type PlateForm,
} from '@/components/vehicle/plates';
import { type CustomerVehicle, type SaveVehicle, type VehicleFacts } from '@/contract/vehicles';
import { type TextKey } from '@/i18n';

/** What a vehicle's form holds. */
export type VehicleEntry = Plate & VehicleFacts;

/** How a market checks a customer's vehicle on one of its pages, and what it sends. */
export interface VehicleForm {
  plate: PlateForm;
  /** JP: the field keeps the plate as typed; the service gets it in this way. */
  plateSent?: (plateNumber: string) => string;
  /** Beside the plate, the make and the model. A category that isn't shown is sent too. */
  sends: ('category' | 'companyCar' | 'plateParts' | 'plateNumber')[];
  /** JP, KR: a new vehicle without a chosen category is sent with the first of the service's list. */
  defaultsToFirstCategory?: true;
  /** What is said of a refusal, by its code. */
  errorTexts?: Record<number, { field: string; text: TextKey }>;
}

/** A vehicle on a page: as it is on file, and as it is in the fields. */
export interface VehicleState {
  record?: CustomerVehicle;
  entry: VehicleEntry;
  /** The plate is the record's, and stays. Nothing tests it: its owner couldn't mend it. */
  locked: boolean;
}

/** Only a plate that the record holds whole is locked. */
export function initialVehicleState(
  { plate }: VehicleForm,
  record?: CustomerVehicle,
): VehicleState {
  const entry = { ...record, plateNumber: record?.plateNumber?.replace(/\s/g, '') ?? '' };
  return { record, entry, locked: hasAllParts(plate, entry) };
}

/** As it would be if its fields had been left. A plate that nobody has changed stays as it is on file. */
export function finishedVehicle({ plate }: VehicleForm, state: VehicleState): VehicleState {
  const { record, entry, locked } = state;
  if (locked) return state;
  const unchanged =
    plate.split && record?.plateHead === entry.plateHead && record?.plateEnd === entry.plateEnd;
  const plateNumber = unchanged && hasAllParts(plate, entry) && record?.plateNumber;
  return {
    ...state,
    entry: { ...entry, ...(plateNumber ? { plateNumber } : finishedPlate(plate, entry)) },
  };
}

/** Of a plate in parts the record may know the whole only; that helps to type them. */
export const plateOnFile = ({ plate }: VehicleForm, { record }: VehicleState) =>
  record && !hasAllParts(plate, { plateNumber: '', ...record }) ? record.plateNumber : undefined;

interface RuleContext extends VehicleState {
  plate: PlateForm;
}

const make = ({ entry }: RuleContext) =>
  filled('make', entry.manufacturerId, 'select_vehicle_brand_tip');
const model = ({ entry }: RuleContext) =>
  filled('model', entry.modelId, 'select_vehicle_model_tip');
const category = ({ entry }: RuleContext, text?: TextKey) =>
  filled('category', entry.categoryId, text);
const plateValid = ({ plate, entry, locked }: RuleContext) =>
  must('plate', locked || plate.valid(entry), 'plate_number_tip');

const vehicleRules = {
  plate: ({ entry }) => filled('plate', entry.plateNumber, 'license_plate_number_tip'),
  plateParts: ({ plate, entry }) =>
    filled('plate', hasAllParts(plate, entry), 'license_plate_number_tip'),
  plateValid,
  plateValidIfGiven: (context) => context.entry.plateNumber !== '' && plateValid(context),
  category: (context) => category(context, 'select_vehicle_category_tip'),
  categoryAsItsPlaceholder: (context) =>
    category(context, 'common.placeholder.vehicleInfo.vehicleCategory'),
  categoryWithPlate: (context) =>
    context.entry.plateNumber !== '' && category(context, 'select_vehicle_category_tip'),
  make,
  model,
  makeAndModelWithPlate: (context) =>
    context.entry.plateNumber ? [make(context), model(context)] : [],
  // These only ask to complete the form.
  requiredPlate: ({ entry }) => filled('plate', entry.plateNumber),
  requiredCategory: (context) => category(context),
  requiredMake: ({ entry }) => filled('make', entry.manufacturerId),
  requiredModel: ({ entry }) => filled('model', entry.modelId),
} satisfies Rules<string, RuleContext>;

export type VehicleRule = keyof typeof vehicleRules;

export const vehicleErrors = ({ plate }: VehicleForm, order: VehicleRule[], state: VehicleState) =>
  runRules(vehicleRules, order, { ...state, plate });

/** The plate as the service is to know it. */
export const plateOf = ({ plateSent }: VehicleForm, { plateNumber }: Plate) =>
  plateSent?.(plateNumber) ?? plateNumber;

export function vehicleBody(
  form: VehicleForm,
  entry: VehicleEntry,
  own: Pick<SaveVehicle, 'customerId' | 'imageUrl'>,
): SaveVehicle {
  const { sends } = form;
  return {
    ...own,
    ...(sends.includes('plateNumber') && { plateNumber: plateOf(form, entry) }),
    ...(sends.includes('plateParts') && { plateHead: entry.plateHead, plateEnd: entry.plateEnd }),
    ...(sends.includes('category') && {
      categoryId: entry.categoryId ?? null,
      categoryName: entry.categoryName ?? null,
    }),
    manufacturerId: entry.manufacturerId ?? null,
    manufacturerName: entry.manufacturerName ?? null,
    modelId: entry.modelId ?? null,
    modelName: entry.modelName ?? null,
    ...(sends.includes('companyCar') && { companyCar: entry.companyCar ?? false }),
  };
}
