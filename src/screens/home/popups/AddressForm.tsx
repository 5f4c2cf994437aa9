/*
 * Turns one table of address fields into a `DynamicForm` config, keeps the input in `values`, and
 * sends it as the delivery address for a coupon. `addressFields` drives both the fields shown and
 * the required checks, so the two stay in step.
 */
import { useState } from 'react';

import { sendCouponAddress } from '@/api/rewards';
import { DynamicForm } from '@/components/forms/DynamicForm';
import { filled, must, validateAndShowErrors } from '@/components/forms/rules';
import { type FormField, type FormValues } from '@/contract/forms';
import { type CouponAddress } from '@/contract/rewards';
import { type Translate, useTexts } from '@/i18n/useTexts';
import { useCouponSubmit } from '@/screens/rewards/public';
import { isEmail } from '@/services/formats';

interface AddressFormProps {
  title?: string;
  description?: string;
  /** Undefined if there is no prize to ship. Only the title and description are shown then. */
  couponId?: number;
  onSent: () => void;
}

/** IN: announces the customer's prize and asks for a delivery address. */
export function AddressForm({ title, description, couponId, onSent }: AddressFormProps) {
  const { t } = useTexts();
  const [values, setValues] = useState<FormValues>({});
  const submitOnce = useCouponSubmit(`prize ${couponId}`);
  // A field that hasn't been touched has no entry in `values` and reads as an empty string.
  const typed = (key: AddressKey) => String(values[key] ?? '');

  const send = () => {
    // Without a coupon there is nothing to send. The check also narrows `couponId` to a number for
    // the request below.
    if (couponId === undefined) return undefined;
    const email = typed('email').trim();
    const valid = validateAndShowErrors([
      ...addressFields.map(({ key }) => filled(key, typed(key))),
      must('email', isEmail(email), 'email_format'),
    ]);
    if (!valid) return undefined;
    // The keys are written out by hand, so a field added to `addressFields` must be added here
    // too, or its input isn't sent. Only the email is trimmed.
    const address = {
      email,
      address1: typed('address1'),
      address2: typed('address2'),
      postCode: typed('postCode'),
      city: typed('city'),
      state: typed('state'),
    };
    return submitOnce({
      entries: address,
      send: () => sendCouponAddress({ couponId, ...address }),
      onDone: onSent,
    });
  };
  const form = {
    fields: addressFields.map((field) => fieldOf(field, t)),
    buttons: [{ type: 'submit', label: t('submit') }],
  };
  // Spreading `false` adds nothing, so without a coupon the config has neither fields nor a
  // button.
  const config = { title, description, ...(couponId !== undefined && form) };
  return (
    <DynamicForm
      scrolls
      unlimited
      config={config}
      values={values}
      onChange={setValues}
      onSubmit={send}
    />
  );
}

/**
 * The keys left out are those the form doesn't ask for. `send` adds `couponId` itself.
 */
type AddressKey = Exclude<keyof CouponAddress, 'accountId' | 'couponId' | 'name' | 'phone'>;

/**
 * `text` is the middle part of a translation key and can differ from `key`: `postCode` is labelled
 * by `coupon.address.postal_code.title`. `satisfies` checks the keys while `as const` keeps their
 * literal types.
 */
const addressFields = [
  { key: 'email', text: 'email' },
  { key: 'address1', text: 'address1' },
  { key: 'address2', text: 'address2' },
  { key: 'postCode', text: 'postal_code' },
  { key: 'city', text: 'city' },
  { key: 'state', text: 'state' },
] as const satisfies { key: AddressKey; text: string }[];

const fieldOf = ({ key, text }: (typeof addressFields)[number], t: Translate): FormField => ({
  component: key === 'address1' ? 'textarea' : 'input',
  key,
  label: t(`coupon.address.${text}.title`),
  validations: [{ required: true, message: t('required_items_tip') }],
  placeholder: t(`coupon.address.${text}.remind`),
});
