/*
 * Handles the presses on the home screen that lead elsewhere. Each exported function records the
 * click first and then opens its destination, which for registrations and cases depends on the
 * login's role.
 */
import {
  openCustomerTruckWizard,
  openCustomerWizard,
  openRetailerTruckWizard,
  openRetailerWizard,
} from '@/flow/openRegistration';
import { recordActivity } from '@/services/activity';
import { market } from '@/services/markets';
import { marketRoute, rootNavigation } from '@/services/navigation';
import { login, userId } from '@/services/session';

const sourcePage = 'homepage';

/**
 * Read anew on each call, so a changed login counts from the next press. Without a login this is
 * false, and the retailer's path is taken.
 */
const isCustomer = () => login()?.role === 'CUSTOMER';

/**
 * `named` is spread last, so it can add fields or replace the defaults. Spreading undefined adds
 * nothing.
 */
const recordClick = (what: string, named?: Partial<Parameters<typeof recordActivity>[0]>) =>
  recordActivity({ detail: `click ${what} button`, sourcePage, ...named });

export function registerTyres() {
  recordRegistration();
  if (isCustomer()) openCustomerWizard();
  else openRetailerWizard();
}

/** Only used by `INHome`. */
export function registerTruckTyres() {
  recordRegistration();
  if (isCustomer()) openCustomerTruckWizard();
  else openRetailerTruckWizard();
}

const recordRegistration = () =>
  recordClick('register a tyre', isCustomer() ? undefined : { relatedId: userId() });

/** Both tiles open the registration list, since cases are filed from there. */
export function openRegistrations(pressed: 'file a case' | 'my registrations') {
  recordClick(pressed);
  rootNavigation.navigate(
    marketRoute(isCustomer() ? 'ConsumerMyRegistartions' : 'MyRegistartions'),
  );
}

/**
 * The caller picks the customer's route. `customerCases` is ignored for other roles, whose route
 * depends on the market.
 */
export function openCases(customerCases: 'ConsumerMyCases' | 'INConsumerMyCases') {
  recordClick('my cases');
  rootNavigation.navigate(
    isCustomer()
      ? customerCases
      : market().normalWarranty
        ? 'NWRetailerCaseList'
        : marketRoute('MyCasesRetailer'),
  );
}

export function openMessages() {
  recordClick('mail', { customerId: userId(), relatedId: userId(), relatedType: login()?.role });
  rootNavigation.navigate('MailList', { tab: '0' });
}

export function openEmployees() {
  recordClick('my employees');
  rootNavigation.navigate('MyEmployee');
}
