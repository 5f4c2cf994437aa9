/*
 * Runs a two-step flow inside a real navigation container and works it as a user would: type a
 * plate, press the buttons, go back. `Flow` joins real records and `useFlow` to mocked draft
 * requests, so the tests can read what was saved, loaded or removed, and under which id. The
 * mocks, the stored entries and the navigation reference are shared by the tests, so the clean-up
 * after each one matters. The last test opens a registration page of the app instead.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';

import { runTopBackAction } from '@/components/backActions';
import { TextInput } from '@/components/TextInput';
import { rootNavigation } from '@/services/navigation';
import { hidePrompt } from '@/services/prompt';
import { clearStore, getStoreData } from '@/services/storage';
import { openPages, openScreen, shows } from '@/testing';

import { type Drafts, numberedSteps, type OpenedDraft } from './drafts';
import { retailerRegistration } from './onDevice';
import { OpeningPage } from './OpeningPage';
import { createRecords, useRecord } from './records';
import { StepPage } from './StepPage';
import { useFlow } from './useFlow';

/**
 * `patch` changes just the plate, so `make` keeps its value here: after typing AB1 the stored
 * entry is AB1 with "unknown".
 */
const empty = { vehicle: { plate: '', make: 'unknown' } };
const drafts = {
  load: jest.fn(),
  save: jest.fn(async () => 7),
  remove: jest.fn(async () => undefined),
  saved: () => 'tip',
  plateOf: ({ vehicle }) => vehicle?.plate,
} satisfies Drafts<'one' | 'two', typeof empty>;

function Flow({ opened }: { opened?: OpenedDraft }) {
  // Created once through `useState`, because `useFlow` opens the records again whenever it is
  // given another object.
  const [records] = useState(() => createRecords({ empty, kept: retailerRegistration }));
  const [{ plate }, patch] = useRecord(records, 'vehicle');
  const flow = useFlow({
    steps: { one: 'First', two: 'Second' },
    records,
    drafts: { ...drafts, opened },
  });
  // `flow.step` stays undefined until the records and the draft are loaded, and also when loading
  // fails. `flow.opening` then carries the error and the retry.
  if (!flow.step) return <OpeningPage {...flow.opening} />;
  // Keeps the order of a real submission: the draft is removed first, as in `onSuccess`, and then
  // the flow ends, as in `onDone`.
  const end = () => {
    flow.removeDraft(plate);
    flow.end('RegisterSuccess', { registrationId: 1 });
  };
  return (
    <StepPage frame={flow.frame} onContinue={flow.step === 'one' ? flow.next : end}>
      <TextInput aria-label="Plate" value={plate} onChangeText={(plate) => patch({ plate })} />
    </StepPage>
  );
}

const Stack = createNativeStackNavigator();
const Empty = () => null;
const stack = () => rootNavigation.getRootState()?.routes.map(({ name }) => name);
/**
 * The async `act` also lets promises that the press has started settle before the test goes on.
 */
const press = (name: string) =>
  act(async () => void fireEvent.press(screen.getByRole('button', { name })));
const step = (name: string) => screen.findByRole('heading', { name });

/**
 * The flow lies third, at index 2, so that there is a page between it and the home screen for the
 * end page to replace.
 */
