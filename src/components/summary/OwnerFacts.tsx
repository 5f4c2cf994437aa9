import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';

import { Icon } from '../Icon';
import { images } from '../images';
import { Text, useLargeText } from '../Text';
import { colors, hp, type, wp } from '../theme';

interface Props {
  plate?: string;
  /** In the place of the plate, for a case that has no vehicle. */
  title?: string;
  name?: string;
  /** As it is to be shown: see `maskedMobile`. */
  mobile?: string;
  /** At the right end of the plate's line, such as a case's status. */
  aside?: ReactNode;
  /** Further lines. */
  children?: ReactNode;
}

/** Whose case it is. What isn't known has no line. */
export function OwnerFacts({ plate, title, name, mobile, aside, children }: Props) {
  const { t } = useTexts();
  const large = useLargeText();
  return (
    <View style={styles.facts}>
      {Boolean(plate || title || aside) && (
        <View style={styles.head}>
          {Boolean(plate) && <Icon source={images.plateNumberIcon} size={24} />}
          <Text style={styles.plate}>{plate || title}</Text>
          {!large && <View style={styles.aside}>{aside}</View>}
        </View>
      )}
      {large && aside}
      {Boolean(name) && <Text>{name}</Text>}
      {Boolean(mobile) && (
        <Text style={styles.mobile}>{`${t('confirm_your_info.mobile')}: ${mobile}`}</Text>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  facts: { gap: hp(6) },
  head: { alignItems: 'center', flexDirection: 'row', gap: wp(10), marginBottom: hp(2) },
  plate: { ...type.title, flex: 1, fontWeight: '600' },
  aside: { alignItems: 'flex-end', maxWidth: '45%' },
  mobile: { ...type.note, color: colors.faint },
});
