import { type Id } from '@/contract/read';
import { maskedMobile } from '@/services/formats';
import { market } from '@/services/markets';
import { goTo } from '@/services/navigation';
import { login } from '@/services/session';

import { handOver } from '../handOver';
import { filingRules } from '../markets';
import { type Filing, type Scope } from '../order';
import { ConfirmPage } from './ConfirmPage';
import { useFiling } from './useFiling';
import { useTyresToFile } from './useTyresToFile';

interface Props {
  scope: Scope;
  route: { params?: { registrationItemIds: Id[] } };
}

/**
 * The confirm screen for retailers. A batch of cases is filed here, a single case by `FilingPage`.
 */
export default function RetailerConfirm({ scope, route }: Props) {
  const tyres = useTyresToFile(scope, route.params?.registrationItemIds);
  const { qualifies, file } = useFiling();
  const own = scope === 'one' ? filingRules().oneTyre : undefined;
  const checksStore = scope === 'each' ? market().checksCaseAbility : own?.checksStore;

  const confirm = async (filing: Filing) => {
    if (checksStore && !(await qualifies(login()?.retailer?.retailerId))) return;
    if (scope === 'one') return goTo('ConfirmYourInfoEnd');
    if (scope === 'all' && tyres.handed) {
      handOver({ ...tyres.handed, tyres: filing.tyres });
      return goTo('JPConfirmYourInfoEnd');
    }
    await file(filing, (cases) =>
      goTo('RetailerBatchFileCaseResult', { file_a_case_success_data: cases }),
    );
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
