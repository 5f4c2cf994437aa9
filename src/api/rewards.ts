import { type FormValues } from '@/contract/forms';
import {
  anything,
  type Id,
  id,
  list,
  nullable,
  optional,
  orElse,
  paged,
  truthy,
} from '@/contract/read';
import { type RegisteredTyres } from '@/contract/registration';
import {
  type CampaignEntry,
  type CouponAddress,
  type CouponAnswers,
  CouponConfig,
  CouponDetails,
  CouponStatus,
  DrawnReward,
  type DrawRequest,
  HeldCoupon,
  type Holder,
  Invitation,
  type InvitationRequest,
  Invitee,
  type InviteesRequest,
  Participation,
  ParticipationRecord,
  type StatusUpdate,
} from '@/contract/rewards';
import { type TextKey } from '@/i18n';
import { accountId, createUserStore, login, ownAccountId, userId } from '@/services/session';

import {
  action,
  aMinute,
  get,
  ifRefused,
  inAccount,
  inOwnAccount,
  isRefused,
  pagedQuery,
  path,
  post,
  query,
} from './define';
import { readSettings } from './settings';

// Campaigns

/** The ids of the running campaigns. Empty on error; the next visit to the home screen retries. */
export const campaignsInProgress = (): Promise<Id[]> =>
  readSettings('campaign_setting').then(
    ({ campaign = [] }) => campaign,
    () => [],
  );

/** The campaign rewards that the customer hasn't seen yet. The service returns each only once. */
export const newRewards = (campaignId: Id) =>
  post(
    inAccount`campaign/participate/records?customerId=${userId()}&campaignId=${campaignId}`,
    undefined,
    list(ParticipationRecord),
  );

const enter = action(
  (customer: Omit<CampaignEntry, 'participatorType'>) => {
    const entry: CampaignEntry = { ...customer, participatorType: 2 };
    return post(inAccount`campaign/participate`, entry, optional(Participation));
  },
  { changes: ['coupons'] },
);

/** IN: enters the customer into a campaign. Resolves to undefined if the service rejects them. */
export const participate = (campaignId: Id): Promise<Participation | undefined> =>
  enter({ accountId: accountId(), campaignId, participatorId: userId() ?? 0 }).catch(
    (error: unknown) => {
      if (isRefused(error)) return undefined;
      throw error;
    },
  );

/** Enters a new registration's customer into every running campaign, ignoring errors. */
export async function joinCampaigns({
  accountId: owner,
  customerId,
  id: registrationId,
}: RegisteredTyres) {
  if (customerId === undefined || registrationId === undefined) return;
  const entry = {
    accountId: owner ?? accountId(),
    participatorId: customerId,
    registrationItemId: registrationId,
  };
  for (const campaignId of await campaignsInProgress()) {
    enter({ ...entry, campaignId }).catch(() => undefined);
  }
}

// Coupons

const holder = (): Holder => ({
  accountId: ownAccountId(),
  participatorId: userId(),
  participatorType: 2,
});

export const coupons = query(
  async () => (await post(inOwnAccount`campaign/coupon/list`, holder(), paged(HeldCoupon))).result,
  { shows: ['coupons', 'couponAnswers'] },
);

/** A coupon's campaign options: its forms, re-entry, and the lucky wheel's texts. */
export const couponConfig = query(
  (couponId: number) =>
    get(inOwnAccount`campaign/participator/config?couponId=${couponId}`, CouponConfig),
  { shows: ['coupons', 'couponAnswers'], gcTime: 0 },
);

/**
 * Not refetched after a form is submitted, so the page can keep showing the form's final message.
 */
export const couponDetails = query(
  (recordId?: Id) =>
    get(inOwnAccount`campaign/participate/details?recordId=${recordId}`, CouponDetails),
  { shows: ['coupons'], gcTime: 0 },
);

/**
 * Spends a coupon on a spin of the lucky wheel and returns the prize. This isn't an `action`: the
 * caller refetches the coupons once the wheel stops, so that no list reveals the result early.
 */
export function drawReward(couponId: number): Promise<DrawnReward | null> {
  const request: DrawRequest = { ...holder(), couponId };
  const drawn = orElse(nullable(DrawnReward), null);
  return post(inOwnAccount`campaign/coupon/redeem/reward`, request, drawn, { timeoutMs: 10_000 });
}

