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

/** Looks that the service adds to a form, by style names as the app uses them. */
export const FormStyle = dictionary(id);
export type FormStyle = Read<typeof FormStyle>;

/** One thing that an answer must be. `rule` is a regular expression. */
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
  /** Select: the short list "MarvekHalfPicker"; the full page for any other. */
  pickerType: optional(text),
  /** Select: spelt as the service does. */
  enaleSearch: optional(flag),
  searchPlaceholder: optional(text),
  options: optional(list(FormOption)),
  /** Radio: only "outline" shows its options. */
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

/** A form that the service writes: campaigns, coupons and messages carry one. */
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

/** Which keys there are, only the form knows. */
export const FormValues: Reader<FormValues> = (value, mode) => ({ ...anyRecord(value, mode) });
