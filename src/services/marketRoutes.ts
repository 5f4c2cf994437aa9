import { country, type Market } from './markets';
import { backTo, marketRoute, pushPage } from './navigation';
import { clearCustomerWizard, clearRetailerWizard } from './registration';
import { type RouteName, type RouteParams } from './routes';

/** Screens that every market has under a name of its own, where no rule makes that name. */
const routes = {
  retailerWizard: {
    AU: 'AuRegistrationTyre',
    IN: 'INRegisterPLT',
    MY: 'MyRegistrationTyre',
    JP: 'JPRegistrationTyre',
    TW: 'TWRegistrationTyre',
    KR: 'KRRegistrationTyre',
    TH: 'THRegistrationTyre',
  },
  customerWizard: {
    AU: 'AUConsumerRegisterTyres',
    IN: 'INConsumerRegisterPLT',
    MY: 'MYConsumerRegisterTyres',
    JP: 'JPConsumerRegisterTyres',
    TW: 'TWConsumerRegisterTyres',
    KR: 'KRConsumerRegisterTyres',
    TH: 'THConsumerRegisterTyres',
  },
  /** JP: cases of the programmes "60D" and "90D" go to `JPValidateNow` instead. */
  caseValidation: {
    AU: 'AuValidateNow',
    IN: 'InValidateNow',
    MY: 'MyValidateNow',
    JP: 'JPValidateNowOld',
    TW: 'TWValidateNow',
    KR: 'KRValidateNow',
    TH: 'THValidateNow',
  },
} as const satisfies Record<string, Record<Market, RouteName>>;

type Routes = typeof routes;
type Params<Family extends keyof Routes> = RouteParams[Routes[Family][Market]];

/** A retailer registers tyres, from the start or from a draft. */
export function openRetailerWizard(params?: Params<'retailerWizard'>) {
  clearRetailerWizard();
  pushPage(routes.retailerWizard[country()], params);
}

/** A customer registers his own tyres. */
export function openCustomerWizard() {
  clearCustomerWizard();
  pushPage(routes.customerWizard[country()]);
}

/** A retailer validates a case, whose number is stored under `validateNowCaseNumber` before. */
export const openCaseValidation = (params?: Params<'caseValidation'>) =>
  pushPage(routes.caseValidation[country()], params);

/** Back to the customer's registrations, or on to them where they aren't open yet. */
export const openCustomerRegistrations = () => backTo(marketRoute('ConsumerMyRegistartions'));
