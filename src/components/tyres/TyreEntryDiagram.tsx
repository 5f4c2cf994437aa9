import { CarFrame } from './CarFrame';
import { useTexts } from '@/i18n/useTexts';

import { WheelButton } from './WheelButton';
import { type Places, type Position, positionName } from './wheels';

interface Props {
  places: Places;
  /** Opens the tyre of this wheel, or an empty form for it. */
  onPress: (position: Position) => void;
}

/** Shows at which wheels a tyre has been entered, and leads to each. */
export const TyreEntryDiagram = ({ places, onPress }: Props) => {
  const { t } = useTexts();
  return (
    <CarFrame
      mark={(position) => (places[position].hasRegis ? 'chosen' : 'there')}
      wheel={(position) => {
        const { hasRegis, data } = places[position];
        return (
          <WheelButton
            name={positionName(position, t)}
            detail={hasRegis ? String(data.serialNumber ?? '') : undefined}
            highlighted={hasRegis}
            box={hasRegis ? 'ticked' : 'empty'}
            onPress={() => onPress(position)}
          />
        );
      }}
    />
  );
};
