/*
 * Fetches the questions and lists them as folds, each with a touchable heading and an answer that
 * is mounted only while open. The folds don't hold their own state: one hook at screen level knows
 * which id is open, and every row asks it for its state and press handler. Opening and closing
 * therefore goes through that hook and renders the list again.
 */
import { StyleSheet } from 'react-native';

import { frequentQuestions } from '@/api/account';
import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { Fold } from '@/components/lists/Fold';
import { Loaded } from '@/components/Loaded';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { colors, hp, type } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { useOneOpen } from '@/components/useOneOpen';
import { useTexts } from '@/i18n/useTexts';
import { useQuery } from '@/services/queries';

import { Menu, menu } from '../Menu';

/** The FAQ. One answer is expanded at a time. */
export default function Questions() {
  const { t } = useTexts();
  // Called here and not inside the function given to Loaded, because hooks have to run on every
  // render of the component.
  const folds = useOneOpen();
  return (
    <Screen title={t('FAQ')}>
      <Loaded query={useQuery(frequentQuestions())}>
        {(all) => (
          <Menu>
            {all.map(({ id, question, answer }, place) => {
              // The open state goes by id, while the number shown comes from the position: the
              // entry at place 0 is headed "1." and its question follows without a space.
              const { open, onPress } = folds.of(id);
              return (
                <Fold key={id} open={open}>
                  <Touchable
                    label={`${place + 1}.${question}`}
                    aria-expanded={open}
                    onPress={onPress}
                    style={menu.row}
                  >
                    <Text style={[menu.title, styles.question]}>{`${place + 1}.${question}`}</Text>
                    <Icon source={open ? images.foldIcon : images.unfoldIcon} size={14} />
                  </Touchable>
                  {open && <Text style={styles.answer}>{answer}</Text>}
                </Fold>
              );
            })}
          </Menu>
        )}
      </Loaded>
    </Screen>
  );
}

const styles = StyleSheet.create({
  question: { color: colors.accent, paddingVertical: hp(6) },
  answer: { ...type.note, color: colors.soft, paddingBottom: hp(16) },
});
