/*
 * Draws one case in an owner's list as a card with its status, tyre details, programmes and QR
 * code. The list supplies a CardConfig: its view turns the case's status into a code and a
 * highlight flag, and its facts function builds the title, icon and rows. Two such functions are
 * defined here, one that follows the market's display rules and one that shows just the numbers.
 * Pressing the card opens the details screen with the case's id.
 */
import { StyleSheet, View } from 'react-native';

import { Card, type CardProps } from '@/components/Card';
import { joinWithSpaces, labelled } from '@/components/joinText';
import { QrCode } from '@/components/QrCode';
import { useLargeText } from '@/components/Text';
import { hp, wp } from '@/components/theme';
import { greyIcons, litIcons } from '@/components/tyres/factIcons';
import { ProgrammeLines } from '@/components/tyres/ProgrammeLines';
import { wheelName } from '@/components/tyres/wheels';
import { type CustomerCase } from '@/contract/cases';
import { type Texts, useTexts } from '@/i18n/useTexts';
import { isForCustomers, market } from '@/services/markets';
import { goTo } from '@/services/navigation';
import { factsOf, sizeText } from '@/services/tyreFacts';

import { type OwnerView, statusName } from '../caseStatus';
import { ownerRules } from './markets';

/** Configures the cards of a list. */
export interface CardConfig {
  /**
   * Must be the same view that the list's status menu is built from, or a card could name a status
   * differently from the filter.
   */
  view: OwnerView;
  /** Returns the tyre details shown on a card. */
  facts: (
    texts: Texts,
    one: CustomerCase,
    highlighted: boolean,
  ) => Pick<CardProps, 'title' | 'icon' | 'rows'>;
  /** Passed to the details screen, so that it names the status the same way as the list. */
  requireSalesApprove?: boolean;
}

/** A case in the owner's list, with the QR code to show at the store. */
export function OwnerCaseCard({ one, config }: { one: CustomerCase; config: CardConfig }) {
  const texts = useTexts();
  const large = useLargeText();
  const { view, facts, requireSalesApprove } = config;
  // The highlight flag drives two things that have to agree: whether the card is dimmed and, in
  // allFacts, whether its icons are lit or grey.
  const { code, highlighted } = view.statusDisplay(one.statusInCustomerView);
  // A case without a registration item, or without programmes, gives an empty list. Programmes
  // that aren't meant for customers are dropped before anything is drawn.
  const programmes = (one.registrationItem?.programs ?? []).filter((programme) =>
    isForCustomers(programme),
  );
  return (
    <Card
      {...facts(texts, one, highlighted)}
      aside={statusName(texts, code)}
      dim={!highlighted}
      onPress={() => goTo('ConsumerCaseDetails', { caseDetailId: one.id, requireSalesApprove })}
    >
      <View style={[styles.body, !large && styles.across]}>
        <View style={[styles.programmes, large ? styles.above : styles.beside]}>
          <ProgrammeLines narrow programmes={programmes} runs={({ expired }) => !expired} />
        </View>
        <QrCode value={one.caseNumber} size={92} />
      </View>
    </Card>
  );
}

/**
 * Builds the title and rows from the market's settings. AU gives the title "MV1T2055" and a row
 * such as "MV1T2055", week and "Rear Left". KR puts the DOT code behind the serial number, as in
 * "6001002002 / MV1T2055", and uses the plate as the title.
 */
export const allFacts: CardConfig['facts'] = ({ tList }, one, highlighted) => {
  const { showsDot, showsDotWeek, showsWheelPosition } = market();
  const { dotBehindSerialNumber } = ownerRules();
  const tyre = one.registrationItem;
  const { productId, productDot, dotWeek, productPattern } = tyre ?? {};
  // Left undefined when the code goes behind the serial number, which moves the title on to the
  // plate and empties the DOT row, so the code isn't shown twice.
  const dot = showsDot && !dotBehindSerialNumber ? productDot : undefined;
  const behind = dotBehindSerialNumber && productDot ? ` / ${productDot}` : '';
  // Can be false or undefined when the market hides the position or there is no tyre, so it goes
  // through joinWithSpaces rather than into a template string.
  const wheel = showsWheelPosition && tyre && wheelName(tList, tyre);
  const icons = highlighted ? litIcons : greyIcons;
  // The plate icon belongs to a plate title, so it is omitted when the DOT code takes that place.
  // A row's text may be undefined, for example without a product id.
  return {
    title: dot ?? one.plateNumber ?? '—',
    icon: dot ? undefined : icons.plate,
    rows: [
      { icon: icons.serialNumber, text: productId && productId + behind },
      { icon: icons.dot, text: dot && joinWithSpaces(dot, showsDotWeek && dotWeek, wheel) },
      { icon: icons.size, text: tyre && joinWithSpaces(productPattern, sizeText(factsOf(tyre))) },
    ],
  };
};

/**
 * Ignores the market and the highlight flag. A case with no serial number still gets a title, with
 * a dash in place of the number.
 */
export const numbersOnly: CardConfig['facts'] = ({ t }, { caseNumber, registrationItem }) => ({
  title: `${t('register_tyre.step_three.cartyre.serial_number')}: ${registrationItem?.productId ?? '—'}`,
  rows: [{ text: labelled(t('my_cases_retailer.case_number'), caseNumber) }],
});

/**
 * With large text the body stays a column and the programmes stretch across it. Otherwise it is a
 * row in which they take the width that the QR code leaves.
 */
const styles = StyleSheet.create({
  body: { alignItems: 'center', gap: wp(12) },
  across: { flexDirection: 'row' },
  programmes: { gap: hp(8) },
  beside: { flex: 1 },
  above: { alignSelf: 'stretch' },
});
