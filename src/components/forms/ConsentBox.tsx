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
export type ConsentPart = string | { text: TextKey; opens?: PolicyPage };

interface Props {
  /** What the form's rules call it. */
  name?: string;
  parts: readonly ConsentPart[];
  value: boolean;
  onChange: (ticked: boolean) => void;
}

/**
 * Something that the user agrees to. The pages behind its links open without changing the box. The
 * words stand beside the box, not in it: a screen reader finds no links within a checkbox.
 */
export const ConsentBox = ({ name, parts, value, onChange }: Props) => {
  const { t } = useTexts();
  return (
    <FormRow hideErrorText name={name}>
      <View style={styles.row}>
        <FormCheckbox
          value={value}
          onChange={onChange}
          label={null}
          aria-label={parts.map((part) => textOf(part, t)).join('')}
        />
        <Text onPress={() => onChange(!value)} style={styles.text}>
          {parts.map((part, index) =>
            typeof part !== 'string' && part.opens ? (
              <PageLink key={index} page={part.opens} text={textOf(part, t)} />
            ) : (
              textOf(part, t)
            ),
          )}
        </Text>
      </View>
    </FormRow>
  );
};

const textOf = (part: ConsentPart, t: Translate) =>
  typeof part === 'string' ? part : t(part.text);

function PageLink({ page, text }: { page: PolicyPage; text: string }) {
  const navigation = useNavigation();
  return (
    <Text role="link" onPress={() => navigation.navigate(page)} style={styles.link}>
      {text}
    </Text>
  );
}

/** A press that just misses a link would tick the box: the lines are wide, and so are the links. */
const lineHeight = hp(26);

const styles = StyleSheet.create({
  row: { alignItems: 'flex-start', flexDirection: 'row', minHeight: minTouchSize },
  text: {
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
