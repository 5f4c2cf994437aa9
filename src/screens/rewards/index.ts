// The pages of customers are one piece of code: what two pieces share is loaded for everybody.
export { CouponDetail } from './coupons/CouponDetail';
export { CouponList } from './coupons/CouponList';
export { InvitationHistory } from './invitations/InvitationHistory';
export { InviteFriends } from './invitations/InviteFriends';
