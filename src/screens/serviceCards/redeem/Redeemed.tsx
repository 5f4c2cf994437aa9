import { Button } from '@/components/Button';
import { images } from '@/components/images';
import { goHome } from '@/services/navigation';
import { type RouteProps } from '@/services/routes';

import { ResultPage } from './ResultPage';

/** Whose card it was, and what he is to get for it. */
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
