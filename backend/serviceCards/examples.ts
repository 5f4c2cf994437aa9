/*
 * Builds the card types and issued cards that each market starts with. Short `Example` entries
 * state only what is special about a card, and `cards` fills in the rest, with dates counted back
 * from the present so that the examples don’t age. The routes add to and remove from the returned
 * arrays in place, so they rely on getting the same array again for a market.
 */
import { RedemptionCategory } from '@/contract/serviceCards';
import { isoDay } from '@/services/dates';

import { seededUser } from '../shared/people';
import { perMarket } from '../shared/programme';
import { daysFrom } from '../shared/time';
import { type Person, phones } from '../shared/users';
import { type Card, type CardType } from './cards';

const [firstStore, otherStore] = [21, 24];

const type = (id: number, title: string, icon: string, color: string, gives: string): CardType => ({
  id,
  title,
  icon,
  color,
  termsConditions: `Each use is good for ${gives}.\nPlease show the card before the work begins. It can’t be exchanged for cash.`,
  retailerId: firstStore,
});

const wash = type(1, 'Car wash', 'icon07', '#257CFF', 'one wash of a passenger car');
const nitrogen = type(2, 'Nitrogen refill', 'icon02', '#FFA500', 'a refill of four tyres');
const alignment = type(3, 'Wheel alignment', 'icon03', '#950275', 'the alignment of one axle');
const rotation = type(4, 'Tyre rotation', 'icon05', '#ACFF6A', 'the rotation of four tyres');
/**
 * The store is overridden after the spread, which makes this the one type that the first store
 * doesn’t own.
 */
const battery = {
  ...type(5, 'Battery check', 'icon09', '#429500', 'one check of the battery'),
  retailerId: otherStore,
};

/** Newest first. */
export const cardTypes = perMarket(() => [wash, nitrogen, alignment, rotation, battery]);

/**
 * `used` is the number of past uses to make up, and `age` the days since the issue. Both are taken
 * out before the rest is copied into the card.
 */
type Example = Partial<Card> & { template: CardType; used?: number; age?: number };

const { universal, designated } = RedemptionCategory;

/**
 * The order matters: the position gives the id and the QR code, which the tests name. The third
 * entry, at place 2, becomes id 302 with the code CARD-100200302.
 */
const ofFirstCustomer: Example[] = [
  { template: nitrogen, times: 3 },
  { template: alignment, age: 500 },
  { template: nitrogen, used: 3, age: 40, takenAt: { category: universal, retailers: [] } },
  {
    template: alignment,
    times: 4,
    used: 1,
    age: 20,
    takenAt: { category: designated, retailers: [firstStore, otherStore, 501] },
  },
  { template: nitrogen, times: 2, used: 2, age: 100 },
  { template: alignment, suspended: true },
  { template: battery, times: 2 },
  { template: nitrogen, times: 1, age: 200, takenAt: { retailers: [] } },
];

/**
 * The first 45 are issued today, with 1 to 45 uses, and every ninth is suspended, which makes
 * five. The other four are older, and the one of 600 days has expired.
 */
const ofFleet: Example[] = [
  ...Array.from({ length: 45 }, (_, place) => ({
    template: wash,
    times: place + 1,
    suspended: place % 9 === 8,
  })),
  ...[60, 150, 300, 600].map((age) => ({ template: wash, age, used: 4 })),
];

export const cards = perMarket((programme): Card[] => {
  // Counts backwards, so a negative number lies ahead. At age 0 a card expires on `day(-365)`, in
  // 365 days; at age 500 on `day(135)`, 135 days ago.
  const day = (daysAgo: number) => daysFrom(Date.now(), -daysAgo);
  const verifiedName = seededUser(programme, 'employee').retailerSubAccount?.name;
  const cardsOf = (holder: Person, firstId: number, examples: Example[]) => {
    const customerName = seededUser(programme, holder).customer?.name ?? '';
    // `own` is spread last, so an example can replace any default, such as the 10 uses or the
    // issuing store as the only place to redeem. Past uses are five days apart, newest first:
    // three of them lie 5, 10 and 15 days back.
    return examples.map(({ used = 0, age = 0, ...own }, place): Card => ({
      id: firstId + place,
      qrCode: `CARD-100200${firstId + place}`,
      customerName,
      customerPhone: phones[programme.market][holder],
      issuedAt: new Date(day(age)),
      effectiveDate: isoDay(day(age)),
      expiration: isoDay(day(age - 365)),
      times: 10,
      uses: Array.from({ length: used }, (_, use) => ({
        verifiedName,
        verifiedAt: day(5 * (use + 1)),
      })),
      takenAt: { category: designated, retailers: [own.template.retailerId] },
      ...own,
    }));
  };
  // The ids run from 300 to 307 and from 400 to 448, so the two holders’ cards can’t clash.
  return [...cardsOf('customer', 300, ofFirstCustomer), ...cardsOf('fleetCustomer', 400, ofFleet)];
});
