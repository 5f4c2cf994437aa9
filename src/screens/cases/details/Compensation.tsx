/*
 * Shows a heading with a button, and on request a dialog with a table of amounts per rim size. The
 * tyre's brand decides which amount columns appear, and the heading row and the data rows are both
 * built from that same list, so their columns stay aligned. `RetailerCaseDetails` renders it above
 * the photos for one market and spreads the route's parameters into it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { currentSettings } from '@/api/settings';
import { Button } from '@/components/Button';
import { Dialog } from '@/components/Dialog';
import { Loaded } from '@/components/Loaded';
import { Text } from '@/components/Text';
import { colors, hp, minTouchSize, type, wp } from '@/components/theme';
import { useTexts } from '@/i18n/useTexts';
import { useQuery } from '@/services/queries';

/** One table column per brand. If the tyre's brand is listed here, only its column is shown. */
const brands = [
  { name: 'MARVEK', amount: 'compensate', title: 'case_details.compensate_title' },
  { name: 'OSTREL', amount: 'ostrelCompensate', title: 'case_details.ostrel_compensate_title' },
] as const;

/** A button that opens the table of compensation amounts by rim size. */
export function Compensation({ brandName }: { brandName?: string }) {
  const { t } = useTexts();
  const [open, setOpen] = useState(false);
  // The query belongs to this component and not to the dialog, so it is set up as soon as the
  // button is rendered, and closing the dialog does not discard it.
  const table = useQuery(currentSettings('compensate_setting'));
  // The comparison is exact, including upper and lower case. A missing or unlisted brand finds
  // nothing.
  const own = brands.find(({ name }) => name === brandName);
  // With a match the table has two columns, rim size and that brand's amount; without one it has
  // three, rim size and both brands.
  const shown = own ? [own] : brands;
  const title = t('case_details.insurance_standard');
  // Appended directly to each amount, so any space between them has to be part of the translated
  // text.
  const currency = t('case_details.taiwen_currency');
  return (
    <View style={styles.offer}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <Button
        kind="quiet"
        title={t('case_details.view')}
        onPress={() => setOpen(true)}
        style={styles.button}
      />
      {open && (
        <Dialog title={title} onClose={() => setOpen(false)}>
          <View role="table" aria-label={title}>
            <Row
              heading
              cells={[t('case_details.rim_size_title'), ...shown.map((brand) => t(brand.title))]}
            />
            <Loaded query={table}>
              {(rows) =>
                rows.map((row, place) => (
                  <Row
                    key={place}
                    cells={[row.rimSize, ...shown.map(({ amount }) => row[amount] + currency)]}
                  />
                ))
              }
            </Loaded>
          </View>
        </Dialog>
      )}
    </View>
  );
}

/**
 * Serves both the heading and the data rows. The first cell is the rim size: its style comes later
 * in the array, so its flex of 3 replaces the 5 of the other cells. Two brand columns thus share
 * the width 3:5:5, a single one 3:5.
 */
const Row = ({ cells, heading }: { cells: string[]; heading?: boolean }) => (
  <View role="row" style={styles.row}>
    {cells.map((cell, place) => (
      <Text
        key={place}
        role={heading ? 'columnheader' : 'cell'}
        style={[styles.cell, place === 0 && styles.rim, heading && styles.heading]}
      >
        {cell}
      </Text>
    ))}
  </View>
);

const styles = StyleSheet.create({
  offer: { alignItems: 'center', flexDirection: 'row', gap: wp(12) },
  title: { color: colors.accent, flex: 1, fontWeight: '600' },
  button: { minHeight: minTouchSize },
  row: {
    alignItems: 'center',
    borderBottomColor: colors.line,
    borderBottomWidth: 1,
    flexDirection: 'row',
    gap: wp(8),
    paddingVertical: hp(10),
  },
  cell: { ...type.note, flex: 5, textAlign: 'center' },
  rim: { flex: 3 },
  heading: { ...type.small, color: colors.faint },
});
