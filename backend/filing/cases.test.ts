import { markets, marketTable } from '@/services/marketTable';

import { registeredTyres, vehicles } from '../registration/registrations';
import { phones } from '../shared/users';
import { cases } from './cases';

test.each(markets)('%s: the examples can be told apart and entered in its forms', (market) => {
  const programme = { market };
  const { mobileFormat, plateFormat } = marketTable[market];
  const distinct = (values: unknown[]) => expect(new Set(values).size).toBe(values.length);
  distinct(registeredTyres(programme).map(({ id }) => id));
  distinct(vehicles(programme).map(({ plateNumber }) => plateNumber));
  distinct(cases(programme).map(({ id }) => id));
  expect(cases(programme).filter(({ caseNumber }) => !/^\d{8}$/.test(caseNumber))).toEqual([]);
  expect(Object.values(phones[market]).filter((phone) => !mobileFormat.test(phone))).toEqual([]);
  if (!plateFormat) return;
  expect(vehicles(programme).filter(({ plateNumber }) => !plateFormat.test(plateNumber))).toEqual(
    [],
  );
});
