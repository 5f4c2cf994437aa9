import { anyText, orElse, type Read, record } from './read';

/** Service cards. Paths stand below `account/{accountId}/`. */

/** POST `customer/service-card/instances/redeem` uses up one of a card's uses. */
export interface RedeemCardRequest {
  /** What the card's QR code says. */
  qrcode: string;
  verifiedById: number;
  /** 1: the retailer, 2: an employee. */
  verifiedByType: 1 | 2;
}

export const RedeemedCard = record({
  customerName: orElse(anyText, ''),
  customerPhone: orElse(anyText, ''),
  /** The service for which the card stands. */
  titleSnapshot: orElse(anyText, ''),
});
export type RedeemedCard = Read<typeof RedeemedCard>;
