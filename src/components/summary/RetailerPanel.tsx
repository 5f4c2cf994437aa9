/*
 * Draws a card with a retailer's name, phone number and address, leaving out the number and the
 * address lines that are missing. The panel starts no call itself: a press on the number hands it
 * back to the parent through onCall, and without that handler the number isn't displayed at all.
 */
import { StyleSheet, View } from 'react-native';

import { type RetailerContact } from '@/contract/filing';

import { Card } from '../Card';
import { Icon } from '../Icon';
import { images } from '../images';
import { Text } from '../Text';
import { colors, hp, minTouchSize, type, wp } from '../theme';
import { Touchable } from '../Touchable';

interface Props {
  retailer: RetailerContact;
  /** If set, the retailer's phone number is shown as a link that calls this. */
  onCall?: (number: string) => void;
}

/** The retailer that the owner takes the tyre to. */
export function RetailerPanel({ retailer, onCall }: Props) {
  // An empty displayName falls back to name, just as a missing one does.
  const { displayName, name, ralloMobile, address1, city } = retailer;
  return (
    <Card style={styles.card}>
      <View style={styles.line}>
        <Icon source={images.vectorSmartGrayIcon} size={16} />
        <Text style={styles.name}>{displayName || name}</Text>
      </View>
      {onCall && ralloMobile && (
        <Touchable
          role="link"
          label={ralloMobile}
          onPress={() => onCall(ralloMobile)}
          style={[styles.line, styles.call]}
        >
          <Icon source={images.retailerPhoneIcon} size={16} />
          <Text style={styles.number}>{ralloMobile}</Text>
        </Touchable>
      )}
      {address1 && <Text style={styles.address}>{address1}</Text>}
      {city && <Text style={styles.address}>{city}</Text>}
    </Card>
  );
}

/**
 * The address is indented by 26, the icon's size of 16 plus the row's gap of 10, to line up with
 * the name.
 */
const styles = StyleSheet.create({
  card: { gap: hp(4) },
  line: { alignItems: 'center', flexDirection: 'row', gap: wp(10) },
  name: { flex: 1, fontWeight: '600' },
  call: { alignSelf: 'flex-start', minHeight: minTouchSize },
  number: { color: colors.accent },
  address: { ...type.note, color: colors.faint, marginLeft: wp(26) },
});
