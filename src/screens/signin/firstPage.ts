import { CommonActions } from '@react-navigation/native';

import { type LoginRecord } from '@/contract/session';
import { marketRoute, resetTo, rootNavigation } from '@/services/navigation';
import { type RouteName } from '@/services/routes';

/** Where a sign-in by phone leads. */
export function openFirstPage({ customer }: LoginRecord, withDealerAccount = false) {
  if (withDealerAccount) {
    openOverStart('LinkMobile');
  } else if (customer && !customer.isCompleteProfile) {
    openOverStart(marketRoute('CompleteInfo'));
  } else {
    resetTo('Navigation');
  }
}

/** The way back leads to the start, also for those who left the sign-in before it was through. */
const openOverStart = (name: RouteName) =>
  rootNavigation.dispatch((stack) =>
    CommonActions.reset({ ...stack, index: 1, routes: [stack.routes[0], { name }] }),
  );
