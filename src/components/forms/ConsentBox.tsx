import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

import { type TextKey } from '@/i18n';
import { type Translate, useTexts } from '@/i18n/useTexts';

import { Text } from '../Text';
import { colors, hp, minTouchSize, type, wp } from '../theme';
import { boxSize, FormCheckbox } from './FormCheckbox';
import { FormRow } from './FormRow';

export type PolicyPage = 'ConsumerTermsCondition' | 'ConsumerPrivacyPolicy' | 'ConsumerPiiPolicy';

/** A piece of a consent's words: as it stands, or a text, which may open the page it is about. */
export type ConsentPiece = string | { text: TextKey; opens?: PolicyPage };

interface Props {
  /** What the form's rules call it. */
  name?: string;
  words: readonly ConsentPiece[];
  value: boolean;
  onChange: (ticked: boolean) => void;
}

/**
 * Something that the user agrees to. The pages behind its links open without changing the box. The
 * words stand beside the box, not in it: a screen reader finds no links within a checkbox.
 */
export const ConsentBox = ({ name, words, value, onChange }: Props) => {
  const { t } = useTexts();
  return (
    <FormRow wordless name={name}>
      <View style={styles.row}>
        <FormCheckbox
          value={value}
          onChange={onChange}
          label={null}
          aria-label={words.map((piece) => wording(piece, t)).join('')}
        />
        <Text onPress={() => onChange(!value)} style={styles.words}>
          {words.map((piece, index) =>
            typeof piece !== 'string' && piece.opens ? (
              <PageLink key={index} page={piece.opens} words={wording(piece, t)} />
            ) : (
              wording(piece, t)
            ),
          )}
        </Text>
      </View>
    </FormRow>
  );
};

const wording = (piece: ConsentPiece, t: Translate) =>
  typeof piece === 'string' ? piece : t(piece.text);

function PageLink({ page, words }: { page: PolicyPage; words: string }) {
  const navigation = useNavigation();
  return (
    <Text role="link" onPress={() => navigation.navigate(page)} style={styles.link}>
      {words}
    </Text>
  );
}

/** A press that just misses a link would tick the box: the lines are wide, and so are the links. */
const lineHeight = hp(26);

const styles = StyleSheet.create({
  row: { alignItems: 'flex-start', flexDirection: 'row', minHeight: minTouchSize },
  words: {
    ...type.note,
    color: colors.soft,
    flex: 1,
    lineHeight,
    // The box is pressed on the room of a thumb; the words, which do the same, begin beside it.
    marginLeft: boxSize - minTouchSize,
    paddingLeft: wp(10),
    paddingVertical: (minTouchSize - lineHeight) / 2,
  },
  link: {
    ...type.note,
    color: colors.accent,
    lineHeight,
    paddingVertical: 9,
    position: 'relative',
    textDecorationLine: 'underline',
  },
});
