// Every subject that the stand-in serves, in alphabetical order.
export { account } from './account';
export { camera } from './camera';
export { cases } from './cases';
export { evidence } from './evidence';
export { filing } from './filing';
export { home } from './home';
export { locator } from './locator';
export { messages } from './messages';
export { normalWarranty } from './normalWarranty';
export { registration } from './registration';
export { rewards } from './rewards';
export { serviceCards } from './serviceCards';
export { shared } from './shared';
export { signin } from './signin';
export { validation } from './validation';
export { vehicles } from './vehicles';
