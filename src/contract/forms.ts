/** Looks that the service adds to a form, by style names as the app uses them. */
export type FormStyle = Record<string, string | number>;

/** One thing that an answer must be. `rule` is a regular expression. */
export interface FormRule {
  required?: boolean;
  rule?: string;
  message: string;
}

export type FormValue = string | number | boolean | null;

export interface FormOption {
  value: string | number;
  label: string;
  imageUrl?: string;
  imageUrls?: string[];
}

export interface FormField {
  component: 'input' | 'textarea' | 'select' | 'radio';
  key?: string;
  label?: string;
  placeholder?: string;
  type?: string;
  validations?: FormRule[];
  /** Select: the short list "MarvekHalfPicker"; the full page for any other. */
  pickerType?: string;
  /** Select: spelt as the service does. */
  enaleSearch?: boolean;
  searchPlaceholder?: string;
  options?: FormOption[];
  /** Radio: only "outline" shows its options. */
  buttonStyle?: string;
  optionType?: 'single_image_with_label' | 'multiple_images_with_label';
}

export interface FormButton {
  type: string;
  label: string;
  size?: string;
  style?: FormStyle;
}

/** A form that the service writes: campaigns, coupons and messages carry one. */
export interface FormConfig {
  title?: string;
  subTitle?: string;
  description?: string;
  fields?: FormField[];
  buttons?: FormButton[];
  styles?: { titleStyle?: FormStyle; labelStyle?: FormStyle; formStyle?: FormStyle };
}

/** The answers, by the keys of their fields. */
export type FormValues = Record<string, FormValue | undefined>;
