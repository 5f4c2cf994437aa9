/*
 * Renders a two-row menu: one row opens the FAQ and the other the feedback page. It takes no props
 * and requests no data itself, so both rows are there from the first render.
 */
import { images } from '@/components/images';
import { Screen } from '@/components/Screen';
import { useTexts } from '@/i18n/useTexts';
import { goTo } from '@/services/navigation';

import { Menu, MenuRow } from '../Menu';

/** No screen navigates here, but links and notifications can. */
export default function Help() {
  const { t } = useTexts();
  return (
    <Screen title={t('help_and_feedback')}>
      <Menu>
        <MenuRow icon={images.faqIcon} title={t('FAQ')} onPress={() => goTo('ConsumerFAQ')} />
        <MenuRow
          icon={images.feedbackIcon}
          title={t('feedback')}
          onPress={() => goTo('ConsumerFeedback')}
        />
      </Menu>
    </Screen>
  );
}
