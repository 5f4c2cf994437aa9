import { country, type Market } from '@/services/markets';
import { backTo, goTo, marketRoute } from '@/services/navigation';
import { type RouteName } from '@/services/routes';

import { type OpenedDraft } from './drafts';
import { customerRegistration, retailerRegistration, retailerTruckRegistration } from './onDevice';

const wizards = {
  AU: { retailer: 'AuRegistrationTyre', customer: 'AUConsumerRegisterTyres' },
  IN: { retailer: 'INRegisterPLT', customer: 'INConsumerRegisterPLT' },
  MY: { retailer: 'MyRegistrationTyre', customer: 'MYConsumerRegisterTyres' },
  JP: { retailer: 'JPRegistrationTyre', customer: 'JPConsumerRegisterTyres' },
  TW: { retailer: 'TWRegistrationTyre', customer: 'TWConsumerRegisterTyres' },
  KR: { retailer: 'KRRegistrationTyre', customer: 'KRConsumerRegisterTyres' },
  TH: { retailer: 'THRegistrationTyre', customer: 'THConsumerRegisterTyres' },
} as const satisfies Record<Market, Record<string, RouteName>>;

/** Opens the retailer's registration wizard, empty or with a draft. */
export function openRetailerWizard(draft?: OpenedDraft) {
  retailerRegistration.begin();
  goTo(wizards[country()].retailer, draft && { draft });
}

/** Opens the customer's registration wizard, empty or with a draft. */
export function openCustomerWizard(draft?: OpenedDraft) {
  customerRegistration.begin();
  goTo(wizards[country()].customer, draft && { draft });
}

export function openRetailerTruckWizard() {
  retailerTruckRegistration.begin();
  goTo('INRegisterTT');
}

export function openCustomerTruckWizard() {
  customerRegistration.begin();
  goTo('INConsumerRegisterTT');
}

/** Goes back to the customer's registrations, or opens them if they aren't on the stack. */
export const openCustomerRegistrations = () => backTo(marketRoute('ConsumerMyRegistartions'));
