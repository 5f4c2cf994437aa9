import { StackActions } from '@react-navigation/native';

import { type LoginRecord } from '@/contract/session';
import { marketRoute, resetTo, rootNavigation } from '@/services/navigation';

/** Where a sign-in by phone leads. */
export function openFirstPage({ customer }: LoginRecord, withDealerAccount = false) {
  if (withDealerAccount) {
    rootNavigation.dispatch(StackActions.replace('LinkMobile'));
  } else if (customer && !customer.isCompleteProfile) {
    rootNavigation.dispatch(StackActions.replace(marketRoute('CompleteInfo')));
  } else {
    resetTo('Navigation');
  }
}
