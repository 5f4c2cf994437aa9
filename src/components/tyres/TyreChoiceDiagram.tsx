/*
 * Turns the car diagram into a group of checkboxes. It keeps no state: the parent owns the chosen
 * positions, and each press reports a complete new list. Wheels without a registered tyre are
 * disabled.
 */
import { useTexts } from '@/i18n/useTexts';
import { CarFrame } from './CarFrame';

import { WheelButton } from './WheelButton';
import { type Position, positionName } from './wheels';

interface Props {
  /** The vehicle's registered tyres. */
  tyres: readonly { wheelPostion?: number | string | null }[];
  chosen: readonly Position[];
  onChange: (chosen: Position[]) => void;
}

/** A car diagram for selecting among the wheels that have a registered tyre. */
export function TyreChoiceDiagram({ tyres, chosen, onChange }: Props) {
  const { t } = useTexts();
  // Comparing as strings lets both 3 and '3' match position '3', while null matches no wheel.
  const registered = (position: Position) =>
    tyres.some(({ wheelPostion }) => String(wheelPostion) === position);
  return (
    <CarFrame
      mark={(position) => {
        if (!registered(position)) return 'none';
        return chosen.includes(position) ? 'chosen' : 'there';
      }}
      wheel={(position) => {
        const name = positionName(position, t);
        if (!registered(position)) return <WheelButton name={name} disabled />;
        const on = chosen.includes(position);
        // With 1 and 3 chosen, pressing 3 reports just 1, and pressing 2 reports 1, 3, 2, in the
        // order of selection.
        const others = chosen.filter((other) => other !== position);
        return (
          <WheelButton
            role="checkbox"
            aria-checked={on}
            name={name}
            highlighted={on}
            box={on ? 'ticked' : 'empty'}
            onPress={() => onChange(on ? others : [...others, position])}
          />
        );
      }}
    />
  );
}
