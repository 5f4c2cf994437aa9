import { NavigationContainer } from '@react-navigation/native';
import { notifyManager } from '@tanstack/react-query';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useEffect } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { PromptBox } from '@/components/PromptBox';
import { t, type TextKey } from '@/i18n';
import { type Market } from '@/services/marketTable';
import { setBuild } from '@/services/markets';
import { hidePrompt, usePrompt } from '@/services/prompt';
import { queries } from '@/services/queries';
import { setLogin } from '@/services/session';

import { createService } from '../../../../backend/app';
import { clientOf } from '../../../../backend/testClient';
import { retailerWizards } from './markets';
import {
  noVehicle,
  retailerRecords,
  type RetailerRecordStore,
  type VehicleRecord,
} from './retailerRecords';
import { VehicleStep } from './VehicleStep';

const metrics = {
  frame: { x: 0, y: 0, width: 375, height: 812 },
  insets: { top: 0, bottom: 0, left: 0, right: 0 },
};

const onDone = jest.fn();

function Page({ market, records }: { market: Market; records: RetailerRecordStore }) {
  useEffect(() => records.open(), [records]);
  const prompt = usePrompt();
  const wizard = retailerWizards[market];
  const frame = { steps: ['1'], current: 0, onBack: () => undefined };
  return (
    <>
      <VehicleStep {...{ wizard, records, frame, onDone }} settings={{}} />
      {prompt && <PromptBox prompt={prompt} />}
    </>
  );
}

/** The step of a market, with what has been chosen below the plate. */
async function open(market: Market, chosen: Partial<VehicleRecord> = {}) {
  setBuild({ country: market, apiUrl: `http://${market}.localhost/api/` });
  const service = createService();
  globalThis.fetch = async (address, init) => service.request(String(address), init);
  setLogin((await clientOf(service, market).signInAs('retailer')).data);
  const records = retailerRecords(retailerWizards[market]);
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <NavigationContainer>
        <Page market={market} records={records} />
      </NavigationContainer>
    </SafeAreaProvider>,
  );
  act(() => records.change({ vehicle: { ...noVehicle, ...chosen } }));
  return records;
}

notifyManager.setScheduler(queueMicrotask);
beforeEach(() => onDone.mockClear());
afterEach(() => {
  act(() => hidePrompt());
  queries.clear();
});

const plateFields = () => screen.getAllByLabelText(/^Vehicle Plate Number/);
const enter = (...parts: string[]) =>
  parts.forEach((text, part) => fireEvent.changeText(plateFields()[part], text));
const next = () => fireEvent.press(screen.getByRole('button', { name: 'Continue' }));

test('TH: a vehicle that is registered already gives way to another plate', async () => {
  const records = await open('TH');
  enter('คง', '7890');
  next();
  await screen.findByText(t('registration.error_messages.5014'));
  expect(plateFields().map(({ props }) => props.value)).toEqual(['', '']);
  expect(records.get().vehicle?.plateNumber).toBe('');
  expect(onDone).not.toHaveBeenCalled();
});

test('KR: of several categories, which nobody sees, none is guessed', async () => {
  const records = await open('KR', { brandId: 10, brand: 'Aldera', modelId: 101, model: 'A1' });
  enter('55마5555');
  next();
  await waitFor(() => expect(onDone).toHaveBeenCalled());
  expect(records.get().vehicle).toMatchObject({ plateNumber: '55마5555', brandId: 10 });
  expect(records.get().vehicle?.categoryId).toBeUndefined();
});

test.each<[Market, string[], Partial<VehicleRecord>, TextKey]>([
  ['AU', [''], {}, 'required_items_tip'],
  ['IN', ['AB-12'], {}, 'plate_number_tip'],
  ['TW', ['', ''], {}, 'plate_number_tip'],
  ['KR', ['12A3456'], {}, 'required_items_tip'],
  ['TW', ['A', '1234'], {}, 'plate_number_tip'],
  ['AU', ['NEW1'], {}, 'required_items_tip'],
  ['TH', ['ฉช', '5555'], {}, 'select_vehicle_category_tip'],
  ['TH', ['ฉช', '5555'], { categoryId: 1 }, 'brand_model_required_tip'],
  ['MY', ['NEW1'], { brandId: 10 }, 'brand_model_required_tip'],
  ['JP', ['大阪500え1111'], { brandId: 10 }, 'required_items_tip'],
])('%s doesn’t go on with %j and %j', async (market, plate, chosen, text) => {
  await open(market, chosen);
  enter(...plate);
  next();
  await screen.findByText(t(text));
  expect(onDone).not.toHaveBeenCalled();
});
