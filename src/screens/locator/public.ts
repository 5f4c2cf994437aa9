export { chooseRetailer } from './requests';
export { RetailerChoice } from './RetailerChoice';
