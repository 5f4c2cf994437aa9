import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { couponDetails, coupons, reenter, useAddressSent } from '@/api/rewards';
import { Button } from '@/components/Button';
import { spin, useTurn } from '@/components/campaign/draw';
import { landingTimeMs, LuckyWheel } from '@/components/campaign/LuckyWheel';
import { DynamicForm } from '@/components/forms/DynamicForm';
import { images } from '@/components/images';
import { Text } from '@/components/Text';
import { colors, hp, type } from '@/components/theme';
import { CouponStatus, type HeldCoupon, type WheelTexts } from '@/contract/rewards';
import { proofOnly } from '@/flow/lookUp';
import { useTexts } from '@/i18n/useTexts';
import { showPrompt } from '@/services/prompt';
import { refresh } from '@/services/queries';

import { CampaignForm } from '../CampaignForm';
import { useCouponSubmit } from '../useCouponSubmit';
import { Entry, EntryBox, Shipment } from './Entry';
import { type Offer } from './offers';

interface Props {
  coupon: HeldCoupon;
  offer: Offer;
  /** Rendered at the bottom of the box. */
  children?: ReactNode;
}

/** The content and actions of a coupon, used in the list and on the details screen. */
export function OpenCoupon({ coupon, offer, children }: Props) {
  const { entry, wheel, form } = offer;
  if (wheel) {
    return (
      <View style={styles.wheel}>
        <Wheel couponId={coupon.id} texts={wheel.texts} />
        <Shipment entry={entry} />
      </View>
    );
  }
  if (!entry && !form) return null;
  return (
    <EntryBox>
      <Entry entry={entry} />
      {offer.reenter && <Reenter coupon={coupon} done={offer.reenter === 'done'} />}
      <Shipment entry={entry} />
      {form && <Form key={form.asks} couponId={coupon.id} {...form} />}
      {children}
    </EntryBox>
  );
}

/** The minimum time for which a coupon's prompts are shown, in milliseconds. */
const delay = 2500;

/** The lucky wheel. The coupon reloads when the wheel stops, and then shows the result. */
function Wheel({ couponId, texts }: { couponId: number; texts?: WheelTexts }) {
  const { t } = useTexts();
  const turn = useTurn(couponId);
  const start = () =>
    void spin(couponId, { rejectionDelayMs: landingTimeMs })?.catch(() =>
      showPrompt({ message: t('coupon.lucky_wheel.error'), delay }),
    );
  return <LuckyWheel texts={texts} turn={turn} onSpin={start} />;
}

function Reenter({ coupon, done }: { coupon: HeldCoupon; done: boolean }) {
  const { t } = useTexts();
  const submitOnce = useCouponSubmit(`re-entry ${coupon.id}`);
  const send = () =>
    submitOnce({
      send: () => reenter(coupon),
      // It misses a success whose status is updated late.
      lookUp: proofOnly({ find: () => findReentered(coupon) }),
      // The button stays busy until the coupon shows its new status.
      onDone: () => refresh(coupons, couponDetails),
    });
  return <Button title={t('coupon.reenter.text')} disabled={done} onPress={send} />;
}

const findReentered = async ({ id }: HeldCoupon) =>
  (await coupons().load()).find((held) => held.id === id && held.status === CouponStatus.REENTER);

function Form({
  couponId,
  asks,
  config,
  headed,
}: NonNullable<Offer['form']> & { couponId: number }) {
  const { t } = useTexts();
  const addressSent = useAddressSent(couponId);
  // Only as it was on opening: a late answer must first be shown over the form.
  const [answered, setAnswered] = useState(asks === 'address' && addressSent);
  const { title, subTitle, description, ...questions } = config;
  const thanks = t('coupon_detail.submit_address');

  if (answered && asks === 'address') return <Text style={styles.sent}>{thanks}</Text>;
  if (answered) {
    const headings = { title, subTitle, description, styles: config.styles };
    return <DynamicForm config={headings} values={{}} onChange={() => undefined} />;
  }
  if (!headed && !config.fields) return null;
  return (
    <CampaignForm
      asks={asks}
      couponId={couponId}
      config={headed ? config : questions}
      onSent={() => {
        setAnswered(true);
        if (asks === 'address')
          showPrompt({ message: thanks, icon: images.invitation.successfulIcon, delay });
      }}
    />
  );
}

const styles = StyleSheet.create({
  wheel: { gap: hp(14), paddingVertical: hp(8) },
  sent: { ...type.note, color: colors.accent, textAlign: 'center' },
});
