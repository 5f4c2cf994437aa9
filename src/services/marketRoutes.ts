import { backTo, marketRoute } from './navigation';

/** Back to the customer's registrations, or on to them where they aren't open yet. */
export const openCustomerRegistrations = () => backTo(marketRoute('ConsumerMyRegistartions'));
