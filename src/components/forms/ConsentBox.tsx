import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';

import { t, type TextKey } from '@/i18n';

import { Text } from '../Text';
import { colors, type } from '../theme';
import { FormCheckbox } from './FormCheckbox';

export type PolicyPage = 'ConsumerTermsCondition' | 'ConsumerPrivacyPolicy' | 'ConsumerPiiPolicy';

/** A piece of a consent's words: as it stands, or a text, which may open the page it is about. */
export type ConsentPiece = string | { text: TextKey; opens?: PolicyPage };

interface Props {
  words: readonly ConsentPiece[];
  value: boolean;
  onChange: (ticked: boolean) => void;
}

/** Something that the user agrees to. The pages behind its links open without changing the box. */
export const ConsentBox = ({ words, value, onChange }: Props) => (
  <FormCheckbox
    value={value}
    onChange={onChange}
    label={<Words pieces={words} />}
    aria-label={words.map(wording).join('')}
  />
);

const wording = (piece: ConsentPiece) => (typeof piece === 'string' ? piece : t(piece.text));

function Words({ pieces }: { pieces: readonly ConsentPiece[] }) {
  const navigation = useNavigation();
  return (
    <Text style={styles.words}>
      {pieces.map((piece, index) => {
        const page = typeof piece === 'string' ? undefined : piece.opens;
        if (!page) return wording(piece);
        return (
          <Text
            key={index}
            role="link"
            style={styles.link}
            onPress={(event) => {
              event.stopPropagation();
              navigation.navigate(page);
            }}
          >
            {wording(piece)}
          </Text>
        );
      })}
    </Text>
  );
}

const styles = StyleSheet.create({
  words: { ...type.note, color: colors.soft, flex: 1 },
  link: { ...type.note, color: colors.accent, textDecorationLine: 'underline' },
});
