/*
 * Renders one checkbox for each consent it is given, under an optional title. It holds no state:
 * the ticks come from the parent, and each change goes back to it with the consent's id.
 */
import { StyleSheet, View } from 'react-native';

import { ConsentBox } from '@/components/forms/ConsentBox';
import { Text } from '@/components/Text';
import { colors, hp, type, wp } from '@/components/theme';
import { type Consents } from '@/contract/signin';
import { type TextKey } from '@/i18n';
import { useTexts } from '@/i18n/useTexts';

import { type Consent, type ConsentId } from './markets';

interface Props {
  title?: TextKey;
  consents: Consent[];
  /**
   * May lack an id that has not been touched yet. Such a box is shown as unticked.
   */
  ticks: Consents;
  /**
   * Gets the new state of the box, so the parent can store it without toggling.
   */
  onTick: (id: ConsentId, ticked: boolean) => void;
}

/** The consent checkboxes that the market requires at sign-in. */
export const ConsentBoxes = ({ title, consents, ticks, onTick }: Props) => {
  const { t } = useTexts();
  return (
    <View style={styles.panel}>
      {title && <Text style={styles.title}>{t(title)}</Text>}
      {consents.map(({ id, parts }) => (
        <ConsentBox
          key={id}
          name={id}
          parts={parts}
          value={ticks[id] ?? false}
          onChange={(ticked) => onTick(id, ticked)}
        />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  panel: {
    backgroundColor: colors.field,
    borderRadius: wp(12),
    paddingHorizontal: wp(14),
    paddingVertical: hp(4),
  },
  title: { ...type.note, paddingVertical: hp(8) },
});