/** Re-enters a losing coupon into the draw. */
export const reenter = action(
  ({ id: couponId, accountId, participatorId }: HeldCoupon) => {
    const update: StatusUpdate = {
      accountId,
      couponId,
      status: CouponStatus.REENTER,
      participatorId,
      participatorType: 2,
      useTemplate: true,
    };
    return post(inOwnAccount`campaign/coupon/status/update`, update, anything);
  },
  { changes: ['coupons'] },
);

/** Submits a campaign's form: the prize's delivery address, or a survey. */
export const answerCampaign = action(
  async (form: 'address' | 'survey', couponId: number, values: FormValues) => {
    const answers: CouponAnswers = { accountId: ownAccountId(), couponId, customField: values };
    if (form === 'address') await postAddress(answers);
    else await post(inOwnAccount`campaign/participator/survey/save`, answers, anything);
  },
  { changes: ['couponAnswers'] },
);

/** IN: submits the prize's delivery address, which has fixed fields in this market. */
export const sendCouponAddress = action(
  (address: Omit<CouponAddress, 'accountId' | 'name' | 'phone'>) =>
    postAddress({ accountId: accountId(), name: '', phone: '', ...address }),
  { changes: ['couponAnswers'] },
);

async function postAddress(address: CouponAnswers | CouponAddress) {
  await post(
    path`account/${address.accountId}/campaign/participator/address/update`,
    address,
    anything,
  );
  useAddressed.setState({ [address.couponId]: true });
}

const useAddressed = createUserStore<Record<number, true>>();

/**
 * Whether a delivery address was sent for this coupon. This is tracked in memory, because a coupon
 * has no field for it and its status may update late.
 */
export const useAddressSent = (couponId: number): boolean =>
  useAddressed((addressed) => addressed[couponId] ?? false);

// Invitations

/** The id of the customer's own invitation campaign, while one is under way. */
export const invitationCampaign = query(
  () =>
    get(inAccount`invite/active/campaign/find?invitorId=${userId()}`, nullable(id)).catch(
      ifRefused(null),
    ),
  { shows: ['invitations'], gcTime: Infinity },
);

/** The customer's invitation code in a campaign, and the content of their invitation card. */
export const invitation = query((campaignId: Id) =>
  get(
    inOwnAccount`invite/campaign/details/query?invitorId=${userId()}&campaignId=${campaignId}`,
    Invitation,
  ),
);

/** The friends that the customer has invited. They have no id, so their position is used as one. */
export const invitees = pagedQuery(
  async ({ page, size }, campaignId: Id) => {
    const request: InviteesRequest = { accountId: ownAccountId(), invitorId: userId(), campaignId };
    const address = inOwnAccount`invite/history/query?page=${page}&size=${size}`;
    const { result, totalAmount } = await post(address, request, paged(Invitee));
    const placed = result.map((friend, row) => ({ ...friend, place: page * size + row }));
    return { result: placed, totalAmount };
  },
  { size: 40, idOf: ({ place }) => place },
);

/** The pages that can ask who invited the customer, as the service names them. */
export type InvitationPage =
  'complete_info_page' | 'consumer_purchase_info_page' | 'retailer_purchase_info_page';

/** Whether the page should currently show the invitation code field. */
export const queryInviteInputConfig = query(
  (pageName: InvitationPage) => get(inAccount`invite/code/input/show?pageName=${pageName}`, truthy),
  { staleTime: aMinute },
);

/** The message for a rejected invitation code, by error code. */
export const invitationErrorTexts: Partial<Record<number, TextKey>> = {
  300001: 'invitation.verification.reminder.defalut',
  300002: 'invitation.verification.reminder.exceededLimitError',
  300003: 'invitation.verification.reminder.inviteSelfError',
  300004: 'invitation.verification.reminder.beInvitedError',
};

/** Returns the error text's key if the customer can't use this invitation code, else undefined. */
export async function invitationError(inviteCode: string): Promise<TextKey | undefined> {
  const request: InvitationRequest = { inviteCode, inviteeId: login()?.customer?.id };
  try {
    await post(inAccount`invite/validate`, request, anything);
    return undefined;
  } catch (error) {
    if (!isRefused(error) || !error.isBusinessError) throw error;
    return invitationErrorTexts[error.code ?? 0] ?? 'invitation.verification.reminder.defalut';
  }
}

// The retailers' points mall

/** Whether the points mall is enabled. The setting contains its own refresh interval. */
export const loyaltySetting = query(() => readSettings('loyalty_setting'), {
  staleTime: ({ refresh_interval: minutes }) => (minutes || 60) * aMinute,
});
