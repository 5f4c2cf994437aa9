import { StyleSheet, View } from 'react-native';

import { factsOf, sizeText, type TyreRecord } from '@/services/tyreFacts';

import { CardRows } from '../Card';
import { images } from '../images';
import { colors, hp, wp } from '../theme';
import { CarFrame } from './CarFrame';
import { type Position, positions } from './wheels';

interface Props {
  tyres: readonly (TyreRecord & { wheelPostion?: number | string | null })[];
}

/** Shows at each wheel which tyre it carries. */
export function TyreFactsDiagram({ tyres }: Props) {
  const at = placed(tyres);
  return (
    <CarFrame
      mark={() => 'there'}
      wheel={(position) => {
        const tyre = at.get(position);
        if (!tyre) return null;
        const facts = factsOf(tyre);
        return (
          <View style={styles.panel}>
            <CardRows
              small
              rows={[
                { icon: images.serialNumberIcon, text: String(facts.serialNumber || '—') },
                { icon: images.patternIcon, text: String(facts.pattern ?? '') },
                { icon: images.depthIcon, text: sizeText(facts, true) },
              ]}
            />
          </View>
        );
      }}
    />
  );
}

/** Tyres that name no wheel, or one that is taken, get the free places in their order. */
function placed(tyres: Props['tyres']) {
  const at = new Map<Position, Props['tyres'][number] | undefined>();
  const left = [...tyres];
  for (const position of positions) {
    const index = left.findIndex(({ wheelPostion }) => String(wheelPostion) === position);
    if (index >= 0) at.set(position, left.splice(index, 1)[0]);
  }
  for (const position of positions) if (!at.has(position)) at.set(position, left.shift());
  return at;
}

const styles = StyleSheet.create({
  panel: {
    backgroundColor: colors.panel,
    borderRadius: wp(10),
    gap: hp(6),
    padding: wp(8),
    width: wp(112),
  },
});
