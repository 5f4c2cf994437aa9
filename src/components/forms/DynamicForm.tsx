import { StyleSheet, View } from 'react-native';

import {
  type FormButton,
  type FormConfig,
  type FormStyle,
  type FormValue,
  type FormValues,
} from '@/contract/forms';

import { Button } from '../Button';
import { HalfPicker } from '../pickers/HalfPicker';
import { SinglePicker } from '../pickers/SinglePicker';
import { Text } from '../Text';
import { colors, hp, type, wp } from '../theme';
import { CheckedText } from './CheckedText';
import { FormRadio } from './FormRadio';
import { fieldError, formErrors, type ShownField, shownFields } from './formRules';
import { FormScroll } from './FormScroll';
import { validateAndShowErrors } from './rules';

interface Props {
  config: FormConfig;
  values: FormValues;
  onChange: (values: FormValues) => void;
  /** Called with the values once they are valid. Without it, the form has no button. */
  onSubmit?: (values: FormValues) => unknown;
  readOnly?: boolean;
  /** Lifts the limit of 100 characters on text areas. */
  unlimited?: boolean;
  /** For a pop-up: the form shrinks to the available height, and its button stays in view. */
  scrolls?: boolean;
}

/** A form defined by the service. Its texts are rendered as plain text, never as markup. */
export function DynamicForm({
  config,
  values,
  onChange,
  onSubmit,
  readOnly = false,
  unlimited,
  scrolls = false,
}: Props) {
  const { title, subTitle, description, fields, buttons, styles: own } = config;
  const submit = () => validateAndShowErrors(formErrors(config, values)) && onSubmit?.(values);
  const content = (
    <>
      {title && <Text style={[styles.title, own?.titleStyle]}>{title}</Text>}
      {subTitle && <Text style={styles.subTitle}>{subTitle}</Text>}
      {description && <Text style={styles.description}>{description}</Text>}
      {fields && (
        <View style={[styles.panel, own?.formStyle]}>
          {shownFields(config).map((field) => (
            <Field
              key={field.key}
              field={field}
              value={values[field.key]}
              labelStyle={own?.labelStyle}
              readOnly={readOnly}
              unlimited={unlimited}
              onChange={(value) => onChange({ ...values, [field.key]: value })}
            />
          ))}
        </View>
      )}
    </>
  );
  return (
    <View style={[styles.form, scrolls && styles.shrinks]}>
      {scrolls ? <FormScroll contentContainerStyle={styles.form}>{content}</FormScroll> : content}
      {fields && buttons?.length === 1 && onSubmit && !readOnly && (
        <ConfiguredButton button={buttons[0]} onSubmit={submit} />
      )}
    </View>
  );
}

interface FieldProps {
  field: ShownField;
  value?: FormValue;
  labelStyle?: FormStyle;
  readOnly: boolean;
  unlimited?: boolean;
  onChange: (value: FormValue) => void;
}

function Field({ field, value, labelStyle, readOnly, unlimited, onChange }: FieldProps) {
  const { label, placeholder, component, options = [] } = field;

  const row = {
    name: field.key,
    label,
    labelStyle: [styles.label, labelStyle],
    required: field.validations?.some(({ required }) => required),
  };
  if (component === 'radio') {
    return (
      <FormRadio
        {...row}
        options={options}
        wide={field.optionType === 'multiple_images_with_label'}
        value={value}
        onChange={onChange}
        disabled={readOnly}
      />
    );
  }
  if (component === 'select') {
    const picker = {
      ...row,
      placeholder,
      disabled: readOnly,
      // Picker ids can't be booleans, so each option also keeps its original `value`.
      options: options.map((option) => ({
        ...option,
        id: String(option.value),
        name: option.label,
      })),
      value: { id: value?.toString() },
    };
    return field.pickerType === 'MarvekHalfPicker' ? (
      <HalfPicker {...picker} onChange={(option) => onChange(option.value)} />
    ) : (
      <SinglePicker
        {...picker}
        search={field.enaleSearch === true}
        searchPlaceholder={field.searchPlaceholder}
        onChange={(option) => onChange(option?.value ?? null)}
      />
    );
  }
  return (
    <CheckedText
      {...row}
      placeholder={placeholder}
      editable={!readOnly}
      inputMode={field.type === 'number' ? 'numeric' : undefined}
      {...(component === 'textarea' && { multiline: true, maxLength: unlimited ? undefined : 100 })}
      value={String(value ?? '')}
      onChangeText={onChange}
      wrong={fieldError(field, value)}
    />
  );
}

/** The button that the service defines for a form. Only the type "submit" has an action. */
const ConfiguredButton = ({
  button: { type: kind, label, size, style },
  onSubmit,
}: {
  button: FormButton;
  onSubmit: () => unknown;
}) => (
  <Button
    title={label}
    kind={kind === 'cancel' ? 'quiet' : 'main'}
    onPress={() => (kind === 'submit' ? onSubmit() : undefined)}
    style={[styles.button, size === 'large' && styles.large, style]}
  />
);

const styles = StyleSheet.create({
  form: { gap: hp(14), width: '100%' },
  shrinks: { flexGrow: 1, flexShrink: 1 },
  title: { ...type.lead, color: colors.accent, fontWeight: '600', textAlign: 'center' },
  subTitle: { ...type.note, color: colors.accent, textAlign: 'center' },
  description: { ...type.note, color: colors.soft },
  panel: {
    backgroundColor: colors.panel,
    borderRadius: wp(12),
    gap: hp(18),
    padding: wp(16),
  },
  label: { color: colors.accent },
  button: { alignSelf: 'center', maxWidth: '100%', minWidth: wp(130) },
  large: { width: wp(230) },
});
