import { useNavigation } from '@react-navigation/native';

import { fileCases } from '@/api/filing';
import { retailerInfo } from '@/api/locator';
import { type FiledCase } from '@/contract/filing';
import { useSubmitOnce } from '@/flow/useSubmitOnce';
import { useTexts } from '@/i18n/useTexts';
import { codeTextOrMessage } from '@/services/errorMessages';
import { barePlate } from '@/services/formats';
import { withLoading } from '@/services/loading';
import { showError, showPrompt } from '@/services/prompt';
import { fetchQuery } from '@/services/queries';
import { ifRefused, toResult } from '@/services/requestError';

import { newCases } from '../newCases';
import { type Filing, filingOrder } from '../order';

/** The actions behind the Confirm button. Each one shows its own error message. */
export function useFiling() {
  const { t } = useTexts();
  const navigation = useNavigation();
  const submitOnce = useSubmitOnce<FiledCase[]>('filing');

  /**
   * Whether the retailer with this dealer code may take cases. Returns undefined if the request
   * fails, or if the screen lost focus meanwhile.
   */
  async function qualifies(dealerCode = ''): Promise<boolean | undefined> {
    const request = fetchQuery(retailerInfo(dealerCode)).catch(ifRefused(undefined));
    const { data, error } = await toResult(withLoading(request));
    if (!navigation.isFocused()) return undefined;
    if (error) return void showError(error);
    if (data?.caseAbility) return true;
    showPrompt({ message: t('confirm_your_info.retailer_not_qualified_tip') });
    return false;
  }

  function file(filing: Filing, onFiled: (cases: FiledCase[]) => void) {
    const order = filingOrder(filing);
    const tyres = filing.tyres.map(({ id }) => id).sort();
    return submitOnce({
      send: () => fileCases(order),
      lookUp: newCases(filing),
      about: barePlate(filing.plateNumber ?? '') || tyres,
      subject: { tyres, programId: filing.programId },
      onlyOnce: true,
      // Only what the user can choose: the tyres' status changes with the filing.
      entries: filing.retailerId,
      onDone: onFiled,
      errorPrompt: (error) => ({ message: codeTextOrMessage(error) }),
    });
  }

  return { qualifies, file };
}
