import { type LoginRecord } from '@/contract/session';
import { marketRoute, openOverStart, resetTo } from '@/services/navigation';

/** Opens the first screen after a sign-in by phone. */
export function openFirstPage({ customer }: LoginRecord, withDealerAccount = false) {
  if (withDealerAccount) {
    openOverStart('LinkMobile');
  } else if (customer && !customer.isCompleteProfile) {
    openOverStart(marketRoute('CompleteInfo'));
  } else {
    resetTo('Navigation');
  }
}
