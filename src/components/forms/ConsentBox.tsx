import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

import { type TextKey } from '@/i18n';
import { type Translate, useTexts } from '@/i18n/useTexts';

import { Text } from '../Text';
import { colors, hp, minTouchSize, type, wp } from '../theme';
import { boxSize, FormCheckbox } from './FormCheckbox';
import { FormRow } from './FormRow';

export type PolicyPage = 'ConsumerTermsCondition' | 'ConsumerPrivacyPolicy' | 'ConsumerPiiPolicy';

/** Part of a consent's label: a literal string, or a text key that may link to a policy page. */
export type ConsentPart = string | { text: TextKey; opens?: PolicyPage };

interface Props {
  /** The field's name in the form's rules. */
  name?: string;
  parts: readonly ConsentPart[];
  value: boolean;
  onChange: (ticked: boolean) => void;
}

/**
 * A consent checkbox. Pressing a link opens its page without toggling the box. The text is outside
 * the checkbox element, because screen readers can't reach links inside one.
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

/** Tall lines make the links easy to hit. A press that misses a link would toggle the box. */
const lineHeight = hp(26);

const styles = StyleSheet.create({
  row: { alignItems: 'flex-start', flexDirection: 'row', minHeight: minTouchSize },
  text: {
    ...type.note,
    color: colors.soft,
    flex: 1,
    lineHeight,
    // Pulls the text into the checkbox's touch target, so that it starts next to the visible box.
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
