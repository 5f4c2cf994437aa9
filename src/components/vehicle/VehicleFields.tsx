import { manufacturers, vehicleCategories } from '@/api/vehicles';
import { type VehicleFacts } from '@/contract/vehicles';
import { type TextKey } from '@/i18n';
import { useTexts } from '@/i18n/useTexts';
import { useQuery } from '@/services/queries';
import { sameId } from '@/services/sameId';

import { FormCheckbox } from '../forms/FormCheckbox';
import { HalfPicker } from '../pickers/HalfPicker';
import { type PickerProps } from '../pickers/PickerField';
import { SinglePicker } from '../pickers/SinglePicker';

/** The vehicle fields other than the plate. A form's rules use the same names. */
type VehicleField = 'category' | 'make' | 'model' | 'companyCar';

/** A form's options for one field. The label and placeholder default to the wizards' texts. */
export interface VehicleFieldSpec {
  field: VehicleField;
  required?: boolean;
  /** Makes the field read-only, for a value that is already on file. */
  locked?: boolean;
  label?: TextKey;
  placeholder?: TextKey;
}

interface Holder {
  vehicle: VehicleFacts;
  /** Receives the changed values. A value that was cleared is included as undefined. */
  onChange: (changes: VehicleFacts) => void;
}

interface Props extends Holder {
  /** The fields in order. Falsy entries are skipped, which allows `condition && { field }`. */
  fields: readonly (VehicleFieldSpec | false | undefined)[];
}

/** The fields that describe a vehicle. They load their own options and retry on error. */
export function VehicleFields({ fields, ...holder }: Props) {
  const { t } = useTexts();
  return fields.map((spec) => {
    if (!spec) return null;
    const { field, required, locked } = spec;
    const { Field, label, placeholder } = kinds[field];
    return (
      <Field
        key={field}
        {...holder}
        name={field}
        label={t(spec.label ?? label)}
        placeholder={t(spec.placeholder ?? placeholder)}
        required={required}
        disabled={locked}
      />
    );
  });
}

/** Fills in the category if none is selected and there is only one to choose from. */
export function withLoneCategory<Vehicle extends VehicleFacts>(
  vehicle: Vehicle,
  categories: readonly { id: VehicleFacts['categoryId']; name: string }[] = [],
): Vehicle {
  if (vehicle.categoryId || categories.length !== 1) return vehicle;
  return { ...vehicle, categoryId: categories[0].id, categoryName: categories[0].name };
}

type FieldProps = Holder & PickerProps;

function Category({ vehicle, onChange, ...field }: FieldProps) {
  const { data, error } = useQuery(vehicleCategories());
  return (
    <HalfPicker
      {...field}
      options={data}
      loadError={error}
      value={{ id: vehicle.categoryId, name: vehicle.categoryName }}
      onChange={({ id, name }) => onChange({ categoryId: id, categoryName: name })}
    />
  );
}

function Make({ vehicle: { manufacturerId, manufacturerName }, onChange, ...field }: FieldProps) {
  const { data, error } = useQuery(manufacturers());
  return (
    <SinglePicker
      {...field}
      searchPlaceholder={field.label}
      autoFocus
      options={data}
      loadError={error}
      value={manufacturerId ? { id: manufacturerId, name: manufacturerName } : undefined}
      onChange={(make) =>
        onChange({
          manufacturerId: make?.id,
          manufacturerName: make?.name,
          modelId: undefined,
          modelName: undefined,
        })
      }
    />
  );
}

function Model({
  vehicle: { manufacturerId, modelId, modelName },
  onChange,
  ...field
}: FieldProps) {
  const { t } = useTexts();
  const { data, error } = useQuery(manufacturers());
  return (
    <SinglePicker
      {...field}
      searchPlaceholder={field.label}
      options={data && (data.find(({ id }) => sameId(id, manufacturerId))?.models ?? [])}
      loadError={error}
      emptyText={manufacturerId ? undefined : t('select_previous')}
      value={modelId ? { id: modelId, name: modelName } : undefined}
      onChange={(model) => onChange({ modelId: model?.id, modelName: model?.name })}
    />
  );
}

const CompanyCar = ({ vehicle, onChange, label = '' }: FieldProps) => (
  <FormCheckbox
    label={label}
    value={vehicle.companyCar ?? false}
    onChange={(companyCar) => onChange({ companyCar })}
  />
);

const kinds = {
  category: {
    Field: Category,
    label: 'register_tyre.step_one.vehicle_category',
    placeholder: 'register_tyre.step_one.vehicle_category_placeholder',
  },
  make: {
    Field: Make,
    label: 'register_tyre.step_one.vehicle_brand',
    placeholder: 'register_tyre.step_one.vehicle_brand_placeholder',
  },
  model: {
    Field: Model,
    label: 'register_tyre.step_one.vehicle_model',
    placeholder: 'register_tyre.step_one.vehicle_model_placeholder',
  },
  companyCar: {
    Field: CompanyCar,
    label: 'register_tyre.step_one.is_company_car',
    placeholder: 'select_tip',
  },
} as const;
