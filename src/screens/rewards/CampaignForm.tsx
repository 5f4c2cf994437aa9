/*
 * Holds the answers to a campaign's form while they are typed and sends them for one coupon.
 * `DynamicForm` reports edits through `onChange` and hands the final answers to `send`, which
 * passes them through `useCouponSubmit` to the service.
 */
import { useState } from 'react';

import { answerCampaign } from '@/api/rewards';
import { DynamicForm } from '@/components/forms/DynamicForm';
import { type FormConfig, type FormValues } from '@/contract/forms';

import { useCouponSubmit } from './useCouponSubmit';

interface Props {
  asks: 'address' | 'survey';
  couponId: number;
  config: FormConfig;
  /** See `DynamicForm`. */
  scrolls?: boolean;
  onSent: () => void;
}

/** An address or survey form, configured by the campaign, for one of the customer's coupons. */
export function CampaignForm({ asks, couponId, config, scrolls, onSent }: Props) {
  const [values, setValues] = useState<FormValues>({});
  // The key contains the kind of form as well as the coupon, so that an address and a survey for
  // one coupon are told apart.
  const submitOnce = useCouponSubmit(`${asks} ${couponId}`);
  const send = (answers: FormValues) =>
    submitOnce({
      entries: answers,
      // Uses the answers handed over on submit, the same ones as in `entries`, and not the
      // `values` state.
      send: () => answerCampaign(asks, couponId, answers),
      onDone: onSent,
    });
  return (
    <DynamicForm
      scrolls={scrolls}
      config={config}
      values={values}
      onChange={setValues}
      onSubmit={send}
    />
  );
}
