/*
 * Assigns the given tyres to the wheels of a car, then shows each one's serial number, pattern and
 * size. Both layouts read the same assignment and the same rows, so they differ in form and not in
 * content. A wheel without a tyre has no card or panel.
 */
import { StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';
import { factsOf, sizeText, type TyreRecord } from '@/services/tyreFacts';

import { Card, CardRows } from '../Card';
import { images } from '../images';
import { useLargeText } from '../Text';
import { colors, hp, wp } from '../theme';
import { CarFrame } from './CarFrame';
import { type Position, positions, wheelName } from './wheels';

interface Props {
  tyres: readonly (TyreRecord & { wheelPostion?: number | string | null })[];
}

/** Shows each wheel's tyre beside a car diagram, or as a list of cards with large text. */
export function TyreFactsDiagram({ tyres }: Props) {
  const { tList } = useTexts();
  const large = useLargeText();
  const at = placed(tyres);

  if (large) {
    return (
      <View style={styles.list}>
        {positions.map((wheelPostion) => {
          const tyre = at.get(wheelPostion);
          const title = wheelName(tList, { wheelPostion });
          return tyre && <Card key={wheelPostion} title={title} rows={rowsOf(tyre)} />;
        })}
      </View>
    );
  }
  return (
    <CarFrame
      mark={() => 'there'}
      wheel={(position) => {
        const tyre = at.get(position);
        return (
          tyre && (
            <View style={styles.panel}>
              <CardRows small rows={rowsOf(tyre)} />
            </View>
          )
        );
      }}
    />
  );
}

/**
 * A missing serial number shows a dash, while a missing pattern leaves its text empty.
 */
function rowsOf(tyre: TyreRecord) {
  const facts = factsOf(tyre);
  return [
    { icon: images.serialNumberIcon, text: String(facts.serialNumber || '—') },
    { icon: images.patternIcon, text: String(facts.pattern ?? '') },
    { icon: images.depthIcon, text: sizeText(facts, true) },
  ];
}

/** Maps tyres to wheels. Those with a missing or duplicate position fill the free wheels. */
function placed(tyres: Props['tyres']) {
  const at = new Map<Position, Props['tyres'][number] | undefined>();
  // A copy, because splice and shift remove tyres as they are placed, and the prop must stay
  // unchanged.
  const left = [...tyres];
  for (const position of positions) {
    // The first tyre with a position takes it. Later ones with the same position stay in the list
    // for the second loop.
    const index = left.findIndex(({ wheelPostion }) => String(wheelPostion) === position);
    if (index >= 0) at.set(position, left.splice(index, 1)[0]);
  }
  // Must run after the loop above, or a tyre without a position could take a wheel that another
  // tyre names. For example, tyres at 2, 2 and null fill wheel 2 first, and the other two then go
  // to the first free wheels. Once the list is empty, shift gives undefined. Tyres beyond the
  // number of wheels aren't shown.
  for (const position of positions) if (!at.has(position)) at.set(position, left.shift());
  return at;
}

const styles = StyleSheet.create({
  list: { gap: hp(10) },
  panel: {
    backgroundColor: colors.panel,
    borderRadius: wp(10),
    gap: hp(6),
    padding: wp(8),
    width: wp(112),
  },
});
