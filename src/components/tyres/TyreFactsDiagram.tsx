import { StyleSheet, View } from 'react-native';

import { factsOf, sizeText, type TyreRecord } from '@/services/tyreFacts';

import { CardRows } from '../Card';
import { images } from '../images';
import { colors, hp, wp } from '../theme';
import { CarFrame } from './CarFrame';
import { type Position } from './wheels';

interface Props {
  tyres: readonly (TyreRecord & { wheelPostion?: number | string | null })[];
}

/** Shows at each wheel which tyre it carries. */
export function TyreFactsDiagram({ tyres }: Props) {
  // Where the service doesn't name the wheels, the tyres come in their order.
  const named = tyres.some(({ wheelPostion }) => wheelPostion);
  const at = (position: Position) =>
    named
      ? tyres.find(({ wheelPostion }) => String(wheelPostion) === position)
      : tyres[Number(position) - 1];
  return (
    <CarFrame
      mark={() => 'there'}
      wheel={(position) => {
        const tyre = at(position);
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

const styles = StyleSheet.create({
  panel: {
    backgroundColor: colors.panel,
    borderRadius: wp(10),
    gap: hp(6),
    padding: wp(8),
    width: wp(112),
  },
});
