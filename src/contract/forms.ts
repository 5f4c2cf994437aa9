import {
  anyRecord,
  anyText,
  dictionary,
  either,
  flag,
  id,
  list,
  oneOf,
  optional,
  orElse,
  type Read,
  type Reader,
  record,
  text,
} from './read';

/** Styles that the service sets for a form, with React Native's property names. */
export const FormStyle = dictionary(id);
export type FormStyle = Read<typeof FormStyle>;

/** A validation rule for a field. `rule` is a regular expression. */
export const FormRule = record({
  required: optional(flag),
  rule: optional(anyText),
  message: orElse(anyText, ''),
});
export type FormRule = Read<typeof FormRule>;

export type FormValue = string | number | boolean | null;

export const FormOption = record({
  value: either(id, either(anyText, flag)),
  label: orElse(anyText, ''),
  imageUrl: optional(text),
  imageUrls: optional(list(text)),
});
export type FormOption = Read<typeof FormOption>;

export const FormField = record({
  component: oneOf('input', 'textarea', 'select', 'radio'),
  key: optional(text),
  label: optional(text),
  placeholder: optional(text),
  type: optional(text),
  validations: optional(list(FormRule)),
  /** For a select: "MarvekHalfPicker" opens the short list, any other value the full page. */
  pickerType: optional(text),
  /** For a select. The misspelling is the service's. */
  enaleSearch: optional(flag),
  searchPlaceholder: optional(text),
  options: optional(list(FormOption)),
  /** For a radio group: the options are only shown if this is "outline". */
  buttonStyle: optional(text),
  optionType: optional(oneOf('single_image_with_label', 'multiple_images_with_label')),
});
export type FormField = Read<typeof FormField>;

export const FormButton = record({
  type: orElse(text, ''),
  label: orElse(anyText, ''),
  size: optional(text),
  style: optional(FormStyle),
});
export type FormButton = Read<typeof FormButton>;

/** A form that the service defines. Campaigns, coupons and messages can contain one. */
export const FormConfig = record({
  title: optional(text),
  subTitle: optional(text),
  description: optional(text),
  fields: optional(list(FormField)),
  buttons: optional(list(FormButton)),
  styles: optional(
    record({
      titleStyle: optional(FormStyle),
      labelStyle: optional(FormStyle),
      formStyle: optional(FormStyle),
    }),
  ),
});
export type FormConfig = Read<typeof FormConfig>;

/** The answers, by the keys of their fields. */
export type FormValues = Record<string, FormValue | undefined>;

/** Accepts any object, since the keys depend on the form. */
export const FormValues: Reader<FormValues> = (value, mode) => ({ ...anyRecord(value, mode) });
