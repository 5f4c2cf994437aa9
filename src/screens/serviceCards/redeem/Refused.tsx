/*
 * Translates the error code in the route parameters into a reason and shows it on the shared
 * result page.
 */
import { images } from '@/components/images';
import { useTexts } from '@/i18n/useTexts';
import { type RouteProps } from '@/services/routes';

import { ResultPage } from './ResultPage';

/** Shows why a card could not be redeemed. */
export default function Refused({ route }: RouteProps<'RetailerVerificationFail'>) {
  const { t, tCode } = useTexts();
  // There are two fallbacks: a missing code looks up 'default', and a code without a text of its
  // own gets the general message.
  const reason =
    tCode('serviceCard.redeem.code', route.params.code ?? 'default') ??
    t('serviceCard.redeem.code.default');
  return (
    <ResultPage picture={images.verficationFail} heading="Verification failed" lines={[reason]} />
  );
}
