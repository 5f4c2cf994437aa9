/*
 * Renders a foldable list of a card's uses, or nothing at all when there are none. The fold starts
 * closed and keeps its own state, so the parent passes in just the query result and the count.
 * Rows are built inside Loaded, which is mounted only while the fold is open.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Card } from '@/components/Card';
import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { Loaded } from '@/components/Loaded';
import { Text } from '@/components/Text';
import { colors, hp, minTouchSize, type } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { type CardUse } from '@/contract/serviceCards';
import { useTexts } from '@/i18n/useTexts';
import { formatDate } from '@/services/dates';
import { type QueryResult } from '@/services/queries';

interface Props {
  log: QueryResult<CardUse[]>;
  /**
   * The card's own use count, which decides whether to show this section until the log has loaded.
   * That way the QR code below doesn't shift while it is being scanned.
   */
  used: number;
}

/** A collapsible list of who has redeemed the card, and when. */
export function UsageLog({ log, used }: Props) {
  const { t } = useTexts();
  const [open, setOpen] = useState(false);
  // The loaded log wins over the count. With used = 3 and no data yet, the heading shows at once;
  // with used = 0 it stays hidden until a log with rows arrives. A log that loads empty hides the
  // section even if used is 3.
  if ((log.data?.length ?? used) === 0) return null;
  return (
    <View style={styles.log}>
      <Touchable
        label="Usage Details"
        aria-expanded={open}
        onPress={() => setOpen(!open)}
        style={styles.fold}
      >
        <Text style={styles.heading}>Usage Details</Text>
        <Icon source={images.polygon} size={12} style={open && styles.upsideDown} />
      </Touchable>
      {open && (
        <Loaded query={log}>
          {(uses) =>
            uses.map(({ verifiedName = 'User 1', verifiedAt }, place) => (
              <Card key={place} style={styles.use}>
                <Text style={styles.fact}>{`Verified Name: ${verifiedName}`}</Text>
                <Text
                  style={styles.fact}
                >{`Verified At: ${formatDate(verifiedAt, 'day/mon/year') || t('common.default_unknown')}`}</Text>
              </Card>
            ))
          }
        </Loaded>
      )}
    </View>
  );
}

/**
 * The negative margin draws the neighbours closer by hp(8) on both sides, while the fold row keeps
 * its full touch height.
 */
const styles = StyleSheet.create({
  log: { gap: hp(8), marginVertical: -hp(8) },
  fold: { alignItems: 'center', flexDirection: 'row', minHeight: minTouchSize },
  heading: { color: colors.accent, flex: 1, fontWeight: '600' },
  upsideDown: { transform: [{ rotate: '180deg' }] },
  use: { gap: hp(2), paddingVertical: hp(10) },
  fact: { ...type.note, color: colors.soft },
});
