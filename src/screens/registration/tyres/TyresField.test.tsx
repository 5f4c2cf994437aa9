/*
 * Drives the tyres field through its visible labels, in the setup that a retailer of the given
 * market gets. `Step` plays the wizard: it owns the tyre map, passes it to `TyresField` and copies
 * each change into the module variable `wheels`. The tests open a step, press and type as a user
 * would, and then compare either what the screen shows or what arrived in `wheels`.
 */
import { useState } from 'react';

import { t } from '@/i18n';
import { label } from '@/i18n/labels';
import { type Market } from '@/services/marketTable';
import { enter as enterIn, field, openComponent, press, screen, shows } from '@/testing';

import { retailerWizards } from '../retailer/markets';
import { type WheelMap } from './types';
import { TyresField } from './TyresField';
import { acceptedPositions, emptyWheels } from './wheels';

/**
 * Holds the map of the latest change and isn't reset between tests, so a test must change a tyre
 * before it reads this.
 */
let wheels: WheelMap;

function Step({ market, scanOnly = false }: { market: Market; scanOnly?: boolean }) {
  const { tyres: step, defaults } = retailerWizards[market];
  const [tyres, setTyres] = useState(emptyWheels);
  // Later entries win, so the last two override whatever the market's defaults say.
  const settings = {
    ...defaults.registration,
    ...defaults.product,
    check_program: true,
    disable_barcode_input: scanOnly,
  };
  const change = (next: WheelMap) => {
    wheels = next;
    setTyres(next);
  };
  return <TyresField {...{ step, settings, tyres }} onChange={change} plateNumber="NEW1" />;
}

const openStep = (market: Market) =>
  openComponent(<Step market={market} />, { market, as: 'retailer', language: 'en' });

const serial = () => field('Serial Number');
const enter = (text: string) => enterIn('Serial Number', text);
/**
 * Built from accepted tyres only, so an unfinished or deleted tyre shows up here as a missing
 * entry.
 */
const accepted = () => acceptedPositions(wheels).map((place) => wheels[place].data.serialNumber);

test('an accepted tyre at a wheel is read-only, and must be accepted again after an edit', async () => {
  await openStep('AU');
  await press(/^Front Left/);
  enter('1000000001');
  await press('Done');
  expect(accepted()).toEqual(['1000000001']);

  await press(/^Front Left/);
  expect(serial().props.editable).toBe(false);
  await press('Edit');
  enter('2000000002');
  await press('Close');
  // Typing has already withdrawn the acceptance: the sheet reports `hasRegis` as false once the
  // data differs from the tyre it was opened with.
  expect(accepted()).toEqual([]);
  expect(shows(`Front Left: ${label('unfinishedTyre')}`)).toBe(true);
  // Reopening the sheet restores what was typed.
  await press(`Front Left, ${label('unfinishedTyre')}`);
  expect(serial().props.value).toBe('2000000002');
});

test('a wheel whose tyre was deleted has no warning, until that tyre is changed', async () => {
  const unfinished = new RegExp(label('unfinishedTyre'));
  await openStep('AU');
  await press(/^Front Left/);
  enter('1000000001');
  await press('Done');
  await press(/^Front Left/);
  await press(label('remove'));
  expect(accepted()).toEqual([]);
  // The tyre's data is still stored at this point, and the wheel is marked as `deleted` so that it
  // doesn't count as unfinished.
  expect(screen.queryByRole('button', { name: unfinished })).toBeNull();
  expect(shows(unfinished)).toBe(false);

  await press('Front Left');
  expect(serial().props.value).toBe('1000000001');
  enter('2000000002');
  await press('Close');
  // Typing passes through `change` in `TyresField`, which resets `deleted`, so the warning is
  // back.
  expect(shows(unfinished)).toBe(true);
});

// The shared market description sets `scanOnlyBySetting` for IN but not for AU, so the same
// setting blocks typing in one and has no effect in the other.
test.each([
  ['IN', false],
  ['AU', true],
] as const)('%s with `disable_barcode_input`: typing is allowed: %s', async (market, editable) => {
  await openComponent(<Step market={market} scanOnly />, {
    market,
    as: 'retailer',
    language: 'en',
  });
  await press(/^Front Left/);
  expect(serial().props.editable).toBe(editable);
});

test('an edit of a listed tyre is kept without Done, and the tyre is marked as unfinished', async () => {
  await openStep('MY');
  await press('Manually Input');
  enter('1000000001');
  await press('Done');
  await press('Edit');
  // Typing another number withdraws the acceptance and typing the old one restores it, because the
  // sheet compares the data itself and doesn't remember that there was an edit.
  enter('1000000002');
  enter('1000000001');
  await press('Close');
  expect(accepted()).toEqual(['1000000001']);

  await press('Edit');
  enter('2000000002');
  await press('Close');
  expect([accepted(), shows(label('unfinishedTyre'))]).toEqual([[], true]);
  // Another tyre doesn't take its place.
  await press('Manually Input');
  enter('1000000003');
  await press('Done');
  expect([wheels[1].data.serialNumber, accepted()]).toEqual(['2000000002', ['1000000003']]);
});

test('JP: pasting an unfinished tyre keeps what that one lacks', async () => {
  await openStep('JP');
  await press(/^Front Left/);
  await press(/Pattern/, 'combobox');
  await press('TOURO GT', 'radio');
  await press('Close');
  await press(/^Rear Left/);
  await press(/Section/, 'combobox');
  await press('205', 'radio');
  await press('Confirm');
  await press(t('register_tyre.step_two.copy_tips'));
  // Front Left was closed with a pattern but no section. Pasting skips the facts that the previous
  // tyre lacks, so the 205 chosen here isn't overwritten with an empty value.
  expect(wheels[2].data).toMatchObject({ pattern: 'TOURO GT', section: '205' });
});

test.each([
  ['closed', () => press('Close')],
  ['changed', async () => enterIn('DOT', 'QQ77')],
])('a tyre that is %s while it is being checked is not accepted', async (_, interrupt) => {
  const { hold } = await openStep('MY');
  const release = hold('program/check');
  await press('Manually Input');
  enter('2000000002');
  await press('Done');
  // The filled pattern shows that the look-up is over, so the interruption below falls into the
  // held programme check.
  expect(wheels[1].data.pattern).not.toBe('');
  await interrupt();
  await release();
  expect(accepted()).toEqual([]);
});

test('a tyre without a programme is accepted after the retailer confirms', async () => {
  await openStep('AU');
  await press(/^Rear Right/);
  enter('4000000001');
  await press('Done');
  // This rule's error is a warning, so the sheet asks for confirmation where other errors would be
  // shown at a field.
  expect(shows(/not eligible for free warranty/)).toBe(true);
  await press('Cancel');
  expect(accepted()).toEqual([]);
  await press('Done');
  expect(shows(/not eligible for free warranty/)).toBe(true);
  await press('OK');
  expect(accepted()).toEqual(['4000000001']);
});
