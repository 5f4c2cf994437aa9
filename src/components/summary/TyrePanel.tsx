/*
 * Shows a recorded tyre on a card: text rows at the top and a table of its size parts below. The
 * market code decides whether the DOT code and the wheel position appear by default, and factsOf
 * turns the record into the facts that the rows and the table read. With large text, the size
 * parts change from columns side by side to one line each.
 */
import { StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';
import { country, type Market, market } from '@/services/markets';
import { factsOf, sizeParts, type TyreRecord } from '@/services/tyreFacts';

import { Card } from '../Card';
import { Icon } from '../Icon';
import { images } from '../images';
import { labelled } from '../joinText';
import { Text, useLargeText } from '../Text';
import { colors, hp, type, wp } from '../theme';
import { wheelName } from '../tyres/wheels';

interface Props {
  tyre: TyreRecord & { wheelPostion?: number | string | null };
  code?: Market;
  /** When to show the DOT code. The default depends on the market. */
  dot?: 'always' | 'ifKnown' | 'never';
  /** Shows a tick: the service has verified the DOT code. */
  dotChecked?: boolean;
  invoiceNumber?: string;
}

/** A case's tyre: its DOT code, wheel position, pattern and size. */
export function TyrePanel({ tyre, code = country(), dot, dotChecked, invoiceNumber }: Props) {
  const { t, tList } = useTexts();
  const { showsDot, showsWheelPosition } = market(code);
  const facts = factsOf(tyre);
  const large = useLargeText();
  // An explicit dot prop wins over the market's setting. By default, the DOT line appears in a
  // market that shows DOT codes, and then just for a tyre that has one.
  const when = dot ?? (showsDot ? 'ifKnown' : 'never');
  // With 'always', a tyre without a code gets a dash after the label. With 'ifKnown' it gives an
  // empty list, which joins to an empty string and so becomes undefined in the row below. The
  // filter also drops the wheel position where the market doesn't show it.
  const dotLine =
    when === 'always' || (when === 'ifKnown' && facts.dot)
      ? [t('my_registartions.dot'), facts.dot || '—', showsWheelPosition && wheelName(tList, tyre)]
      : [];

  return (
    <Card
      rows={[
        { text: dotLine.filter(Boolean).join(' ') || undefined, mark: dotChecked && <Checked /> },
        { text: labelled(t('register_tyre.step_four.invoice_number'), invoiceNumber) },
        { text: labelled(t('confirm_your_info.pattern'), facts.pattern) },
      ]}
    >
      <View style={[styles.table, !large && styles.across]}>
        {sizeParts.map((part) => (
          <View key={part} accessible style={large ? styles.line : styles.column}>
            <Text style={[styles.heading, large && styles.lineHeading]}>
              {t(`confirm_your_info.table.${part}`)}
            </Text>
            <Text style={styles.value}>{facts[part] || '—'}</Text>
          </View>
        ))}
      </View>
    </Card>
  );
}

function Checked() {
  const { t } = useTexts();
  return (
    <View accessible role="img" aria-label={t('dot_verification.edit_success')}>
      <Icon source={images.duihaoYellowIcon} size={18} />
    </View>
  );
}

const styles = StyleSheet.create({
  table: {
    borderTopColor: colors.line,
    borderTopWidth: 1,
    gap: wp(8),
    paddingTop: hp(10),
  },
  across: { flexDirection: 'row' },
  line: { alignItems: 'center', flexDirection: 'row', gap: wp(12) },
  lineHeading: { flex: 1, textAlign: 'left' },
  column: { alignItems: 'center', flex: 1, gap: hp(2), justifyContent: 'space-between' },
  heading: { ...type.small, color: colors.faint, textAlign: 'center' },
  value: { ...type.lead, fontWeight: '600' },
});
