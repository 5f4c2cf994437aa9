export { CouponDetail } from './coupons/CouponDetail';
export { CouponList } from './coupons/CouponList';
export { InvitationHistory } from './invitations/InvitationHistory';
export { InviteFriends } from './invitations/InviteFriends';
