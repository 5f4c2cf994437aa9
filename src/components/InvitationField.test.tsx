/*
 * Tests when the invitation field appears and how often it asks the service to check a code. Each
 * test mounts the field in `Form`, drives it by typing, blurring and scanning, and then compares
 * the recorded requests with the expected ones.
 */
import { fireEvent } from '@testing-library/react-native';
import { useState } from 'react';

import {
  actAndSettle,
  answering,
  enter,
  field,
  leave,
  openComponent,
  press,
  shows,
  unreachable,
} from '@/testing';

import { runTopBackAction } from './backActions';
import { InvitationField } from './InvitationField';

/**
 * Holds the code, since the field is controlled and shows only what its parent passes back.
 */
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
  // The new key remounts the form on each visit. The second visit must reuse the first one's
  // answer, as the list below has the consumer page only once.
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
  // Blurring an empty field sends nothing, because the empty code equals the initial `checked`
  // value.
  await leave(name);
  enter(name, 'fri end 88');
  await leave(name);
  // A typed code loses its spaces and is capitalised before the check, whereas the scanned "Fr 1"
  // below is kept and sent as it is.
  expect(field(name)).toHaveDisplayValue('FRIEND88');
  expect(shows(/own invitation code/)).toBe(true);
  await leave(name);
  camera.willScan('Fr 1');
  await press('Scan a code');
  expect(field(name)).toHaveDisplayValue('Fr 1');
  expect(sent('invite/validate').map(({ body }) => body.inviteCode)).toEqual(['FRIEND88', 'Fr 1']);
});

test('checks a code again if it is scanned again, or left again after there was no network', async () => {
  const { sent, camera, fail } = await openComponent(
    <Form page="consumer_purchase_info_page" />,
    inviter,
  );
  // The failed check clears `checked`, so leaving the field again sends the same code a second
  // time.
  fail(unreachable('invite/validate', 1));
  enter(name, 'FRIEND88');
  await leave(name);
  await actAndSettle(runTopBackAction);
  await leave(name);
  expect(shows(/own invitation code/)).toBe(true);
  camera.willScan('FRIEND88');
  await press('Scan a code');
  // The failed check, the repeat on blur and the scan make three. A scan skips the comparison with
  // `checked`.
  expect(sent('invite/validate')).toHaveLength(3);
});

test("doesn't check a code again because the check of an earlier one has failed late", async () => {
  const { sent, fail } = await openComponent(<Form page="consumer_purchase_info_page" />, inviter);
  fail({ ...unreachable('invite/validate', 1), delay: 100 });
  enter(name, 'EARLIER');
  // Blurs without waiting, so this check is still pending when the next code is entered.
  fireEvent(field(name), 'blur');
  enter(name, 'FRIEND88');
  await leave(name);
  // Would send a third request if the late failure had cleared `checked`, which by then belongs to
  // "FRIEND88".
  await leave(name);
  expect(sent('invite/validate').map(({ body }) => body.inviteCode)).toEqual([
    'EARLIER',
    'FRIEND88',
  ]);
});
