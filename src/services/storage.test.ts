import AsyncStorage from '@react-native-async-storage/async-storage';

import {
  addAsyncStorageListener,
  getStoreData,
  removeItems,
  storeData,
  storedRecord,
} from './storage';

test('a read sees what was asked for before it, however slow the store is', async () => {
  const setItem = AsyncStorage.setItem as jest.Mock;
  const real = setItem.getMockImplementation();
  setItem.mockImplementationOnce(async (key: string, value: string) => {
    await new Promise((done) => setTimeout(done, 20));
    return real?.(key, value);
  });
  void storeData('draft', { plate: 'A' });
  expect(await getStoreData('draft')).toEqual({ plate: 'A' });
  removeItems(['draft']);
  expect(await getStoreData('draft')).toBeNull();
  expect(await AsyncStorage.getItem('draft')).toBeNull();
});

test('what another tab writes or removes changes nothing that this one has stored or read', async () => {
  await AsyncStorage.setItem('read', '"mine"');
  await getStoreData('read');
  await storeData('written', 'mine');
  removeItems(['removed']);
  const all = () => Promise.all(['read', 'written', 'removed'].map(getStoreData));
  await all();
  expect(await AsyncStorage.getItem('written')).toBe('"mine"');

  for (const key of ['read', 'written', 'removed']) await AsyncStorage.setItem(key, '"other"');
  expect(await all()).toEqual(['mine', 'mine', null]);
  expect(await storedRecord('written').read()).toBe('other');
  await AsyncStorage.clear();
  expect(await all()).toEqual(['mine', 'mine', null]);
});

test('nothing leaves the earlier value; 0 and false are values', async () => {
  await storeData('n', 0);
  await storeData('n', null);
  expect(await getStoreData('n')).toBe(0);
  await storeData('n', false);
  expect(await getStoreData('n')).toBe(false);
});

test('a record that cannot be read counts as none, and harms no later operation', async () => {
  await AsyncStorage.setItem('broken', '{"a":');
  expect(await getStoreData('broken')).toBeUndefined();
  await storeData('broken', 1);
  expect(await getStoreData('broken')).toBe(1);
});

test('listeners hear the JSON text of writes only, until they end', async () => {
  const heard: string[] = [];
  const end = addAsyncStorageListener('local_language', (json) => heard.push(json));
  await storeData('local_language', { id: 1, code: 'ja' });
  removeItems(['local_language']);
  end();
  await storeData('local_language', { id: 2, code: 'th' });
  expect(heard).toEqual(['{"id":1,"code":"ja"}']);
});
