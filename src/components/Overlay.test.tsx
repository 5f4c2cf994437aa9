/*
 * Checks that content inside an overlay, though rendered by the host elsewhere in the tree, still
 * reads the route of the screen that declared it, both at first and after that route's name
 * changes.
 */
import { NavigationRouteContext } from '@react-navigation/native';
import { render, screen } from '@testing-library/react-native';
import { use } from 'react';

import { Overlay, OverlayHost } from './Overlay';
import { Text } from './Text';

const Shown = () => <Text>{use(NavigationRouteContext)?.name}</Text>;
const sheet = (
  <Overlay>
    <Shown />
  </Overlay>
);
const page = (plate: string) => (
  <>
    <NavigationRouteContext value={{ key: 'page', name: plate }}>{sheet}</NavigationRouteContext>
    <OverlayHost />
  </>
);

test('an overlay receives its screen’s route, and updates when the route changes', () => {
  render(page('ABC123'));
  screen.getByText('ABC123');
  screen.rerender(page('XYZ789'));
  screen.getByText('XYZ789');
});
