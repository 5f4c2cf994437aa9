/*
 * Checks what happens to a tyre's product details and its acceptance when the serial number, or
 * the result of its look-up, changes. `open` mounts the field for a market with the sheet of the
 * first position already open, and returns getters for that tyre and for the accepted positions.
 * The tests then edit, leave the field, close or press Done, in part with a look-up that is made
 * to fail.
 */
import { t } from '@/i18n';
import { label } from '@/i18n/labels';
import { type Market } from '@/services/markets';
import { hidePrompt } from '@/services/prompt';
import {
  actAndSettle,
  enter,
  field,
  leave,
  openComponent,
  press,
  refusing,
  screen,
  shows,
} from '@/testing';
import { useState } from 'react';

import { retailerWizards } from '../retailer/markets';
import { TyresField } from './TyresField';
import { acceptedPositions, emptyWheels } from './wheels';

const serial = 'Serial Number';
/**
 * The look-up finds the pattern TOURO GT for the first number and no product for the second.
 */
const [known, unknown] = ['1000000001', '9000000009'];

async function open(market: Market) {
  const { tyres: step, defaults } = retailerWizards[market];
  const settings = { ...defaults.registration, ...defaults.product };
  let wheels = emptyWheels();
  function Step() {
    const [tyres, setTyres] = useState(emptyWheels);
    // Feeds both the component's state, which renders the field, and the outer `wheels`, which the
    // getters read.
    const change = (next: typeof tyres) => [setTyres, keep].forEach((take) => take(next));
    return <TyresField {...{ step, settings, tyres }} onChange={change} plateNumber="NEW1" />;
  }
  const keep = (next: typeof wheels) => void (wheels = next);
  const app = await openComponent(<Step />, { market, as: 'retailer', language: 'en' });
  // Both presses lead to position 1: the diagram by its name, and an empty list by filling its
  // first place. The getter `tyre` relies on that.
  await press(step.shownAs === 'wheels' ? /^Front Left/ : 'Manually Input');
  // `wheels` is replaced on each change, so these are functions that read it when called. A plain
  // value would stay at the empty map.
  return { ...app, tyre: () => wheels[1].data, accepted: () => acceptedPositions(wheels) };
}

test.each<[string, () => Promise<void>]>([
  ['looked up', () => leave(serial)],
  [
    'accepted',
    async () => {
      await press('Done');
      // An accepted tyre in the diagram reopens read-only, so Edit has to come before typing.
      await press(/^Front Left/);
      await press('Edit');
    },
  ],
])(
  'changing the serial number clears the product of a tyre that was %s',
  async (_, settleFirst) => {
    const { tyre, accepted } = await open('AU');
    enter(serial, known);
    await settleFirst();
    expect(tyre().pattern).toBe('TOURO GT');
    enter(serial, unknown);
    await press('Close');
    await press(/^Front Left/);
    await press('Done');
    expect(accepted()).toEqual([]);
    // The old product must be gone even though the sheet was closed and reopened between the
    // change and Done.
    expect(tyre()).toMatchObject({ serialNumber: unknown, pattern: '', internalProductId: null });
  },
);

test('Done stays open when the look-up has replaced what was chosen by hand', async () => {
  const { accepted } = await open('AU');
  await press(/Pattern/, 'combobox');
  await press('ECOLINE 3', 'radio');
  enter(serial, known);
  await press('Done');
  // Done notes the details on screen, runs the look-up and compares. ECOLINE 3 has given way to
  // TOURO GT, so it prompts and accepts nothing; the second Done loses nothing and goes through.
  expect([accepted(), shows('TOURO GT'), shows(label('detailsChanged'))]).toEqual([[], true, true]);
  await press('Done');
  expect(accepted()).toEqual(['1']);
});

test('an edit that is closed without a change leaves the tyre accepted', async () => {
  const { accepted } = await open('AU');
  enter(serial, known);
  await press('Done');
  await press(/^Front Left/);
  await press('Edit');
  await leave(serial);
  await press('Close');
  // The data still equals what the sheet was opened with, so the acceptance holds. Positions are
  // compared as strings, hence '1' for `wheels[1]`.
  expect(accepted()).toEqual(['1']);
});

test('a failed look-up shows an error, is retried, and keeps what was chosen by hand', async () => {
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
  // One request came from leaving the field and one from Done, so a failed look-up isn't kept as
  // an answer.
  expect(sent('product/info')).toHaveLength(2);
  expect(tyre().pattern).toBe(pattern);
});

test.each<Market>(['AU', 'TW'])(
  '%s: while the look-up fails, a tyre can be entered by hand',
  async (market) => {
    const { fail, tyre, accepted } = await open(market);
    fail(refusing('product/info', 500, 'Catalogue down.'));
    enter(serial, known);
    await press('Done');
    expect([shows('Catalogue down.'), accepted()]).toEqual([true, []]);
    await actAndSettle(hidePrompt);

    await press(/Pattern/, 'combobox');
    await press(/TOURO GT/, 'radio');
    await press(t('register_tyre.step_three.cartyre.SAR.section'), 'combobox');
    for (const size of ['205', '55', '16']) await press(size, 'radio');
    await press(t('confirm'));
    await press('Done');
    // Done reports a failed look-up but still runs the rules, and these pass now that pattern and
    // size are filled in.
    expect(accepted()).toEqual(['1']);
    expect(tyre()).toMatchObject({ serialNumber: known, internalProductId: null });
  },
);
