/*
 * Drives the calendar by its accessible button names, once with a short range that is paged by
 * arrows and once with a long one that goes through years and months.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { Calendar } from './Calendar';
import { OverlayHost } from './Overlay';

test('offers only days in range, and returns them at noon so that the service reads the same date', () => {
  const onChange = jest.fn();
  // The hours are chosen to mislead: noon on 27 February is before 23:00, and noon on 5 March is
  // after 8:00, yet both days must be selectable.
  const bounds = { from: new Date(2024, 1, 27, 23), to: new Date(2024, 2, 5, 8) };
  render(
    <>
      <Calendar {...bounds} onChange={onChange} onClose={jest.fn()} />
      <OverlayHost />
    </>,
  );
  const button = (name: string) => screen.getByRole('button', { name });
  // The calendar opens in March, because today's month is moved back to the last one in range.
  expect(button('6 Mar 2024')).toBeDisabled();
  fireEvent.press(button('5 Mar 2024'));
  fireEvent.press(button('Previous'));
  expect(button('26 Feb 2024')).toBeDisabled();
  fireEvent.press(button('27 Feb 2024'));
  expect(onChange.mock.calls).toEqual([[new Date(2024, 2, 5, 12)], [new Date(2024, 1, 27, 12)]]);
});

test('picks a birthday in four presses, and disables months outside the range', () => {
  const onChange = jest.fn();
  const range = { from: new Date(1900, 0), to: new Date(1992, 2, 5), opensAt: new Date(1990, 6) };
  render(
    <>
      <Calendar {...range} onChange={onChange} onClose={jest.fn()} />
      <OverlayHost />
    </>,
  );
  const button = (name: string) => screen.getByRole('button', { name });
  fireEvent.press(button('Jul 1990, Choose a year'));
  // July 1992 is past the end of the range, so the calendar falls back to March 1992 and keeps the
  // year.
  fireEvent.press(button('1992'));
  expect(button('Apr')).toBeDisabled();
  fireEvent.press(button('Feb'));
  fireEvent.press(button('29 Feb 1992'));
  expect(onChange).toHaveBeenCalledWith(new Date(1992, 1, 29, 12));
});
