import { useState } from 'react';

import { answering, enter, field, leave, openComponent, press, shows } from '@/testing';

import { InvitationField } from './InvitationField';

function Form({ page }: { page: Parameters<typeof InvitationField>[0]['page'] }) {
  const [code, setCode] = useState('');
  return <InvitationField page={page} code={code} onChange={setCode} />;
}

const name = 'Invitation code';
const inviter = { market: 'MY', language: 'en', as: 'customer' } as const;

test('shows the field only on pages for which the service enables it', async () => {
  const { sent, rerender } = await openComponent(<Form page="retailer_purchase_info_page" />, {
    ...inviter,
    faults: [answering('pageName=retailer', false)],
  });
  expect(shows(name)).toBe(false);
  for (const visit of [1, 2]) {
    await rerender(<Form key={visit} page="consumer_purchase_info_page" />);
    expect(shows(name)).toBe(true);
  }
  expect(sent().map(({ query }) => query.pageName)).toEqual([
    'retailer_purchase_info_page',
    'consumer_purchase_info_page',
  ]);
});

test('checks a code once on blur or after a scan, and keeps it even if it is invalid', async () => {
  const { sent, camera } = await openComponent(
    <Form page="consumer_purchase_info_page" />,
    inviter,
  );
  await leave(name);
  enter(name, 'fri end 88');
  await leave(name);
  expect(field(name)).toHaveDisplayValue('FRIEND88');
  expect(shows(/own invitation code/)).toBe(true);
  await leave(name);
  camera.willScan('Fr 1');
  await press('Scan a code');
  expect(field(name)).toHaveDisplayValue('Fr 1');
  expect(sent('invite/validate').map(({ body }) => body.inviteCode)).toEqual(['FRIEND88', 'Fr 1']);
});
