/*
 * Lists the links to the language and account cancellation screens above the footer. The market's
 * configuration decides whether the language menu appears.
 */
import { images } from '@/components/images';
import { Screen } from '@/components/Screen';
import { useTexts } from '@/i18n/useTexts';
import { config } from '@/services/markets';
import { goTo } from '@/services/navigation';

import { Menu, MenuRow } from '../Menu';
import { Footer } from './Footer';

/**
 * The showSettings flag covers only the language menu. Account cancellation has a menu of its own
 * outside that condition, so it stays reachable in markets that hide the other.
 */
export default function Settings() {
  const { t } = useTexts();
  return (
    <Screen title={t('my_profile.settings')}>
      {config().showSettings && (
        <Menu>
          <MenuRow
            icon={images.languageIcon}
            title={t('setting.language')}
            onPress={() => goTo('LanguageSetting')}
          />
        </Menu>
      )}
      <Menu>
        <MenuRow
          icon={images.cancellationIcon}
          title={t('setting.account_cancellation')}
          onPress={() => goTo('AccountCancellation')}
        />
      </Menu>
      <Footer />
    </Screen>
  );
}
