export { CampaignForm } from './CampaignForm';
export { useCouponSubmit } from './useCouponSubmit';
