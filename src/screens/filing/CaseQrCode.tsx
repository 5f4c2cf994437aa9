/*
 * Shows an owner the QR code of each case just filed, as a single card or as a carousel. Both
 * screens take the cases from the route params, look up the owner's avatar and draw the same card
 * and footer. The carousel also redirects each way of going back to the registration list.
 */
import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';

import { confirmedCustomer } from '@/api/account';
import { useBackAction } from '@/components/backActions';
import { Carousel } from '@/components/Carousel';
import { images } from '@/components/images';
import { Screen } from '@/components/Screen';
import { CaseCode } from '@/components/summary/CaseCode';
import { colors, hp, wp } from '@/components/theme';
import { type FiledCase } from '@/contract/filing';
import { openCustomerRegistrations } from '@/flow/openRegistration';
import { useTexts } from '@/i18n/useTexts';
import { convertUTCToLocal, formatDay } from '@/services/dates';
import { useQuery } from '@/services/queries';
import { type RouteProps } from '@/services/routes';

import { DoneButtons } from '@/flow/DoneButtons';

/** Shown after an owner has filed a case: the QR code to present at the store. */
export function CaseQrCode({ route }: RouteProps<'ConsumerGetAQRCode'>) {
  const filed = route.params.file_a_case_success_data;
  const avatar = useAvatar(filed);
  return (
    <Screen footer={<Footer />}>
      <CodeCard filed={filed} validUntil={formatDay(filed.expiresAt)} avatar={avatar} />
    </Screen>
  );
}

/**
 * Like `CaseQrCode`, but a carousel for several cases. Going back opens the registration list
 * instead of the confirm screen.
 */
export function CaseQrCodes({ route }: RouteProps<'ConsumerBatchFileCaseResult'>) {
  const cases = route.params.file_a_case_success_data;
  // One avatar serves all slides, taken from the customer of the first case. `at(0)` gives
  // undefined for an empty list, which `useAvatar` accepts.
  const avatar = useAvatar(cases.at(0));
  // A starting width for the first render, replaced once the layout has been measured.
  const [width, setWidth] = useState(wp(335));
  const navigation = useNavigation();
  // A swipe back would skip `openCustomerRegistrations` and return to the previous screen, so the
  // gesture is turned off.
  useEffect(() => navigation.setOptions({ gestureEnabled: false }), [navigation]);
  // Set only while this screen has the focus. Otherwise the action would stay in force when
  // another screen lies on top of this one.
  useBackAction(useIsFocused() ? openCustomerRegistrations : undefined);
  const card = (filed: FiledCase) => (
    <CodeCard filed={filed} validUntil={convertUTCToLocal(filed.expiresAt)} avatar={avatar} />
  );
  // A measured width of 0 is ignored and the previous width kept, so the slides don't collapse.
  // The header's back button uses the same target as the back action above.
  return (
    <Screen onBack={openCustomerRegistrations} footer={<Footer />}>
      <View onLayout={({ nativeEvent: { layout } }) => setWidth(layout.width || width)}>
        <Carousel manual width={width} slides={cases.map((filed) => () => card(filed))} />
      </View>
    </Screen>
  );
}

/**
 * Without a customer id the query gets `false` and nothing is requested. The avatar is then
 * undefined, as it is during loading, and the card shows the default picture.
 */
const useAvatar = (filed?: FiledCase) =>
  useQuery(filed?.customerId !== undefined && confirmedCustomer(filed.customerId)).data?.avatar;

function Footer() {
  const { t } = useTexts();
  return (
    <DoneButtons
      home={t('case_submit_successfully.go_home')}
      nextTitle={t('get_a_qrcode.file_another_one')}
      onNext={openCustomerRegistrations}
    />
  );
}

interface CardProps {
  filed: FiledCase;
  validUntil: string;
  avatar?: string;
}

/**
 * The frame is pulled up by half its height, so the avatar straddles the card's top edge. The
 * image has an empty `alt` because it is decoration.
 */
const CodeCard = ({ filed, validUntil, avatar }: CardProps) => (
  <View style={styles.card}>
    <View style={styles.frame}>
      <Image
        source={avatar ? { uri: avatar } : images.defaultAvatarIcon}
        alt=""
        style={styles.avatar}
      />
    </View>
    <CaseCode caseNumber={filed.caseNumber} validUntil={validUntil} />
  </View>
);

/**
 * The avatar's 78 plus the frame's padding of 8 on both sides: 78 + 16 = 94. Change the three
 * together, or the frame is no longer a circle and the overlap is no longer half.
 */
const frame = wp(94);

/**
 * The card's top margin of `frame / 2` makes room for the half of the avatar that rises above it.
 * The avatar's radius of 39 is half its size of 78, which makes it round.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    backgroundColor: colors.box,
    borderRadius: wp(18),
    gap: hp(14),
    marginHorizontal: wp(4),
    marginTop: frame / 2,
    paddingBottom: hp(24),
    paddingHorizontal: wp(20),
  },
  frame: {
    backgroundColor: colors.box,
    borderRadius: frame / 2,
    marginTop: -frame / 2,
    padding: wp(8),
  },
  avatar: {
    borderColor: colors.line,
    borderWidth: 1,
    borderRadius: wp(39),
    height: wp(78),
    width: wp(78),
  },
});
