import { recordActivity } from '@/services/activity';
import { openCustomerWizard, openRetailerWizard } from '@/services/marketRoutes';
import { market } from '@/services/markets';
import { marketRoute, rootNavigation } from '@/services/navigation';
import { clearCustomerWizard, clearRetailerWizard } from '@/services/registration';
import { login, userId } from '@/services/session';
import { removeItems } from '@/services/storage';

const sourcePage = 'homepage';

const isCustomer = () => login()?.role === 'CUSTOMER';

const recordClick = (what: string, named?: Partial<Parameters<typeof recordActivity>[0]>) =>
  recordActivity({ detail: `click ${what} button`, sourcePage, ...named });

export function registerTyres() {
  recordRegistration();
  if (isCustomer()) openCustomerWizard();
  else openRetailerWizard();
}

/** IN. */
export function registerTruckTyres() {
  recordRegistration();
  if (isCustomer()) clearCustomerWizard();
  else clearRetailerWizard();
  rootNavigation.navigate(isCustomer() ? 'INConsumerRegisterTT' : 'INRegisterTT');
}

const recordRegistration = () =>
  recordClick('register a tyre', isCustomer() ? undefined : { relatedId: userId() });

/** Cases are filed from the list of registrations too. */
export function openRegistrations(pressed: 'file a case' | 'my registrations') {
  removeItems(['myRegistartionsSearchVal', 'myRegistartionsStatus']);
  recordClick(pressed);
  rootNavigation.navigate(
    marketRoute(isCustomer() ? 'ConsumerMyRegistartions' : 'MyRegistartions'),
  );
}

export function openCases(customerCases: 'ConsumerMyCases' | 'INConsumerMyCases') {
  removeItems(['myCasesSearchVal', 'myCasesStatus']);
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
