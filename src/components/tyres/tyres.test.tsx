/*
 * Renders the tyre list and the three wheel diagrams and checks them through the texts, roles and
 * names on screen. The places `there`, `free` and `begun` stand for a registered, an empty and a
 * started tyre. `list` renders a set of them with new mock callbacks and returns the mocks, so
 * that no calls carry over between renders.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { label } from '@/i18n/labels';

import { TyreChoiceDiagram } from './TyreChoiceDiagram';
import { TyreEntryDiagram } from './TyreEntryDiagram';
import { TyreFactsDiagram } from './TyreFactsDiagram';
import { TyreList } from './TyreList';
import { type Place, type Places } from './wheels';

/**
 * `getByRole` throws unless exactly one button has this name, so each press also checks for that.
 */
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

const tyre = {
  serialNumber: '4567891230',
  dot: 'AB1',
  dotWeek: '0325',
  pattern: 'GRIP',
  section: 205,
  aspect: 55,
  rim: 16,
};
const there: Place = { hasRegis: true, data: tyre };
const free: Place = { hasRegis: false, data: {} };
const begun: Place = { hasRegis: false, data: { pattern: 'GRIP' } };

function list(places: Places, required?: Parameters<typeof TyreList>[0]['required']) {
  const calls = { onAdd: jest.fn(), onScan: jest.fn(), onEdit: jest.fn(), onDelete: jest.fn() };
  render(<TyreList places={places} required={required} {...calls} />);
  return calls;
}

test('the list adds a tyre at the first free position, until all are taken', () => {
  const { onAdd, onScan } = list({ 1: there, 2: free, 3: there, 4: free });
  press('Manually Input');
  press('Scan');
  // Positions 1 and 3 are taken, so both buttons must report '2' and not '4'.
  expect([onAdd.mock.calls, onScan.mock.calls]).toEqual([[['2']], [['2']]]);
  screen.unmount();
  list({ 1: there, 2: there, 3: there, 4: there });
  expect(screen.queryByText('Scan')).toBeNull();
});

// The first two rows also have `verifyDot` false, yet expect no DOT warning while `rim` is 0. With
// `rim` 16, the warning replaces the code.
test.each([
  ['nothing is required', { ...tyre, rim: 0, verifyDot: false }, undefined, ['AB1 0325']],
  [
    'a size is missing',
    { ...tyre, rim: 0, verifyDot: false },
    ['dot', 'sar'],
    ['AB1 0325', 'Please complete the required items!'],
  ],
  ['the DOT code is wrong', { ...tyre, verifyDot: false }, ['dot', 'sar'], ['DOT Invalid!']],
] as const)('a listed tyre shows the right texts when %s', (_, data, required, expected) => {
  list({ 1: { hasRegis: true, data }, 2: free, 3: free, 4: free }, required);
  const texts = ['AB1 0325', 'Please complete the required items!', 'DOT Invalid!'];
  // The filter keeps the order of `texts`, so expected lists must follow it. Texts missing from a
  // row must be absent.
  expect(texts.filter((text) => screen.queryByText(text))).toEqual(expected);
});

test('a tyre that was begun is marked, and another one isn’t added in its place', () => {
  const places = { 1: begun, 2: there, 3: free, 4: free };
  const { onAdd } = list(places);
  expect(screen.getAllByText(label('unfinishedTyre'))).toHaveLength(1);
  press('Manually Input');
  // Position 1 is begun and 2 is registered, so the next tyre goes to 3.
  expect(onAdd.mock.calls).toEqual([['3']]);
  screen.unmount();

  render(<TyreEntryDiagram places={places} onPress={jest.fn()} />);
  const names = screen.getAllByRole('button').map(({ props }) => props.accessibilityLabel);
  expect(names).toEqual([
    `Front Left, ${label('unfinishedTyre')}`,
    `Rear Left, ${tyre.serialNumber}`,
    'Front Right',
    'Rear Right',
  ]);
});

test('only wheels with a registered tyre can be selected and deselected', () => {
  const onChange = jest.fn();
  render(
    <TyreChoiceDiagram
      tyres={[{ wheelPostion: 1 }, { wheelPostion: '3' }]}
      chosen={['3']}
      onChange={onChange}
    />,
  );
  expect(screen.getByRole('button', { name: 'Rear Left' })).toBeDisabled();
  expect(screen.getByRole('checkbox', { name: 'Front Right' })).toBeChecked();
  fireEvent.press(screen.getByRole('checkbox', { name: 'Front Left' }));
  fireEvent.press(screen.getByRole('checkbox', { name: 'Front Right' }));
  // The mock doesn't update `chosen`, which stays ['3']. Selecting 1 gives ['3', '1'], and
  // deselecting 3 then gives [] rather than ['1'].
  expect(onChange.mock.calls).toEqual([[['3', '1']], [[]]]);
});

test('tyres are shown at their wheel position, or else in list order', () => {
  // Matches only the one-letter product ids and the dash shown without one.
  const shown = () => screen.getAllByText(/^[ab—]$/).map(({ props }) => props.children);
  const { rerender } = render(
    <TyreFactsDiagram
      tyres={[
        { productId: 'a', wheelPostion: 4 },
        { productId: 'b', wheelPostion: 1 },
      ]}
    />,
  );
  expect(shown()).toEqual(['b', 'a']);
  rerender(<TyreFactsDiagram tyres={[{ productId: 'a' }, { productId: '' }]} />);
  expect(shown()).toEqual(['a', '—']);
  const twice = [{ productId: 'a', wheelPostion: 1 }, { productId: 'b', wheelPostion: 1 }, {}];
  rerender(<TyreFactsDiagram tyres={twice} />);
  // Both tyres claim position 1 and neither may be lost. Sorting leaves open which wheel each one
  // gets.
  expect(shown().toSorted()).toEqual(['a', 'b', '—']);
});
