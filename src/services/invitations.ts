import { type InvitationRequest } from '@/contract/account';
import { type TextKey } from '@/i18n';

import { get, path, post } from './requests';
import { accountId, login } from './session';
import { storedRecord } from './storage';

/** The pages that can ask who invited the customer, as the service names them. */
export type InvitationPage =
  'complete_info_page' | 'consumer_purchase_info_page' | 'retailer_purchase_info_page';

interface Answer {
  pageName: InvitationPage;
  data: boolean | null;
  timestamp: number;
}

const lastAnswer = storedRecord<Answer>('invite_input_config_key');
const aMinute = 60_000;

/** Whether the page asks for an invitation code at present. Rejects when the service can't be reached. */
export async function queryInviteInputConfig(pageName: InvitationPage): Promise<boolean> {
  const known = await lastAnswer.read();
  const timestamp = Date.now();
  if (known?.pageName === pageName && timestamp - known.timestamp < aMinute) {
    return Boolean(known.data);
  }
  const { data } = await get<boolean | null>(
    path`account/${accountId()}/invite/code/input/show?pageName=${pageName}`,
  );
  void lastAnswer.write({ pageName, data: data || null, timestamp });
  return Boolean(data);
}

const refusals: Record<string, TextKey> = {
  300002: 'invitation.verification.reminder.exceededLimitError',
  300003: 'invitation.verification.reminder.inviteSelfError',
  300004: 'invitation.verification.reminder.beInvitedError',
};

/** Why an invitation code isn't good for this customer; nothing when it is. */
export async function invitationFault(inviteCode: string): Promise<TextKey | undefined> {
  const request: InvitationRequest = { inviteCode, inviteeId: login()?.customer?.id };
  const { success, code } = await post(path`account/${accountId()}/invite/validate`, request);
  return success ? undefined : (refusals[code] ?? 'invitation.verification.reminder.defalut');
}
