import { Button } from '@/components/Button';
import { images } from '@/components/images';
import { goHome } from '@/services/navigation';
import { type RouteProps } from '@/services/routes';

import { ResultPage } from './ResultPage';

/** Shown after a card is redeemed: the customer, and the service that the card is for. */
export default function Redeemed({ route }: RouteProps<'RetailerVerificationResult'>) {
  const { customerName, customerPhone, titleSnapshot } = route.params;
  return (
    <ResultPage
      picture={images.verficationSuccess}
      heading={customerName}
      lines={[`Mobile: ${customerPhone}`, `Service: ${titleSnapshot}`]}
      button={<Button title="OK" onPress={goHome} />}
    />
  );
}
