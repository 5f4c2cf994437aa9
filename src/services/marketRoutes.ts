import { country, type Market } from './markets';
import { backTo, marketRoute, pushPage } from './navigation';
import { type RouteName, type RouteParams } from './routes';

/** Screens that every market has under a name of its own, where no rule makes that name. */
const routes = {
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

/** A retailer validates a case, whose number is stored under `validateNowCaseNumber` before. */
export const openCaseValidation = (params?: Params<'caseValidation'>) =>
  pushPage(routes.caseValidation[country()], params);

/** Back to the customer's registrations, or on to them where they aren't open yet. */
export const openCustomerRegistrations = () => backTo(marketRoute('ConsumerMyRegistartions'));
