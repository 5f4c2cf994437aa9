/*
 * Lays out a car picture with wheels 1 and 2 on its left and 3 and 4 on its right. The parent
 * controls what varies: for each position, mark picks the tyre's picture and wheel supplies the
 * content at the outer edge.
 */
import { type ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';

import { images } from '../images';
import { hp, wp } from '../theme';
import { type Position } from './wheels';

/** How a tyre is shown on the car: orange, grey or hidden. */
type Mark = 'chosen' | 'there' | 'none';

const marks = {
  chosen: images.tyreChosenImage,
  there: images.tyreNotChosenImage,
  none: images.tyreTransparentImage,
};

interface Props {
  mark: (position: Position) => Mark;
  /** Renders the content beside a wheel. */
  wheel: (position: Position) => ReactNode;
}

/** A car seen from above, with custom content beside each wheel. */
export function CarFrame({ mark, wheel }: Props) {
  // The first position goes to the top and the second to the bottom, because the column has a
  // fixed height and spreads its content apart.
  const side = (positions: Position[], edge: 'flex-start' | 'flex-end') => (
    <View style={[styles.side, { alignItems: edge }]}>
      {positions.map((position) => (
        <View key={position}>{wheel(position)}</View>
      ))}
    </View>
  );
  const tyres = (positions: Position[]) => (
    <View style={styles.tyres}>
      {positions.map((position) => (
        <Image key={position} source={marks[mark(position)]} alt="" style={styles.tyre} />
      ))}
    </View>
  );
  return (
    <View style={styles.frame}>
      {side(['1', '2'], 'flex-start')}
      {tyres(['1', '2'])}
      <Image source={images.carImage} alt="" resizeMode="contain" style={styles.car} />
      {tyres(['3', '4'])}
      {side(['3', '4'], 'flex-end')}
    </View>
  );
}

/**
 * The negative margins pull the tyres 9 units under the car on one side and under the wheel
 * content on the other, and the zIndex keeps them behind.
 */
const styles = StyleSheet.create({
  frame: {
    alignItems: 'center',
    alignSelf: 'center',
    flexDirection: 'row',
    justifyContent: 'center',
    maxWidth: '100%',
    paddingVertical: hp(8),
    width: wp(335),
  },
  side: { flex: 1, height: wp(216), justifyContent: 'space-between' },
  car: { height: wp(195), width: wp(95) },
  tyres: { gap: wp(72), marginHorizontal: wp(-9), zIndex: -1 },
  tyre: { height: wp(29), width: wp(13) },
});
