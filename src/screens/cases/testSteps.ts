import { fireEvent } from '@testing-library/react-native';

import { actAndSettle, press, screen } from '@/testing';

export async function chooseStatus(name: string) {
  await press('My Cases', 'combobox');
  await press(name, 'radio');
}

/** Returns all texts on the current screen that match the pattern. */
export const texts = (pattern: RegExp): string[] =>
  screen.queryAllByText(pattern).map(({ children }) => children.join(''));

export const scrollPast = (row: RegExp) =>
  actAndSettle(() => fireEvent(screen.getAllByText(row)[0], 'endReached'));
