/*
 * Draws one registered tyre as a card with a status label, up to four fact lines and its
 * programmes. `cardStyleOf` decides from the tyre and the viewer whether there is a card at all
 * and how it looks, while `linesOf` builds the fact texts by the market's rules. The parent adds
 * its own controls through `box` and `children`, so the card keeps no state.
 */
import { type ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { Card } from '@/components/Card';
import { joinWithSpaces } from '@/components/joinText';
import { Text } from '@/components/Text';
import { colors, type } from '@/components/theme';
import { greyIcons, litIcons } from '@/components/tyres/factIcons';
import { ProgrammeLines } from '@/components/tyres/ProgrammeLines';
import { wheelName } from '@/components/tyres/wheels';
import { type RegisteredTyre, type TyreProgramme } from '@/contract/filing';
import { type Texts, useTexts } from '@/i18n/useTexts';
import { isForCustomers, market } from '@/services/markets';
import { factsOf, sizeText } from '@/services/tyreFacts';

import { isUsable } from '../programmes';
import { cardStyleOf, footerOf, type Viewer } from './cards';
import { ReviewMark } from './ReviewMark';

interface Props {
  plate: string;
  tyre: RegisteredTyre;
  viewer: Viewer;
  /** The checkbox of a selectable card, rendered before the status. */
  box?: ReactNode;
  chosen?: boolean;
  /** Rendered at the bottom of the card. */
  children?: ReactNode;
}

/** The card of a registered tyre. Renders nothing if the list has no card style for its status. */
export function RegistrationItemCard({ plate, tyre, viewer, box, chosen, children }: Props) {
  const texts = useTexts();
  // `useTexts` has to stay above the early return, because React needs the same hooks to run on
  // every render.
  const cardStyle = cardStyleOf(tyre, viewer);
  if (!cardStyle) return null;

  // Without a label of its own, the style shows the tyre's status. The label 'none' leaves the
  // status text out.
  const { look, label = tyre.status, mark, hidesProgrammes } = cardStyle;
  const icons = look === 'over' ? greyIcons : litIcons;
  const lines = linesOf(texts, tyre, viewer);
  // A retailer sees every programme of the tyre, the other side just those that `isForCustomers`
  // accepts in this market.
  const programmes = tyre.programs.filter(
    (programme) => viewer.side === 'retailer' || isForCustomers(programme, viewer.market),
  );
  return (
    <Card
      title={plate || '—'}
      icon={icons.plate}
      dim={look !== 'active'}
      aside={
        <>
          {box}
          {mark && <ReviewMark mark={mark} />}
          {label !== 'none' && (
            <Text style={[styles.status, styles[look]]}>
              {texts.tCode('my_registartions.list_details_status', label)}
            </Text>
          )}
        </>
      }
      rows={facts.map((fact) => ({ icon: icons[fact], text: lines[fact] || undefined }))}
      style={[styles.card, chosen && styles.chosen]}
    >
      {!hidesProgrammes && (
        <ProgrammeLines
          programmes={programmes}
          runs={viewer.rules.picking === 'several' ? notExpired : isUsable}
        />
      )}
      {footerOf(tyre, viewer) === 'noProgramme' && (
        <Text style={styles.note}>{texts.t('my_registartions.no_available_program')}</Text>
      )}
      {children}
    </Card>
  );
}

const notExpired = ({ expired }: TyreProgramme) => !expired;

/**
 * The order here is the order of the rows, and each name must be a key of both the icon set and
 * the result of `linesOf`.
 */
const facts = ['serialNumber', 'dot', 'size', 'mileage'] as const;

/**
 * A falsy entry in the result stands for a fact without text. The card turns it into undefined.
 */
function linesOf({ t, tList }: Texts, tyre: RegisteredTyre, viewer: Viewer) {
  const { dot, showsInvoice, showsMileage } = viewer.rules;
  const { productId, productDot } = tyre;
  const wheel = market(viewer.market).showsWheelPosition && wheelName(tList, tyre);
  // With 'ifKnown', a missing DOT also drops the week and the wheel from this row. With 'always'
  // they are still joined.
  const dotLine = dot === 'always' || (dot === 'ifKnown' && productDot);
  // For example, product 6001001001 with DOT MV1T2055 gives "6001001001 / MV1T2055".
  const behind = dot === 'behindSerialNumber' && productDot ? ` / ${productDot}` : '';
  const km = t('register_tyre.step_three.km');
  return {
    serialNumber: productId && productId + behind,
    dot: dotLine && joinWithSpaces(productDot, tyre.dotWeek, wheel),
    size: joinWithSpaces(
      showsInvoice && tyre.invoiceNumber,
      tyre.productPattern,
      sizeText(factsOf(tyre)),
    ),
    mileage:
      showsMileage &&
      tyre.initalMileage &&
      joinWithSpaces(t('my_registartions.initial_mileage'), tyre.initalMileage, km),
  };
}

/**
 * The border is transparent until the card is chosen, so choosing changes its colour without
 * shifting the layout. `active`, `filed` and `over` are looked up by the card's `look`.
 */
const styles = StyleSheet.create({
  card: { borderColor: 'transparent', borderWidth: 1 },
  chosen: { borderColor: colors.accent },
  status: { ...type.note, maxWidth: '50%', textAlign: 'right' },
  active: { color: colors.accent },
  filed: { color: colors.faint },
  over: { color: colors.grey },
  note: { ...type.note, color: colors.faint },
});
