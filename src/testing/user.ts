import { act, fireEvent, screen } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';

import { tList } from '@/i18n';
import { spellDay } from '@/services/dates';
import { rootNavigation } from '@/services/navigation';

import { settle } from './network';

type Name = string | RegExp;

/** Presses the element with this name and role, and waits for the resulting requests. */
export async function press(name: Name, role = 'button') {
  fireEvent.press(screen.getByRole(role, { name }));
  await settle();
}

/** Presses a button twice with no render in between. */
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

/** Replaces the text of a field, without blurring it. */
export const enter = (label: Name, text: string) => fireEvent.changeText(field(label), text);

/** Blurs a field, and waits for any look-up that this starts. */
export async function leave(label: Name) {
  fireEvent(field(label), 'blur');
  await settle();
}

/** Ticks every box that isn't ticked. */
export const tickAll = () =>
  screen.getAllByRole('checkbox', { checked: false }).forEach((box) => fireEvent.press(box));

/** The accessibility label of a day in the calendar. */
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

/**
 * Runs a change inside `act`, such as opening another page, and waits for the resulting requests.
 */
export async function actAndSettle(change: () => unknown) {
  await act(async () => void change());
  await settle();
}

/** Advances the clock after `jest.useFakeTimers()`. Real timers are restored when the test ends. */
export async function advanceTime(milliseconds: number) {
  await act(() => jest.advanceTimersByTimeAsync(milliseconds));
  await settle();
}

/**
 * Leaves the app and comes back. As on a phone, the clock goes on meanwhile, but timers don't.
 * Needs `jest.useFakeTimers()`.
 */
export const leaveAppFor = (milliseconds: number) =>
  actAndSettle(() => {
    const { calls, results } = jest.mocked(AppState.addEventListener).mock;
    const report = (state: AppStateStatus) =>
      calls.forEach(([, listener], index) => {
        const { remove } = results[index].value;
        if (jest.mocked(remove).mock.calls.length === 0) listener(state);
      });
    report('background');
    jest.setSystemTime(Date.now() + milliseconds);
    report('active');
  });

/** Goes back from the top page, as a swipe does. */
export const goBack = () => actAndSettle(rootNavigation.goBack);

/** Whether this text is currently on screen. */
export const shows = (text: Name): boolean => screen.queryAllByText(text).length > 0;
