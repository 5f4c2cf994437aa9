import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { scanCode } from '@/services/camera';
import { usePrompt } from '@/services/prompt';

import { InvitationField } from './InvitationField';
import { Text } from './Text';

jest.mock('@/services/camera');

const asked: string[] = [];
beforeEach(() => {
  asked.length = 0;
  globalThis.fetch = jest.fn(async (address, { body } = {}) => {
    asked.push(String(body ?? new URL(String(address)).searchParams.get('pageName')));
    const shown = String(address).includes('consumer_purchase');
    const reply = body ? { success: false, code: '300003' } : { success: true, data: shown };
    return { json: async () => reply } as Response;
  });
});

function Form({ page }: { page: Parameters<typeof InvitationField>[0]['page'] }) {
  const [code, setCode] = useState('');
  return (
    <>
      <InvitationField page={page} code={code} onChange={setCode} />
      <Text testID="prompt">{usePrompt()?.message}</Text>
    </>
  );
}

test('a page shows the field as the service says of that page', async () => {
  render(<Form page="retailer_purchase_info_page" />);
  await act(async () => undefined);
  expect(screen.queryByText('Invitation code')).toBeNull();
  screen.unmount();
  render(<Form page="consumer_purchase_info_page" />);
  await screen.findByText('Invitation code');
  screen.unmount();
  render(<Form page="consumer_purchase_info_page" />);
  await screen.findByText('Invitation code');
  expect(asked).toEqual(['retailer_purchase_info_page', 'consumer_purchase_info_page']);
});

test('a code is checked when it is left or scanned, and stays whatever the answer', async () => {
  jest.mocked(scanCode).mockResolvedValue({ data: 'Fr 1', type: 'qr' });
  render(<Form page="consumer_purchase_info_page" />);
  const field = await screen.findByPlaceholderText('Enter Invitation code');
  await act(async () => fireEvent(field, 'blur'));
  fireEvent.changeText(field, 'fri end 8');
  await act(async () => fireEvent(field, 'blur'));
  expect(field).toHaveProp('value', 'FRIEND8');
  expect(screen.getByTestId('prompt')).toHaveTextContent(/own invitation code/);
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Scan a code' })));
  expect(field).toHaveProp('value', 'Fr 1');
  expect(asked).toEqual(['{"inviteCode":"FRIEND8"}', '{"inviteCode":"Fr 1"}']);
});
