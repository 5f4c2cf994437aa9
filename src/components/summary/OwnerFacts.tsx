import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';

import { Icon } from '../Icon';
import { images } from '../images';
import { Text, useLargeText } from '../Text';
import { colors, hp, type, wp } from '../theme';

interface Props {
  plate?: string;
  /** Shown instead of the plate, for a case without a vehicle. */
  title?: string;
  name?: string;
  /** Already formatted for display. See `maskedMobile`. */
  mobile?: string;
  /** Shown to the right of the plate, for example the case's status. */
  aside?: ReactNode;
  /** Extra lines. */
  children?: ReactNode;
}

/** The plate, name and mobile number of a case's owner. Missing values are left out. */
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
