import { type Market } from '@/services/markets';
import { enter, field, leave, openPart, press, screen, shows } from '@/testing';
import { useState } from 'react';

import { retailerWizards } from '../retailer/markets';
import { TyresField } from './TyresField';
import { acceptedPositions, emptyWheels } from './wheels';

const serial = 'Serial Number';
const [known, unknown] = ['1000000001', '9000000009'];

async function open(market: Market) {
  const { tyres: step, defaults } = retailerWizards[market];
  const settings = { ...defaults.registration, ...defaults.product };
  let wheels = emptyWheels();
  function Step() {
    const [tyres, setTyres] = useState(emptyWheels);
    const change = (next: typeof tyres) => [setTyres, keep].forEach((take) => take(next));
    return <TyresField {...{ step, settings, tyres }} onChange={change} plateNumber="NEW1" />;
  }
  const keep = (next: typeof wheels) => void (wheels = next);
  const app = await openPart(<Step />, { market, as: 'retailer', language: 'en' });
  await press(step.shownAs === 'wheels' ? /^Front Left/ : 'Manually Input');
  return { ...app, tyre: () => wheels[1].data, accepted: () => acceptedPositions(wheels) };
}

test.each<[string, () => Promise<void>]>([
  ['looked up', () => leave(serial)],
  [
    'accepted',
    async () => {
      await press('Done');
      await press(/^Front Left/);
      await press('Edit');
    },
  ],
])('another number never goes with the facts of one that was %s', async (_, settleFirst) => {
  const { tyre, accepted } = await open('AU');
  enter(serial, known);
  await settleFirst();
  expect(tyre().pattern).toBe('TOURO GT');
  enter(serial, unknown);
  await press('Close');
  await press(/^Front Left/);
  await press('Done');
  expect(accepted()).toEqual([]);
  expect(tyre()).toMatchObject({ serialNumber: unknown, pattern: '', internalProductId: null });
});

test('an edit that is closed without a change leaves the tyre accepted', async () => {
  const { accepted } = await open('AU');
  enter(serial, known);
  await press('Done');
  await press(/^Front Left/);
  await press('Edit');
  await leave(serial);
  await press('Close');
  expect(accepted()).toEqual(['1']);
});

test('a failed look-up says so, is asked again, and wipes nothing that was chosen by hand', async () => {
  const { fail, tyre, sent } = await open('TW');
  await fail({ path: 'product/info', reply: { status: 500, error: 'Internal Server Error' } });
  enter(serial, unknown);
  await leave(serial);
  expect(shows(/Server error/)).toBe(true);
  expect(field(serial)).toHaveDisplayValue(unknown);

  await press(/Pattern/, 'combobox');
  await press(screen.getAllByRole('radio')[0].props['aria-label'] ?? 'TOURO GT', 'radio');
  const { pattern } = tyre();
  expect(pattern).not.toBe('');
  await press('Done');
  expect(sent('product/info')).toHaveLength(2);
  expect(tyre().pattern).toBe(pattern);
});
