import { act, fireEvent, screen } from '@testing-library/react-native';

import { tList } from '@/i18n';
import { spellDay } from '@/services/dates';
import { rootNavigation } from '@/services/navigation';

import { settle } from './network';

type Name = string | RegExp;

/** Presses the button of this name, or what has another role, and waits for what follows. */
export async function press(name: Name, role = 'button') {
  fireEvent.press(screen.getByRole(role, { name }));
  await settle();
}

/** Two presses before the app has drawn anything in between. */
export async function pressTwice(name: Name) {
  const button = screen.getByRole('button', { name });
  act(() => [1, 2].forEach(() => fireEvent.press(button)));
  await settle();
}

/** The text field with this label. */
export function field(label: Name) {
  const fields = screen.getAllByLabelText(label).filter(({ type }) => String(type) === 'TextInput');
  if (fields.length !== 1) throw new Error(`${fields.length} fields are called ${label}.`);
  return fields[0];
}

/** Replaces what stands in a field; the cursor stays there. */
export const enter = (label: Name, text: string) => fireEvent.changeText(field(label), text);

/** Takes the cursor out of a field, and waits for the look-up that this may start. */
export async function leave(label: Name) {
  fireEvent(field(label), 'blur');
  await settle();
}

/** Ticks every box that isn't ticked. */
export const tickAll = () =>
  screen.getAllByRole('checkbox', { checked: false }).forEach((box) => fireEvent.press(box));

/** What a day of the open calendar is called. */
export const dayName = (day: Date) =>
  spellDay(
    day.getFullYear(),
    tList('register_tyre.step_two.months')[day.getMonth()],
    day.getDate(),
  );

/** Opens the calendar of a date field and presses today. */
export async function chooseToday(label: Name) {
  await press(label, 'combobox');
  await press(dayName(new Date()));
}

/** Does something from outside the screen, such as opening another page, and waits for what follows. */
export async function actAndSettle(change: () => unknown) {
  await act(async () => void change());
  await settle();
}

/** Lets time go by, after `jest.useFakeTimers()`; the real clock is back when the test ends. */
export async function advanceTime(milliseconds: number) {
  await act(() => jest.advanceTimersByTimeAsync(milliseconds));
  await settle();
}

/** Leaves the page in front, as a swipe does. */
export const goBack = () => actAndSettle(rootNavigation.goBack);

/** Whether the user can read this now. */
export const shows = (text: Name): boolean => screen.queryAllByText(text).length > 0;
