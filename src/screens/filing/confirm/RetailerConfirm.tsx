/*
 * Runs the confirm step for a retailer on top of ConfirmPage, with a masked phone number and no
 * choice of retailer. Where the rules ask for it, Confirm first checks the signed-in store, then
 * files and opens the end page for the scope with the array of cases.
 */
import { type Id } from '@/contract/read';
import { maskedMobile } from '@/services/formats';
import { market } from '@/services/markets';
import { goTo } from '@/services/navigation';
import { login } from '@/services/session';

import { filingRules } from '../markets';
import { type Filing, type Scope } from '../order';
import { ConfirmPage } from './ConfirmPage';
import { useFiling } from './useFiling';
import { useTyresToFile } from './useTyresToFile';

interface Props {
  scope: Scope;
  route: { params?: { registrationItemIds: Id[] } };
}

const endPages = {
  one: 'ConfirmYourInfoEnd',
  all: 'JPConfirmYourInfoEnd',
  each: 'RetailerBatchFileCaseResult',
} as const;

/** The confirm screen for retailers. */
export default function RetailerConfirm({ scope, route }: Props) {
  const tyres = useTyresToFile(scope, route.params?.registrationItemIds);
  const { qualifies, file } = useFiling();
  // Undefined for 'all' and 'each', which turns off the dot and invoice options there.
  const own = scope === 'one' ? filingRules().oneTyre : undefined;
  // With scope 'all' this is undefined, so filing starts without a store check.
  const checksStore = scope === 'each' ? market().checksCaseAbility : own?.checksStore;

  const confirm = async (filing: Filing) => {
    // Both `false` and `undefined` stop here. `qualifies` has already shown the reason, unless the
    // screen lost focus.
    if (checksStore && !(await qualifies(login()?.retailer?.retailerId))) return;
    await file(filing, (cases) => goTo(endPages[scope], { file_a_case_success_data: cases }));
  };

  return (
    <ConfirmPage
      tyres={tyres}
      mobile={maskedMobile}
      dot={own?.dot}
      showsInvoice={own?.showsInvoice}
      onConfirm={confirm}
    />
  );
}
