/*
 * Exercises the message box together with the real prompt store: tests put prompts into the store,
 * and a small wrapper renders whichever one is current. Fake timers control both the closing delay
 * and the clock that taps are measured against, so time passes only when a test advances it. The
 * focused screen's name and the system alert are mocked, which lets tests simulate navigation and
 * an open alert.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import * as alert from '@/platform/alert';
import * as navigation from '@/services/navigation';
import {
  followFocusedScreen,
  hidePrompt,
  type Prompt,
  showPrompt,
  usePrompt,
} from '@/services/prompt';
import { sessionExpired } from '@/services/sessionEnd';

import { PromptBox } from './PromptBox';

const front = jest.spyOn(navigation, 'currentScreen').mockReturnValue('Home-1');

function Box() {
  const prompt = usePrompt();
  return prompt ? <PromptBox prompt={prompt} /> : null;
}

const show = (prompt: Prompt) => act(() => showPrompt(prompt));

// The fake clock must be installed before a notice opens, or its timer would run in real time. The
// store lives outside the component tree, so a prompt left by the previous test has to be cleared
// by hand.
beforeEach(() => {
  jest.useFakeTimers();
  hidePrompt();
  render(<Box />);
});
afterEach(() => jest.useRealTimers());

test('a notice closes by itself, and its timer never closes a later prompt with buttons', () => {
  show({ message: 'Saved' });
  act(() => jest.advanceTimersByTime(1500));
  // The notice would have closed at 2000 ms, the minimum for short texts. This question replaces
  // it at 1500 ms, and the next step runs well past the old deadline.
  show({ message: 'Delete it?', confirm: {} });
  act(() => jest.advanceTimersByTime(5000));
  screen.getByText('Delete it?');

  show({ message: 'Saved' });
  act(() => jest.advanceTimersByTime(2000));
  expect(screen.queryByText('Saved')).toBeNull();
});

test('a prompt doesn’t inherit the previous prompt’s title or buttons', () => {
  const action = jest.fn();
  show({ title: 'Delete', message: 'Sure?', confirm: { text: 'Yes', action } });
  fireEvent.press(screen.getByRole('button', { name: 'Yes' }));
  expect(action).toHaveBeenCalledTimes(1);
  show({ message: 'Done' });
  expect(screen.queryByText('Delete')).toBeNull();
  expect(screen.queryByRole('button')).toBeNull();
});

test('an action can show the next prompt', () => {
  // The new prompt is shown from inside the button's action, so it would be lost if the first
  // prompt were cleared after the action ran.
  show({ message: 'One', confirm: { action: () => showPrompt({ message: 'Two', confirm: {} }) } });
  fireEvent.press(screen.getByRole('button', { name: 'OK' }));
  screen.getByText('Two');
});

test('a question stays until it is answered, and what its button shows comes before what waited', () => {
  const ask = () => showPrompt({ message: 'Really?', confirm: {} });
  show({ message: 'Delete it?', confirm: { action: ask } });
  // This prompt has to wait, and it still waits after the first answer, because that answer opens
  // a second question.
  show({ message: 'Late error' });
  for (const question of ['Delete it?', 'Really?']) {
    screen.getByText(question);
    expect(screen.queryByText('Late error')).toBeNull();
    fireEvent.press(screen.getByRole('button', { name: 'OK' }));
  }
  screen.getByText('Late error');
});

test('a prompt closes when the user leaves its screen', () => {
  show({ message: 'Here', confirm: {} });
  // The focused screen is still `Home-1` here, so the prompt must survive. Only the later change
  // to `Cases-2` closes it.
  act(followFocusedScreen);
  screen.getByText('Here');
  front.mockReturnValue('Cases-2');
  act(followFocusedScreen);
  expect(screen.queryByText('Here')).toBeNull();
});

// The English text has 86 characters: 55 × 86 = 4730 ms. The Japanese one has 36, of which 34
// count triple: 55 × (36 + 68) = 5720 ms. Both end between the checks at 4000 and 8000 ms.
test.each([
  'It contains patterns that cannot be registered because they are not sold domestically.',
  'この携帯番号は登録されていません。初期パスワードでログインしてください。',
])('a long notice stays long enough to be read: %s', (message) => {
  show({ message });
  act(() => jest.advanceTimersByTime(4000));
  screen.getByText(message);
  act(() => jest.advanceTimersByTime(4000));
  expect(screen.queryByText(message)).toBeNull();
});

test('a tap closes a notice, but not right after it opens and not if it has buttons', () => {
  const onDelay = jest.fn();
  show({ message: 'Saved', onDelay });
  // No time has passed since the notice opened, so this tap falls within the 300 ms guard and is
  // ignored. The one after 500 ms counts.
  fireEvent.press(screen.getByText('Saved'));
  act(() => jest.advanceTimersByTime(500));
  fireEvent.press(screen.getByText('Saved'));
  expect(screen.queryByText('Saved')).toBeNull();

  show({ message: 'Sure?', confirm: {} });
  act(() => jest.advanceTimersByTime(5000));
  fireEvent.press(screen.getByText('Sure?'));
  screen.getByText('Sure?');
  expect(onDelay).toHaveBeenCalledTimes(1);
});

test('prompts are hidden while the session-expired alert is open', async () => {
  // The mock never closes the alert by itself, so it stays open until the test calls the `onClose`
  // it was given.
  const box = jest.spyOn(alert, 'showAlert').mockImplementation(() => undefined);
  show({ message: 'Before' });
  act(() => sessionExpired('token'));
  show({ message: 'Meanwhile' });
  expect(screen.queryByText(/Before|Meanwhile/)).toBeNull();
  await act(async () => box.mock.calls[0][0].onClose?.());
  show({ message: 'After' });
  screen.getByText('After');
});
