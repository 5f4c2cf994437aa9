/*
 * These tests drive the pickers as a user would: they open a list through its field, type or press
 * by label, and read the rows back by their role. A small wrapper holds the chosen value, so each
 * change returns to the picker as a prop, as in a real form. Two shared mocks record what was
 * reported and are cleared before each test. Where a test renders twice, it repeats the same tree
 * around the picker, so that the picker's state survives.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { type ComponentProps, type ReactElement, useState } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { OverlayHost } from '../Overlay';
import { HalfPicker } from './HalfPicker';
import { type Choice, type Option } from './options';
import { SinglePicker } from './SinglePicker';
import { SizePicker, type TyreSize } from './SizePicker';

/**
 * With initial metrics the provider can render its children at once. Without them it waits for a
 * native measurement, which doesn't arrive in a test.
 */
const metrics = {
  frame: { x: 0, y: 0, width: 375, height: 812 },
  insets: { top: 0, bottom: 0, left: 0, right: 0 },
};

const draw = (picker: ReactElement) =>
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      {picker}
      <OverlayHost />
    </SafeAreaProvider>,
  );

/**
 * Mitra is listed twice with id 4, so a list that shows it once proves that repeats are dropped.
 * The last orderIndex is 2 ** 31 - 1, the value of alwaysOffered, so Others stays in the results
 * of any search.
 */
const models: Option[] = [
  { id: 1, name: 'Alto' },
  { id: 2, name: 'Bravo' },
  { id: 3, name: 'Mira' },
  { id: 4, name: 'Mitra' },
  { id: 4, name: 'Mitra' },
  { id: 9, name: 'Others', orderIndex: 2147483647 },
];

const changed = jest.fn();
const closed = jest.fn();

/**
 * The extra props are spread last and replace the defaults. Even an explicit undefined for the
 * options does so, which is how a test shows a list that is still loading.
 */
function Models({
  start,
  ...props
}: { start?: Choice } & Partial<ComponentProps<typeof SinglePicker>>) {
  const [value, setValue] = useState<Choice | undefined>(start);
  return (
    <SinglePicker
      label="Model"
      placeholder="Choose a model"
      options={models}
      value={value}
      onChange={(option) => {
        changed(option?.name);
        setValue(option);
      }}
      onClose={(option) => closed(option?.name)}
      {...props}
    />
  );
}

const field = () => screen.getByRole('combobox');
const press = (name: string) => fireEvent.press(screen.getByLabelText(name));
const search = (text: string) => fireEvent.changeText(screen.getByRole('searchbox'), text);
/**
 * Reads the label from whichever of the two props the row carries. It throws if there are no rows,
 * so checks for an empty list use queryAllByRole instead.
 */
const offered = () =>
  screen
    .getAllByRole('radio')
    .map((row) => row.props['aria-label'] ?? row.props.accessibilityLabel);

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

describe('a long list', () => {
  it('selects the first match while typing, and reports each change once', () => {
    draw(<Models />);
    press('Model');
    expect(offered()).toEqual(['Alto', 'Bravo', 'Mira', 'Mitra', 'Others']);

    // Mira is the first match for "mi" and still is for "mir", so the second search reports
    // nothing. "mit" moves the choice to Mitra, and clearing the text keeps it: four searches, two
    // reports.
    search('mi');
    expect(offered()).toEqual(['Mira', 'Mitra', 'Others']);
    search('mir');
    search('mit');
    search('');
    expect(changed.mock.calls).toEqual([['Mira'], ['Mitra']]);

    // Cancel only closes this list. The choice made while typing stays, and onClose receives it.
    press('Cancel');
    expect(closed.mock.calls).toEqual([['Mitra']]);
    expect(field()).toHaveTextContent('Mitra');
  });

  it('leaves the field empty when nothing matches', () => {
    // The slice leaves out Others, which would otherwise match "zz" as well.
    draw(<Models start={models[0]} options={models.slice(0, 4)} />);
    press('Model');
    search('zz');
    // The earlier choice of Alto is cleared with one report of undefined.
    expect(changed.mock.calls).toEqual([[undefined]]);
    expect(screen.getByText(/No Result/)).toBeOnTheScreen();
    expect(field()).toHaveTextContent('Choose a model');
  });

  it('clears the search when the options change, but not when they load or are equal', () => {
    const { rerender } = draw(<Models start={models[0]} options={undefined} />);
    // Rendering again must repeat the provider and the host. A different root would mount a new
    // picker and lose the text typed so far.
    const again = (options: Option[]) =>
      rerender(
        <SafeAreaProvider initialMetrics={metrics}>
          <Models options={options} />
          <OverlayHost />
        </SafeAreaProvider>,
      );
    press('Model');
    search('mi');
    // There is nothing to match before the options load, so Alto isn't cleared. The waiting text
    // is applied once they arrive, and then selects Mira.
    expect(changed).not.toHaveBeenCalled();
    again(models);
    expect(offered()).toEqual(['Mira', 'Mitra', 'Others']);
    expect(changed.mock.calls).toEqual([['Mira']]);
    // The copy is a new array with the same ids in the same order, so it counts as equal and the
    // search text stays.
    again([...models]);
    expect(screen.getByRole('searchbox')).toHaveDisplayValue('mi');
    again([{ id: 20, name: 'Corsa' }]);
    expect(screen.getByRole('searchbox')).toHaveDisplayValue('');
    expect(offered()).toEqual(['Corsa']);
  });

  it("doesn't show the empty state while loading", () => {
    draw(<SinglePicker label="Model" onChange={changed} />);
    press('Model');
    expect(screen.queryByText(/No Result/)).toBeNull();
  });

  // The recommended options stand alone only while there is neither a search nor a choice.
  // Searching "al" looks through the full list and finds Alto, with Others added.
  it.each([
    ['nothing chosen', undefined, '', ['Bravo']],
    ['a search', undefined, 'al', ['Alto', 'Others']],
    ['a choice made before', models[0], '', ['Alto', 'Bravo', 'Mira', 'Mitra', 'Others']],
  ])('with recommended options and %s', (_, start, text, expected) => {
    draw(<Models start={start} recommended={[models[1]]} />);
    press('Model');
    if (text) search(text);
    expect(offered()).toEqual(expected);
  });
});

