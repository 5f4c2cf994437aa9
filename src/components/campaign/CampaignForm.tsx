import { useState } from 'react';

import { answerCampaign } from '@/api/rewards';
import { type FormConfig, type FormValues } from '@/contract/forms';
import { t } from '@/i18n';
import { showPrompt } from '@/services/prompt';

import { DynamicForm } from '../forms/DynamicForm';

interface Props {
  asks: 'address' | 'survey';
  couponId: number;
  config: FormConfig;
  onSent: () => void;
}

/** A form that a campaign has written, for one of the customer's coupons. */
export function CampaignForm({ asks, couponId, config, onSent }: Props) {
  const [values, setValues] = useState<FormValues>({});
  const send = (answers: FormValues) => deliver(answerCampaign(asks, couponId, answers), onSent);
  return <DynamicForm config={config} values={values} onChange={setValues} onSubmit={send} />;
}

/** Goes on only when it has arrived. What is sent for a coupon again replaces what was sent before. */
export const deliver = (sending: Promise<unknown>, onSent: () => unknown) =>
  sending.then(onSent, () => showPrompt({ message: t('common.error_messages.default') }));
