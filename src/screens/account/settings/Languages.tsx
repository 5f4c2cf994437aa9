/*
 * Fetches the languages on offer and shows them as a group of radio buttons, with the one in use
 * ticked. The tick follows the stored choice, or the current locale while no choice is known. A
 * press runs the change behind a blocking loading indicator, then either resets the navigation or
 * shows the error and leaves the list open.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { languages } from '@/api/account';
import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { Loaded } from '@/components/Loaded';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { colors } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { useBusy } from '@/components/useBusy';
import { type Language } from '@/contract/session';
import { useTexts } from '@/i18n/useTexts';
import { changeLanguage, chosenLanguage } from '@/services/language';
import { withLoading } from '@/services/loading';
import { resetTo } from '@/services/navigation';
import { showError } from '@/services/prompt';
import { useQuery } from '@/services/queries';

import { Menu, menu } from '../Menu';

/** Lists the available languages. Choosing one resets the navigation to the home screen. */
export default function Languages() {
  const { locale, t } = useTexts();
  const offered = useQuery(languages());
  // Stays undefined until the stored choice has been read, and afterwards too if nothing was
  // stored.
  const [chosen, setChosen] = useState<number>();
  // The void operator makes the effect return undefined. React would otherwise receive the promise
  // where it expects a cleanup function.
  useEffect(() => void chosenLanguage.read().then((language) => setChosen(language?.id)), []);

  const [, choose] = useBusy(async (language: Language) => {
    // Pressing the stored language does nothing. With no stored id known, even the language ticked
    // by locale goes through the change, which records it as a choice.
    if (language.id === chosen) return;
    // Both handlers belong to one then call, so showError receives a failed language change but
    // not an error thrown by resetTo.
    await withLoading(changeLanguage(language), { blocking: true }).then(
      () => resetTo('Navigation'),
      showError,
    );
  });

  return (
    <Screen title={t('setting.title')}>
      <Loaded query={offered}>
        {(list) => (
          <View role="radiogroup" aria-label={t('setting.language')}>
            <Menu>
              {list.map((language) => {
                // A language without a name is listed by its code, such as 'en'.
                const { id, code, name = code } = language;
                // Compares ids once a choice is known, so two entries sharing a code are not both
                // ticked. With chosen at 2, the entry with id 2 is ticked whatever the locale is.
                const inUse = chosen === undefined ? code === locale : id === chosen;
                return (
                  <Touchable
                    key={id}
                    role="radio"
                    label={name}
                    aria-checked={inUse}
                    onPress={() => choose(language)}
                    style={menu.row}
                  >
                    <Text style={menu.title}>{name}</Text>
                    {inUse && <Icon source={images.selectedIcon} size={18} tint={colors.accent} />}
                  </Touchable>
                );
              })}
            </Menu>
          </View>
        )}
      </Loaded>
    </Screen>
  );
}
