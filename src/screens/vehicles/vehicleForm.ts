import { filled, must, type Rules, runRules } from '@/components/forms/rules';
import {
  finishedPlate,
  hasAllParts,
  type Plate,
  type PlateForm,
} from '@/components/vehicle/plates';
import { type CustomerVehicle, type SaveVehicle, type VehicleFacts } from '@/contract/vehicles';
import { type TextKey } from '@/i18n';

/** The values of a vehicle form. */
export type VehicleEntry = Plate & VehicleFacts;

/** A market's configuration of a vehicle form: the plate format, request fields and errors. */
export interface VehicleForm {
  plate: PlateForm;
  /** JP: formats the plate for the request. The field keeps it as typed. */
  plateSent?: (plateNumber: string) => string;
  /** The values sent in addition to make and model, even if the form has no field for them. */
  sends: ('category' | 'companyCar' | 'plateParts' | 'plateNumber')[];
  /** JP, KR: a new vehicle without a category is sent with the first one in the service's list. */
  defaultsToFirstCategory?: true;
  /** The field and message to show for each of the service's error codes. */
  errorTexts?: Record<number, { field: string; text: TextKey }>;
}

/** The vehicle being edited: its `record` on file, if any, and the form's current values. */
export interface VehicleState {
  record?: CustomerVehicle;
  entry: VehicleEntry;
  /** The plate is on file and read-only. It isn't validated, since the user couldn't fix it. */
  locked: boolean;
}

/** The plate is locked only if the record has all of its parts. */
export function initialVehicleState(
  { plate }: VehicleForm,
  record?: CustomerVehicle,
): VehicleState {
  const entry = { ...record, plateNumber: record?.plateNumber?.replace(/\s/g, '') ?? '' };
  return { record, entry, locked: hasAllParts(plate, entry) };
}

/** Formats the plate as on blur. An unchanged plate is kept as it is on file. */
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

/** Returns the full plate as a typing hint if the record lacks its separate parts. */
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
  // These rules show the general "required items" message.
  requiredPlate: ({ entry }) => filled('plate', entry.plateNumber),
  requiredCategory: (context) => category(context),
  requiredMake: ({ entry }) => filled('make', entry.manufacturerId),
  requiredModel: ({ entry }) => filled('model', entry.modelId),
} satisfies Rules<string, RuleContext>;

export type VehicleRule = keyof typeof vehicleRules;

export const vehicleErrors = ({ plate }: VehicleForm, order: VehicleRule[], state: VehicleState) =>
  runRules(vehicleRules, order, { ...state, plate });

/** Returns the plate in request format. */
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