function open(opened?: OpenedDraft) {
  const routes = ['Navigation', 'List', 'Flow'].map((name) => ({ name }));
  render(
    <NavigationContainer ref={rootNavigation} initialState={{ routes, index: 2 }}>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        {['Navigation', 'List', 'RegisterSuccess'].map((name) => (
          <Stack.Screen key={name} name={name} component={Empty} />
        ))}
        <Stack.Screen name="Flow">{() => <Flow opened={opened} />}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
}

afterEach(async () => {
  hidePrompt();
  // This forgets the calls but keeps the implementations, so `save` still resolves to 7 in the
  // next test.
  jest.clearAllMocks();
  // The stored entries outlive the rendered tree. Without this the next flow would load the plate
  // of the previous test.
  await clearStore();
});

test('Back goes one step back, and ending the flow removes its draft, its records and its pages', async () => {
  open();
  await step('First');
  fireEvent.changeText(screen.getByLabelText('Plate'), 'AB1');
  expect(await getStoreData('registerStepOne')).toEqual({ plate: 'AB1', make: 'unknown' });
  await press('Save as draft');
  await press('Continue');
  await press('Save as draft');
  // The first save has no id yet and resolves to 7. The second step passes that 7, so it updates
  // the same draft.
  expect(drafts.save.mock.calls).toEqual([
    ['one', undefined],
    ['two', 7],
  ]);

  // At the second step the removal of the page is prevented and turned into a step back, so the
  // flow stays on the stack.
  act(() => rootNavigation.goBack());
  await step('First');
  await press('Continue');
  await press('Continue');
  await waitFor(() => expect(stack()).toEqual(['Navigation', 'RegisterSuccess']));
  expect(drafts.remove).toHaveBeenCalledWith(7);
  expect([await getStoreData('registerStepOne'), await getStoreData('draftId')]).toEqual([
    null,
    null,
  ]);
});

test('each vehicle has its own draft, and submitting one leaves the others', async () => {
  open();
  await step('First');
  // The ids for the first three saves. The fourth gets the default 7, which no expectation depends
  // on.
  drafts.save.mockResolvedValueOnce(1).mockResolvedValueOnce(1).mockResolvedValueOnce(2);
  const plates = ['', 'AB 1', 'CD2', 'AB1'];
  for (const [count, plate] of plates.entries()) {
    fireEvent.changeText(screen.getByLabelText('Plate'), plate);
    await press('Save as draft');
    await waitFor(() => expect(drafts.save).toHaveBeenCalledTimes(count + 1));
    await act(async () => hidePrompt());
  }
  // The draft saved without a plate gets id 1 and is continued by AB 1. CD2 starts a new one, and
  // AB1 returns to 1, as the space doesn't count.
  expect(drafts.save.mock.calls.map(([, id]: unknown[]) => id)).toEqual([
    undefined,
    1,
    undefined,
    1,
  ]);
  fireEvent.changeText(screen.getByLabelText('Plate'), 'CD2');
  await press('Continue');
  await press('Continue');
  await waitFor(() => expect(drafts.remove.mock.calls).toEqual([[2]]));
});

test('a draft that fails to load offers a retry instead of an empty form', async () => {
  drafts.load
    .mockRejectedValueOnce(new Error('gone'))
    .mockResolvedValue({ records: { vehicle: { plate: 'CD2' } }, step: 'two' });
  // The first load is rejected and the retry succeeds. The later save must use id 3, which is set
  // only once the draft has loaded.
  open({ id: 3 });
  await screen.findByRole('alert');
  expect(screen.queryByLabelText('Plate')).toBeNull();
  await press('Try again');
  await step('Second');
  expect(screen.getByLabelText('Plate')).toHaveDisplayValue('CD2');
  await press('Save as draft');
  expect(drafts.save).toHaveBeenCalledWith('two', 3);
});

test('a draft with an unknown step number opens at the nearest step', () => {
  // Counting starts at 1, so 1 is a, 2 is b, and 7 is cut back to c. Absent numbers and those
  // below 1 give a.
  const { stepAt } = numberedSteps(['a', 'b', 'c'], 1);
  expect([undefined, null, -2, 0, 1, 2, 7].map(stepAt).join('')).toBe('aaaaabc');
});

test('the first step can’t be left while a draft is being saved', async () => {
  const { hold } = await openScreen('AuRegistrationTyre', { as: 'retailer' });
  // Keeps the save request unanswered until `respond` is called, so both ways back are tried while
  // the loading overlay is up.
  const respond = hold('save/draft');
  await press('Save as draft');
  await press('Back');
  expect([runTopBackAction(), openPages()]).toEqual([true, ['Navigation', 'AuRegistrationTyre']]);
  await respond();
  expect(shows(/successfully saved/)).toBe(true);
});
