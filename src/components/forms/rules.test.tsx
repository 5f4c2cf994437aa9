/*
 * Runs the form rules through a real form of two fields, from a press on the button to the marks
 * on the rows. The single test walks one form through successive states, so each step relies on
 * the values and errors left by the one before.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { isEmail } from '@/services/formats';
import { hidePrompt, usePrompt } from '@/services/prompt';

import { Button } from '../Button';
import { Text } from '../Text';
import { FormText } from './FormText';
import { filled, must, validateAndShowErrors } from './rules';

const sent = jest.fn();

function Form() {
  // Two spaces, because `filled` trims strings and must report this as missing.
  const [name, setName] = useState('  ');
  const [email, setEmail] = useState('');
  const send = () =>
    validateAndShowErrors([
      filled('name', name),
      filled('email', email),
      must('email', isEmail(email), 'email_format'),
    ]) && sent();
  return (
    <>
      <FormText name="name" label="Name" value={name} onChangeText={setName} />
      <FormText name="email" label="Mail" value={email} onChangeText={setEmail} />
      <Button title="Send" onPress={send} />
      <Text testID="prompt">{usePrompt()?.message}</Text>
    </>
  );
}

const field = (label: string) => screen.getByLabelText(label);
const marked = () => ['Name', 'Mail'].filter((label) => field(label).props['aria-invalid']);

test('shows the first error, and highlights its fields until they change', () => {
  render(<Form />);
  fireEvent.press(field('Send'));
  expect(screen.getByTestId('prompt')).toHaveTextContent('Please complete the required items!');
  expect(marked()).toEqual(['Name', 'Mail']);

  fireEvent.changeText(field('Name'), 'Ann');
  expect(marked()).toEqual(['Mail']);

  fireEvent.changeText(field('Mail'), 'ann@');
  fireEvent.press(field('Send'));
  // Read before the prompt closes, since its text is empty afterwards.
  const message = screen.getByTestId('prompt').props.children;
  act(hidePrompt);
  // The row holds back a format message while the prompt shows the same one, so it appears under
  // the field only now.
  expect(screen.getByText(message).props.id).toBe(field('Mail').props['aria-describedby']);
  // `send` stops at `&&` when validation returns false.
  expect(sent).not.toHaveBeenCalled();

  fireEvent.changeText(field('Mail'), 'ann@example.com');
  fireEvent.press(field('Send'));
  expect(marked()).toEqual([]);
  expect(sent).toHaveBeenCalled();
});
