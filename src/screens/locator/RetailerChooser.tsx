import { Screen } from '@/components/Screen';
import { useTexts } from '@/i18n/useTexts';
import { type RouteProps } from '@/services/routes';

import { chooserRequests } from './requests';
import { RetailerChoice } from './RetailerChoice';

/** The screen where a customer chooses the retailer for a case. It closes once one is chosen. */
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
