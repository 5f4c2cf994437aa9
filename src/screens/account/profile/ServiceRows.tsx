/*
 * Builds a menu from the market's settings and the user's role. The feedback row is always there,
 * while the help desk and warranty rows each have a condition of their own. Feedback and warranty
 * open screens of the app; the help desk address is handed to the system.
 */
import { images } from '@/components/images';
import { useTexts } from '@/i18n/useTexts';
import { openInSystem } from '@/services/externalLinks';
import { config, market } from '@/services/markets';
import { goTo } from '@/services/navigation';
import { useLogin } from '@/services/session';

import { Menu, MenuRow } from '../Menu';

/** Menu rows for feedback, the market's help desk and a store's normal-warranty cases. */
export function ServiceRows() {
  const { t } = useTexts();
  // Without a login this is false, so the rows follow the store's side.
  const customer = useLogin()?.role === 'CUSTOMER';
  const { hasHelpDesks, normalWarranty } = market();
  const { websiteFeedbackUrl, kakaoFeedbackUrl } = config();
  // Can be false or an empty string as well as an address. The ternary below turns both into null,
  // because React Native can't render a bare string outside a Text.
  const helpDesk = hasHelpDesks && (customer ? websiteFeedbackUrl : kakaoFeedbackUrl);
  return (
    <Menu>
      <MenuRow
        icon={images.feedbackIcon}
        title={t('feedback')}
        onPress={() => goTo('ConsumerFeedback')}
      />
      {helpDesk ? (
        <MenuRow
          icon={images.feedbackIcon}
          title={t(customer ? 'website_feedback' : 'kakao_feedback')}
          onPress={() => openInSystem(helpDesk)}
        />
      ) : null}
      {normalWarranty && !customer && (
        <MenuRow
          icon={images.nwIcon}
          title={t('normal_warranty.header_title')}
          onPress={() => goTo('NWRegisterTyres')}
        />
      )}
    </Menu>
  );
}
