import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { OverlayHost } from '@/components/Overlay';
import { PromptBox } from '@/components/PromptBox';
import { type Market } from '@/services/marketTable';
import { usePrompt } from '@/services/prompt';
import { queries } from '@/services/queries';
import { setLogin } from '@/services/session';

import { createService } from '../../../../backend/app';
import { clientOf } from '../../../../backend/testClient';
import { retailerWizards } from '../retailer/markets';
import { TyresField } from './TyresField';
import { type WheelMap } from './types';
import { acceptedPositions, emptyWheels } from './wheels';

const metrics = {
  frame: { x: 0, y: 0, width: 375, height: 812 },
  insets: { top: 0, bottom: 0, left: 0, right: 0 },
};

let wheels: WheelMap;

function Step({ market }: { market: Market }) {
  const { tyres: step, defaults } = retailerWizards[market];
  const [tyres, setTyres] = useState(emptyWheels);
  const prompt = usePrompt();
  const settings = { ...defaults.registration, ...defaults.product, check_program: true };
  const change = (next: WheelMap) => {
    wheels = next;
    setTyres(next);
  };
  return (
    <SafeAreaProvider initialMetrics={metrics}>
      <TyresField {...{ step, settings, tyres }} onChange={change} plateNumber="NEW1" />
      <OverlayHost />
      {prompt && <PromptBox prompt={prompt} />}
    </SafeAreaProvider>
  );
}

async function openStep(market: Market) {
  const service = createService({ market });
  globalThis.fetch = async (address, init) => service.request(String(address), init);
  const { data } = await clientOf(service, 'AU').signInAs('retailer');
  setLogin(data);
  render(<Step market={market} />);
}

afterEach(() => queries.clear());

const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
const serial = () => screen.getByLabelText('Serial Number');
const enter = (text: string) => fireEvent.changeText(serial(), text);
const accepted = () => acceptedPositions(wheels).map((place) => wheels[place].data.serialNumber);

test('a tyre of a wheel is accepted, shown, and changed only by being accepted anew', async () => {
  await openStep('AU');
  press(/^Front Left/);
  enter('1000000001');
  press('Done');
  await waitFor(() => expect(accepted()).toEqual(['1000000001']));

  press(/^Front Left/);
  expect(serial().props.editable).toBe(false);
  press('Edit');
  enter('2000000002');
  press('Close');
  expect(accepted()).toEqual([]);
  // What was entered is there again.
  press(/^Front Left/);
  expect(serial().props.value).toBe('2000000002');
});

test('closing the sheet of a listed tyre leaves it as it was accepted', async () => {
  await openStep('MY');
  press('Manually Input');
  enter('1000000001');
  press('Done');
  await waitFor(() => expect(accepted()).toEqual(['1000000001']));
  press('Edit');
  enter('5000000005');
  press('Close');
  expect(accepted()).toEqual(['1000000001']);
});

test('a tyre whose sheet is closed while it is being checked is not accepted', async () => {
  await openStep('MY');
  const ask = globalThis.fetch;
  let answer = () => {};
  const held = new Promise<void>((resolve) => (answer = resolve));
  globalThis.fetch = async (address, init) => {
    if (String(address).includes('program/check')) await held;
    return ask(address, init);
  };
  press('Manually Input');
  enter('1000000001');
  press('Done');
  await waitFor(() => expect(wheels[1].data.pattern).not.toBe(''));
  press('Close');
  answer();
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  expect(accepted()).toEqual([]);
});

test('a tyre without a programme is accepted when the retailer says so', async () => {
  await openStep('AU');
  press(/^Rear Right/);
  enter('4000000001');
  press('Done');
  press(await screen.findByText(/not eligible for free warranty/).then(() => 'Cancel'));
  expect(accepted()).toEqual([]);
  press('Done');
  press(await screen.findByText(/not eligible for free warranty/).then(() => 'OK'));
  expect(accepted()).toEqual(['4000000001']);
});
