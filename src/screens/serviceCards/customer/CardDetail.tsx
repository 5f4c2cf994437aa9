/*
 * Shows one card in two steps. The list row passed as route params gives the title, place and
 * validity at once; the bar, usage log, code and terms follow when the card itself has loaded. The
 * log is a request of its own, and `UsageLog` receives the whole query, so a slow log holds back
 * nothing else. Pulling to refresh and returning to the app reload both requests.
 */
import { StyleSheet, View } from 'react-native';

import { cardUses, ownCard } from '@/api/serviceCards';
import { Card, CardRows } from '@/components/Card';
import { images } from '@/components/images';
import { Loaded } from '@/components/Loaded';
import { NoNetwork } from '@/components/NoNetwork';
import { QrCode } from '@/components/QrCode';
import { Screen } from '@/components/Screen';
import { Section } from '@/components/summary/Section';
import { Text } from '@/components/Text';
import { colors, hp, type } from '@/components/theme';
import { useOnReturn } from '@/components/useOnReturn';
import { type OwnCard, ServiceCardStatus } from '@/contract/serviceCards';
import { useTexts } from '@/i18n/useTexts';
import { useQuery } from '@/services/queries';
import { type RouteProps } from '@/services/routes';

import { CardTitle } from '../CardTitle';
import { invalidRed, validity } from '../format';
import { Terms } from '../Terms';
import { PlaceDetails } from './Place';
import { Sign } from './Sign';
import { UsageBar } from './UsageBar';
import { UsageLog } from './UsageLog';

/**
 * The service card that a customer shows at the store. The QR code appears as soon as the card has
 * loaded, without waiting for the other requests.
 */
export default function CardDetail({
  route: { params: row },
}: RouteProps<'ConsumerServiceCardDetail'>) {
  const { t } = useTexts();
  const query = useQuery(ownCard(row.id));
  const log = useQuery(cardUses(row.id));
  // Both are reloaded together because a use changes the card's count as well as its log. The
  // promise settles only after both have finished, or as soon as one rejects.
  const reload = () => Promise.all([query.reload(), log.reload()]);
  // The card may be used at any moment, so a glance at another app is enough.
  useOnReturn(reload, 0);
  // The loaded card replaces the row as soon as it is there, so a changed name or validity shows
  // up. `PlaceDetails` keeps using the row.
  const known = query.data ?? row;
  return (
    <Screen title={<CardTitle name={known.titleSnapshot} word="Record" />} onRefresh={reload}>
      <Card style={styles.facts}>
        <PlaceDetails card={row} />
        <CardRows rows={[{ icon: images.clockInCard, text: validity(t, known) }]} />
      </Card>
      <Loaded query={query}>
        {(card) => (
          <>
            <NoNetwork />
            <Section title="Card Details">
              <UsageBar used={card.used} times={card.times} />
            </Section>
            <UsageLog log={log} used={card.used} />
            <Code {...card} />
            <Terms text={card.serviceCardTemplateSnapshot?.termsConditions} />
          </>
        )}
      </Loaded>
    </Screen>
  );
}

/**
 * The status is checked first, so an invalid card shows no code even if it still carries one. A
 * card without a code counts as invalid here too. This runs only inside `Loaded`, so a failed
 * request doesn't present a good card as expired. The code is also spelt out as selectable text
 * below the QR image.
 */
const Code = ({ status, qrCode }: OwnCard) =>
  status === ServiceCardStatus.invalid || !qrCode ? (
    <View style={[styles.code, styles.ruled]}>
      <Sign name="warning" size={44} color={invalidRed} />
      <Text style={styles.invalid}>Invalid</Text>
      <Text style={styles.reason}>This card is expired or suspended.</Text>
    </View>
  ) : (
    <View style={styles.code}>
      <QrCode value={qrCode} size={210} />
      <Text selectable style={styles.spelt}>
        {qrCode}
      </Text>
    </View>
  );

/**
 * `ruled` must come after `code` in the style array: its vertical padding of 32 replaces the 8 of
 * `code`.
 */
const styles = StyleSheet.create({
  facts: { gap: hp(6) },
  code: { alignItems: 'center', gap: hp(10), paddingVertical: hp(8) },
  ruled: {
    borderBottomWidth: 1,
    borderColor: colors.line,
    borderTopWidth: 1,
    paddingVertical: hp(32),
  },
  invalid: { ...type.display, color: invalidRed, fontWeight: '600' },
  reason: { ...type.note, color: colors.faint, textAlign: 'center' },
  spelt: { ...type.title, fontWeight: '600', maxWidth: '100%', textAlign: 'center' },
});
