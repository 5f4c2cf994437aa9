/*
 * Covers the order and caching rules of the storage helpers. The tests go through the helpers for
 * what this tab does, and straight to `AsyncStorage` for what happens behind their back. Since the
 * helpers queue their operations, awaiting a later one also waits for those started before it.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import {
  addAsyncStorageListener,
  getStoreData,
  removeItems,
  storeData,
  storedRecord,
} from './storage';

test('a read sees earlier writes and removals, however slow storage is', async () => {
  const setItem = AsyncStorage.setItem as jest.Mock;
  const real = setItem.getMockImplementation();
  // Slows down a single write by 20 ms; without the queue, the read that follows would overtake it
  // and find nothing.
  setItem.mockImplementationOnce(async (key: string, value: string) => {
    await new Promise((done) => setTimeout(done, 20));
    return real?.(key, value);
  });
  // Not awaited on purpose: the next read has to wait for this write by itself.
  void storeData('draft', { plate: 'A' });
  expect(await getStoreData('draft')).toEqual({ plate: 'A' });
  removeItems(['draft']);
  expect(await getStoreData('draft')).toBeNull();
  expect(await AsyncStorage.getItem('draft')).toBeNull();
});

test('another tab’s writes and removals do not change values that this tab has stored or read', async () => {
  await AsyncStorage.setItem('read', '"mine"');
  await getStoreData('read');
  await storeData('written', 'mine');
  removeItems(['removed']);
  const all = () => Promise.all(['read', 'written', 'removed'].map(getStoreData));
  // Makes sure that the queued removal has finished before the other tab's writes begin.
  await all();
  expect(await AsyncStorage.getItem('written')).toBe('"mine"');

  // Writing past the helpers plays the other tab, as this tab's own copies aren't updated.
  for (const key of ['read', 'written', 'removed']) await AsyncStorage.setItem(key, '"other"');
  expect(await all()).toEqual(['mine', 'mine', null]);
  // `storedRecord` skips those copies, so it sees the other tab's value.
  expect(await storedRecord('written').read()).toBe('other');
  await AsyncStorage.clear();
  expect(await all()).toEqual(['mine', 'mine', null]);
});

test('storing null keeps the earlier value, while 0 and false are stored', async () => {
  await storeData('n', 0);
  await storeData('n', null);
  expect(await getStoreData('n')).toBe(0);
  await storeData('n', false);
  expect(await getStoreData('n')).toBe(false);
});

test('invalid JSON is read as undefined and does not break later operations', async () => {
  await AsyncStorage.setItem('broken', '{"a":');
  expect(await getStoreData('broken')).toBeUndefined();
  await storeData('broken', 1);
  expect(await getStoreData('broken')).toBe(1);
});

test('listeners get the JSON of writes only, until they unsubscribe', async () => {
  const received: string[] = [];
  const end = addAsyncStorageListener('local_language', (json) => received.push(json));
  await storeData('local_language', { id: 1, code: 'ja' });
  // This removal is queued before `end` runs, yet adds nothing to `received`.
  removeItems(['local_language']);
  end();
  await storeData('local_language', { id: 2, code: 'th' });
  expect(received).toEqual(['{"id":1,"code":"ja"}']);
});
