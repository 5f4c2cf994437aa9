/*
 * Combines the retailers among a programme's users with shops generated from district data. Each
 * district gets one shop for each name pattern, and a generated shop's details derive from its
 * running number and its district, so they are repeatable.
 */
import { badgeFlag, type NearbyRetailer, type RetailerInfo } from '@/contract/locator';

import { users } from '../shared/people';
import { perMarket, type Programme } from '../shared/programme';
import { shopData } from './districts';

/**
 * The distance is left out because it depends on where the searcher is.
 */
export type Shop = RetailerInfo & Omit<NearbyRetailer, 'distance'>;

/** All retailers of a market: those with an account first, then the generated ones. */
export const retailers = (programme: Programme): Shop[] => [
  ...users(programme).flatMap((user) => {
    if (user.role !== 'RETAILER') return [];
    const { id, retailerId, name, displayName, phone, address, city, postalCode } = user.retailer;
    const { ralloMobile, latitude, longitude, caseAbility } = user.retailer;
    const place = { address1: address, city, postalCode, latitude, longitude };
    const phones = { telPhone: phone, ralloMobile };
    return { id, retailerId, name: displayName ?? name, ...place, ...phones, caseAbility };
  }),
  ...otherShops(programme),
];

const otherShops = perMarket(({ market }): Shop[] => {
  const { names, address, phone, districts } = shopData[market];
  return districts.flatMap(([district, street, city, postalCode, latitude, longitude], place) =>
    names.map((pattern, own) => {
      // Runs from 1 without gaps. With three names, the second shop of the third district is 2 * 3
      // + 1 + 1 = 8.
      const number = place * names.length + own + 1;
      const name = pattern.replace('*', district);
      // Scatters the shops over a kilometre or two, the same way on every start.
      const [angle, reach] = [number * 2.4, 0.004 + ((number * 7) % 10) * 0.0009];
      // Remainders of the number create the special cases: 3 and 13 have a separate display name,
      // 4 and 14 no phone, 5 and 25 no position, and 6 and 16 a different user type.
      return {
        id: 500 + number,
        retailerId: String(200_000 + number),
        ...(number % 10 === 3 ? { name: `${name} Co., Ltd.`, displayName: name } : { name }),
        address1: address(((number * 37) % 180) + 2, street, district),
        city,
        postalCode,
        telPhone: number % 10 === 4 ? undefined : phone + String(1000 + number * 111),
        ...(number % 20 !== 5 && {
          latitude: Number((latitude + reach * Math.sin(angle)).toFixed(6)),
          longitude: Number((longitude + reach * Math.cos(angle)).toFixed(6)),
        }),
        caseAbility: number % 10 !== 2,
        userType: number % 10 === 6 ? badgeFlag + 1 : 1,
      };
    }),
  );
});
