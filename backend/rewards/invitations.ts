import { Hono } from 'hono';

import { type InvitationRequest } from '@/contract/rewards';
import { type Market } from '@/services/marketTable';

import { body, number, optional, query, text } from '../read';
import { Refusal, reply } from '../shared/replies';
import { type SignedIn } from '../shared/sessions';

const invitingMarkets: Market[] = ['MY', 'TW', 'KR', 'TH'];

/** The id of the campaign in which customers invite their friends. */
const invitationCampaign = 501;

interface Invitation {
  /** The inviting customer's id. */
  inviter: number;
  friends: number;
  limit: number;
}

const invitations = new Map<string, Invitation>([
  ['FRIEND88', { inviter: 41, friends: 1, limit: 10 }],
  ['CROWD88', { inviter: 42, friends: 10, limit: 10 }],
]);

/** Refuses a code that the customer can't use. */
export function checkInvitation(code: string, customerId?: number) {
  const invitation = invitations.get(code);
  if (!invitation) throw new Refusal(300001, 'This invitation code does not exist.');
  if (invitation.inviter === customerId) {
    throw new Refusal(300003, 'This is your own invitation code.');
  }
  if (invitation.friends >= invitation.limit) {
    throw new Refusal(300002, 'This invitation code has been used up.');
  }
}

export const invitationRoutes = new Hono<SignedIn>()
  .get('/account/:accountId/invite/code/input/show', (c) => {
    query<{ pageName?: string }>(c, { pageName: optional(text) });
    return reply(c, invitingMarkets.includes(c.var.programme.market));
  })
  .get('/account/:accountId/invite/active/campaign/find', (c) => {
    const { invitorId } = query<{ invitorId: number }>(c, { invitorId: number });
    const { programme, session } = c.var;
    if (session.user.customer?.id !== invitorId || !invitingMarkets.includes(programme.market)) {
      throw new Refusal(300004, 'There is no invitation campaign at present.');
    }
    return reply(c, invitationCampaign);
  })
  .post('/account/:accountId/invite/validate', async (c) => {
    const { inviteCode } = await body<InvitationRequest>(c, {
      inviteCode: text,
      inviteeId: optional(number),
    });
    checkInvitation(inviteCode, c.var.session.user.customer?.id);
    return reply(c, true);
  });
