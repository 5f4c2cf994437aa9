export { scanAndRedeem } from './redeem/scanAndRedeem';
