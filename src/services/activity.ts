import { type ActivityRecord } from '@/contract/account';
import { anything } from '@/contract/read';

import { deviceInfo } from './device';
import { inAccount, post } from './requests';
import { accountId, login, userId } from './session';

interface Activity extends Partial<
  Pick<ActivityRecord, 'customerId' | 'relatedId' | 'relatedType'>
> {
  /** What was pressed, or for how many seconds the page was open. */
  detail: string | number;
  sourcePage: string;
  eventType?: 'button_click' | 'click_button' | 'stay_time';
}

/**
 * Reports a user action to the service for its statistics, in the background and ignoring errors.
 * Unless the caller passes an id, a customer is sent as `customerId` and any other user as
 * `relatedId`.
 */
export function recordActivity({ detail, eventType = 'button_click', ...activity }: Activity) {
  const record = login();
  if (!record?.account?.id) return;
  const named = activity.customerId !== undefined || activity.relatedId !== undefined;
  const user =
    record.role === 'CUSTOMER'
      ? { customerId: userId() }
      : { relatedId: userId(), relatedType: record.role };
  const body: ActivityRecord = {
    accountId: accountId(),
    channel: 'app',
    customParams: '',
    eventType,
    detail: detail || '',
    ipAddress: null,
    relatedType: '',
    // The service's statistics identify the app as "android" on every platform.
    subChannel: 'android',
    subChannelDetail: deviceInfo().deviceDetail,
    ...(!named && user),
    ...activity,
  };
  post(inAccount`customer/activity/record`, body, anything).catch(() => undefined);
}
