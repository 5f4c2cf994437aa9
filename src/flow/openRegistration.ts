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

/** A retailer registers tyres, from the start or from a draft. */
export function openRetailerWizard(draft?: OpenedDraft) {
  retailerRegistration.begin();
  goTo(wizards[country()].retailer, draft && { draft });
}

/** A customer registers his own tyres, from the start or from a draft. */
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

/** Back to the customer's registrations, or on to them where they aren't open yet. */
export const openCustomerRegistrations = () => backTo(marketRoute('ConsumerMyRegistartions'));
