import { Screen } from '@/components/Screen';
import { useTexts } from '@/i18n/useTexts';
import { type RouteProps } from '@/services/routes';

import { chooserRequests } from './requests';
import { RetailerChoice } from './RetailerChoice';

/** Where a customer names the retailer for a case. It closes by itself once one is found. */
export default function RetailerChooser({ route }: RouteProps<'ConsumerSelectRetailer'>) {
  const { t } = useTexts();
  const { request } = route.params;
  return (
    <Screen title={t('select_retailer.title')}>
      <RetailerChoice
        retailer={chooserRequests.optionsOf(request)?.current}
        onChosen={(retailer) => chooserRequests.finish(request, retailer)}
      />
    </Screen>
  );
}
