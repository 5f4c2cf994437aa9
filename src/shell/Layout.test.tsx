/*
 * Checks how the layout stacks a page, a sheet and a prompt. The device's Back button is replaced
 * by a list of handlers that the test can run itself.
 */
import { act, render, screen } from '@testing-library/react-native';
import { BackHandler, Text } from 'react-native';

import { Overlay } from '@/components/Overlay';
import { showPrompt } from '@/services/prompt';

import { Layout } from './Layout';

/** As on Android: the newest handler runs first, and one that returns true stops the others. */
const handlers: Parameters<typeof BackHandler.addEventListener>[1][] = [];
jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_, handler) => {
  handlers.unshift(handler);
  // Once a layer has removed its handler, Back reaches the layer below.
  return { remove: () => void handlers.splice(handlers.indexOf(handler), 1) };
});
const pressBack = () =>
  act(() => void handlers.some((handler) => handler({ type: 'press', timeStamp: 0 })));

test('only the top layer is visible to screen readers and handles Back', () => {
  const leaveSheet = jest.fn();
  const stay = jest.fn();
  const sheet = (
    <Overlay onBack={leaveSheet}>
      <Text>Sheet</Text>
    </Overlay>
  );
  // Both renders use the same tree, so closing the sheet is an update and not a new mount.
  const page = (open: boolean) => (
    <Layout>
      <Text>Page</Text>
      {open && sheet}
    </Layout>
  );
  render(page(true));
  screen.getByText('Sheet');
  expect(screen.queryByText('Page')).toBeNull();

  act(() => showPrompt({ message: 'Leave it?', confirm: {}, onBack: stay }));
  screen.getByText('Leave it?');
  expect(screen.queryByText('Sheet')).toBeNull();

  // The first press must reach the prompt alone, and the second the sheet.
  pressBack();
  expect(stay).toHaveBeenCalledTimes(1);
  expect(leaveSheet).not.toHaveBeenCalled();
  screen.getByText('Sheet');
  pressBack();
  expect(leaveSheet).toHaveBeenCalledTimes(1);

  // `leaveSheet` is a mock that closes nothing, so the test takes the sheet away itself.
  screen.rerender(page(false));
  screen.getByText('Page');
});
