export { CampaignForm } from './CampaignForm';
export { useCouponSend } from './useCouponSend';
