/*
 * Shows a titled screen without a back action, whose single card opens `ConsumerVehicleInfo`. It
 * keeps no state and loads nothing itself; its title and the card's come from `t`.
 */
import { Card } from '@/components/Card';
import { images } from '@/components/images';
import { Screen } from '@/components/Screen';
import { useTexts } from '@/i18n/useTexts';
import { goTo } from '@/services/navigation';

/** The customer's own tab. */
export default function ConsumerMyProfile() {
  const { t } = useTexts();
  return (
    <Screen title={t('homeindex.bottom_bar.profile')} onBack={false}>
      <Card
        icon={images.vehicleIcon}
        title={t('my_profile.registered_vechile')}
        onPress={() => goTo('ConsumerVehicleInfo')}
      />
    </Screen>
  );
}
