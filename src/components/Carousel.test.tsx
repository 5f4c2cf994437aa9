/*
 * Checks when the carousel's auto-play runs, using fake timers. Each case mounts three slides
 * through `open`, then asks `advances` whether simulated time leads to a `scrollTo` call. No
 * scroll events are fired, so the first slide stays current throughout.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AccessibilityInfo, ScrollView, Text } from 'react-native';

import { Carousel } from './Carousel';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

const scrollTo = jest.mocked(ScrollView.prototype.scrollTo);
const slides = ['One', 'Two', 'Three'].map((text) => jest.fn(() => <Text>{text}</Text>));

async function open(reducedMotion: boolean) {
  jest.useFakeTimers();
  jest.spyOn(AccessibilityInfo, 'isReduceMotionEnabled').mockResolvedValue(reducedMotion);
  render(<Carousel width={300} height={140} slides={slides} />);
  // Lets the promise mocked above resolve before a test advances the clock.
  await act(async () => undefined);
}

function advances(): boolean {
  // Drops earlier calls, such as the jump past the leading copy on mount, which would count as an
  // advance.
  scrollTo.mockClear();
  act(() => jest.advanceTimersByTime(10_000));
  return scrollTo.mock.calls.length > 0;
}

afterEach(() => jest.useRealTimers());

test.each([
  ['touchStart', 'touchEnd'],
  ['scrollBeginDrag', 'scrollEndDrag'],
  ['focus', 'blur'],
])('auto-play pauses from %s to %s', async (hold, release) => {
  await open(false);
  // The second slide is `aria-hidden` while the first is current, so the query must include hidden
  // elements.
  fireEvent(screen.getByText('Two', { includeHiddenElements: true }), hold);
  expect(advances()).toBe(false);
  fireEvent(screen.getByText('Two', { includeHiddenElements: true }), release);
  expect(advances()).toBe(true);
});

test('auto-play is off with reduced motion', async () => {
  await open(true);
  expect(advances()).toBe(false);
});
