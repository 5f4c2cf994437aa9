import { render, screen } from '@testing-library/react-native';
import { use } from 'react';

import { Overlay, OverlayHost } from './Overlay';
import { createScreenContext } from './screenContexts';
import { Text } from './Text';

const Plate = createScreenContext('none');
const Shown = () => <Text>{use(Plate)}</Text>;
const sheet = (
  <Overlay>
    <Shown />
  </Overlay>
);
const page = (plate: string) => (
  <>
    <Plate value={plate}>{sheet}</Plate>
    <OverlayHost />
  </>
);

test('a sheet knows what its screen knows, also when that changes', () => {
  render(page('ABC123'));
  screen.getByText('ABC123');
  screen.rerender(page('XYZ789'));
  screen.getByText('XYZ789');
});
