import { type RedeemCardRequest, RedeemedCard } from '@/contract/serviceCards';
import { login, userId } from '@/services/session';

import { action, anHour, inAccount, post, query } from './define';
import { readSettings } from './settings';

export const serviceCardSetting = query(() => readSettings('service_card'), {
  fresh: anHour,
  storedAs: () => 'settings:service_card',
});

/** Uses up one of a card's uses. */
export const redeemServiceCard = action(
  (qrcode: string) => {
    const request: RedeemCardRequest = {
      qrcode,
      verifiedById: userId() ?? 0,
      verifiedByType: login()?.role === 'RETAILER' ? 1 : 2,
    };
    return post(inAccount`customer/service-card/instances/redeem`, request, RedeemedCard, {
      by: 'code',
    });
  },
  { changes: ['serviceCards'] },
);
