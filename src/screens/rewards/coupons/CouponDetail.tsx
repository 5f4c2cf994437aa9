/*
 * Shows a message's title and date at once, and below them the coupon it refers to when that has
 * loaded. The route brings the message, whose `referenceId` selects the coupon details to fetch.
 * The `codesOnly` flag then decides between a plain entry with its code and `OpenCoupon` with its
 * forms and wheel.
 */
import { StyleSheet, View } from 'react-native';

import { couponDetails } from '@/api/rewards';
import { Loaded } from '@/components/Loaded';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { colors, hp, type } from '@/components/theme';
import { shownCode } from '@/contract/rewards';
import { useTexts } from '@/i18n/useTexts';
import { formatMoment } from '@/services/dates';
import { useQuery } from '@/services/queries';
import { type RouteProps } from '@/services/routes';

import { Entry, EntryBox } from './Entry';
import { entryOf, offerInMessage } from './offers';
import { OpenCoupon } from './OpenCoupon';

interface Props extends RouteProps<'CouponDetail'> {
  /** Shows the coupon read-only, with its code and without forms or the lucky wheel. */
  codesOnly?: boolean;
}

/** Shows the coupon that a message refers to. */
export default function CouponDetail({ route, codesOnly }: Props) {
  const { t } = useTexts();
  // In the read-only variant a date that is already text is shown as it came. Other values, and
  // dates in the normal variant, go through `formatMoment`.
  const { title, createDate, messageType, referenceId } = route.params.mailDetail;
  // The heading doesn't wait for this query, so the message stays readable if the coupon fails to
  // load.
  const query = useQuery(couponDetails(referenceId));
  return (
    <Screen title={t('coupon_detail.title')}>
      <View style={styles.message}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        <Text style={styles.date}>
          {codesOnly && typeof createDate === 'string' ? createDate : formatMoment(createDate)}
        </Text>
      </View>
      <Loaded query={query} showRefetchError>
        {(details) => {
          // Both branches pass `messageType`, because the content depends on the message as well
          // as on the coupon. `offerInMessage` takes the whole answer, while the read-only entry
          // needs just the coupon.
          const { coupon } = details.records;
          return codesOnly ? (
            <EntryBox>
              <Entry entry={entryOf(coupon, messageType)} code={shownCode(coupon)} />
            </EntryBox>
          ) : (
            <OpenCoupon coupon={coupon} offer={offerInMessage(details, messageType)} />
          );
        }}
      </Loaded>
    </Screen>
  );
}

const styles = StyleSheet.create({
  message: { gap: hp(4) },
  title: { ...type.lead, fontWeight: '600' },
  date: { ...type.small, color: colors.faint },
});
