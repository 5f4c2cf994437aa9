import { useTexts } from '@/i18n/useTexts';
import { CarFrame } from './CarFrame';

import { WheelButton } from './WheelButton';
import { isUnfinished, type Places, type Position, positionName } from './wheels';

interface Props {
  places: Places;
  /** Should open this wheel's tyre, or an empty form if it has none. */
  onPress: (position: Position) => void;
}

/** A car diagram that shows which wheels have a tyre accepted or begun, with a button for each. */
export const TyreEntryDiagram = ({ places, onPress }: Props) => {
  const { label, t } = useTexts();
  return (
    <CarFrame
      mark={(position) => (places[position].hasRegis ? 'chosen' : 'there')}
      wheel={(position) => {
        const { hasRegis, data } = places[position];
        const button = { name: positionName(position, t), onPress: () => onPress(position) };
        if (isUnfinished(places[position]))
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
  );
};
