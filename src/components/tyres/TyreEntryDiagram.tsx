/*
 * Draws the car with a button at each wheel for entering its tyre, and repeats the warnings about
 * unfinished tyres as text below. Everything is derived from places, so the diagram follows the
 * parent's data, and a press just reports the position.
 */
import { StyleSheet } from 'react-native';

import { useTexts } from '@/i18n/useTexts';

import { Text } from '../Text';
import { colors, type } from '../theme';
import { CarFrame } from './CarFrame';
import { WheelButton } from './WheelButton';
import { isUnfinished, type Places, type Position, positionName, positions } from './wheels';

interface Props {
  places: Places;
  /** Should open this wheel's tyre, or an empty form if it has none. */
  onPress: (position: Position) => void;
}

/** A car diagram that shows which wheels have a tyre accepted or begun, with a button for each. */
export const TyreEntryDiagram = ({ places, onPress }: Props) => {
  const { label, t } = useTexts();
  // Computed once for both uses: the warning on the button and the line below the car. The line is
  // needed because the button's detail is spoken but not displayed.
  const unfinished = positions.filter((position) => isUnfinished(places[position]));
  return (
    <>
      <CarFrame
        mark={(position) => (places[position].hasRegis ? 'chosen' : 'there')}
        wheel={(position) => {
          const { hasRegis, data } = places[position];
          const button = { name: positionName(position, t), onPress: () => onPress(position) };
          // This check comes first, so an unfinished tyre gets the warning box whatever hasRegis
          // says. The tyre's picture on the car depends on hasRegis alone.
          if (unfinished.includes(position))
            return <WheelButton {...button} detail={label('unfinishedTyre')} box="warning" />;
          return (
            <WheelButton
              {...button}
              detail={hasRegis ? String(data.serialNumber ?? '') : undefined}
              highlighted={hasRegis}
              box={hasRegis ? 'ticked' : 'empty'}
            />
          );
        }}
      />
      {unfinished.map((position) => (
        <Text key={position} style={styles.warning}>
          {`${positionName(position, t)}: ${label('unfinishedTyre')}`}
        </Text>
      ))}
    </>
  );
};

const styles = StyleSheet.create({
  warning: { ...type.note, color: colors.accent, textAlign: 'center' },
});