// Each case is a function of the disabled flag, so that the same picker can be rendered again with
// its field locked.
it.each([
  ['a long list', (disabled) => <Models disabled={disabled} />],
  [
    'a short list',
    (disabled) => <HalfPicker options={models} disabled={disabled} onChange={changed} />,
  ],
  [
    'a size',
    (disabled) => (
      <SizePicker
        options={{ section: ['195'], aspect: [], rim: [] }}
        value={{}}
        disabled={disabled}
        onChange={changed}
      />
    ),
  ],
] satisfies [string, (disabled: boolean) => ReactElement][])(
  '%s that is open closes when a look-up locks its field',
  (_, picker) => {
    const { rerender } = draw(picker(false));
    const lock = (disabled: boolean) =>
      rerender(
        <SafeAreaProvider initialMetrics={metrics}>
          {picker(disabled)}
          <OverlayHost />
        </SafeAreaProvider>,
      );
    fireEvent.press(field());
    expect(offered()).not.toEqual([]);
    lock(true);
    // Unlocking again shows that the list was really closed. One that was merely hidden while
    // disabled would come back here.
    lock(false);
    expect(screen.queryAllByRole('radio')).toEqual([]);
  },
);

// The string '3' finds the option with the number 3, because ids are compared across the two
// types.
it.each([
  ['the option for an id given as a string', { id: '3' }, 'Mira'],
  ['the name of a value that matches no option', { id: 77, name: 'Corsa' }, 'Corsa'],
  ['the placeholder without a value', undefined, 'Please select'],
])('a field shows %s', (_, value, text) => {
  draw(<HalfPicker label="Model" options={models} value={value} onChange={changed} />);
  expect(field()).toHaveTextContent(text);
});

describe("a tyre's size", () => {
  const options = { section: ['195', '205'], aspect: ['55', '65'], rim: ['15', '16'] };

  // A rim of 0 counts as unknown, so the second case still offers the rims but not the section or
  // aspect.
  it.each<[string, TyreSize | undefined, string[]]>([
    ['offers all parts without a look-up', undefined, ['195', '205', '55', '65', '15', '16']],
    ['hides the parts known from a look-up', { section: 205, aspect: 55, rim: 0 }, ['15', '16']],
  ])('%s', (_, fixed, expected) => {
    draw(
      <SizePicker options={options} value={{ section: 205 }} fixed={fixed} onChange={changed} />,
    );
    fireEvent.press(field());
    expect(offered()).toEqual(expected);
    // A press on a row is only a draft: Cancel drops it, and Confirm reports it.
    press('16');
    press('Cancel');
    expect(changed).not.toHaveBeenCalled();
    fireEvent.press(field());
    press('16');
    press('Confirm');
    // Only the part that was changed is reported. The section of 205 that was already set isn't
    // repeated.
    expect(changed).toHaveBeenCalledWith({ rim: '16' });
    expect(screen.queryAllByRole('radio')).toEqual([]);
  });
});
