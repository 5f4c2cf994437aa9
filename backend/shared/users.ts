/*
 * Builds the people and stores that a market starts with. `seedUsers` takes the market's texts
 * from `seeds` and its numbers from `phones`, places the stores around the map centre, and returns
 * all users in one list. Ids and roles are the same in each market, so one test can run against
 * all of them. The first retailer and the first customer serve as templates that later entries
 * spread and override.
 */
import { type RetailerProfile } from '@/contract/account';
import { type Customer } from '@/contract/session';
import { type Market, marketTable } from '@/services/marketTable';

import { type User } from './people';

/**
 * Adds one digit to `start`, or replaces its last digit with two, so that a market's numbers all
 * have the same length. '40000000' gives '400000001' for the retailer and '4000000' + '42' =
 * '400000042' for secondCustomer. This needs a `start` that ends in 0: if it ended in 4, employee
 * and secondCustomer would get the same number, and sign-in finds a user by number.
 */
const numbers = (start: string) => ({
  retailer: `${start}1`,
  employee: `${start}2`,
  customer: `${start}3`,
  /** A retailer who has received one warning. */
  warnedRetailer: `${start}4`,
  /** A customer who has won campaign rewards. */
  winner: `${start}5`,
  /** A retailer who has notices to read. */
  reader: `${start}6`,
  /** The customer who owns the vehicle without a model. */
  secondCustomer: `${start.slice(0, -1)}42`,
  /** A customer whose vehicles and cases fill several pages. */
  fleetCustomer: `${start.slice(0, -1)}51`,
  /** A retailer, and an employee of the first retailer, who may not handle cases. */
  barredRetailer: `${start.slice(0, -1)}52`,
  barredEmployee: `${start.slice(0, -1)}53`,
  /** A retailer who no longer takes part in the programme. */
  leftRetailer: `${start.slice(0, -1)}54`,
});

/** The phone numbers of the seeded users, by market. */
export const phones: Record<Market, ReturnType<typeof numbers>> = {
  AU: numbers('40000000'),
  IN: numbers('900000000'),
  MY: numbers('12000000'),
  JP: numbers('900000000'),
  TW: numbers('90000000'),
  KR: numbers('0100000000'),
  TH: numbers('80000000'),
};

/**
 * A name added to `numbers` becomes part of this type, and the test client can then sign in with
 * it.
 */
export type Person = keyof (typeof phones)[Market];

interface Seed {
  /**
   * Becomes the first retailer's displayName, while `owner` becomes its name. The other stores use
   * one text for both.
   */
  store: string;
  /** A store that has not linked a mobile number yet. */
  newStore: string;
  warnedStore: string;
  readingStore: string;
  barredStore: string;
  leftStore: string;
  /**
   * A company name, but seeded as a customer.
   */
  fleet: string;
  /**
   * A second employee of the first store, seeded with caseAbility false.
   */
  trainee: string;
  owner: string;
  employee: string;
  customer: string;
  winner: string;
  secondCustomer: string;
  /**
   * Address, city and postal code are the same for all of a market's stores and customers; only
   * the stores' map positions differ.
   */
  address: string;
  city: string;
  postalCode: string;
}

/**
 * The Record type makes the compiler reject a missing market or a missing text. Postal codes hold
 * digits only, such as 1050011 for JP.
 */
const seeds: Record<Market, Seed> = {
  AU: {
    store: 'Kingston Tyre & Auto',
    newStore: 'Belconnen Tyre Centre',
    warnedStore: 'Fyshwick Wheels',
    readingStore: 'Gungahlin Tyres',
    barredStore: 'Woden Tyre Service',
    leftStore: 'Dickson Tyres',
    fleet: 'Capital Cabs',
    trainee: 'Ethan Clarke',
    owner: 'Megan Walsh',
    employee: 'Liam Foster',
    customer: 'Olivia Bennett',
    winner: 'Noah Taylor',
    secondCustomer: 'Jack Thompson',
    address: '32 Wentworth Avenue, Kingston ACT',
    city: 'Canberra',
    postalCode: '2604',
  },
  IN: {
    store: 'Sharma Tyre House',
    newStore: 'Lajpat Nagar Wheels',
    warnedStore: 'Karol Bagh Tyres',
    readingStore: 'Saket Tyre Point',
    barredStore: 'Dwarka Tyre Service',
    leftStore: 'Rohini Tyres',
    fleet: 'Capital Cabs',
    trainee: 'Rohan Gupta',
    owner: 'Rajesh Sharma',
    employee: 'Amit Verma',
    customer: 'Priya Nair',
    winner: 'Arjun Mehta',
    secondCustomer: 'Vikram Singh',
    address: '14 Janpath Road, Connaught Place',
    city: 'New Delhi',
    postalCode: '110001',
  },
  MY: {
    store: 'Kedai Tayar Bangsar',
    newStore: 'Cheras Tyre & Service',
    warnedStore: 'Kedai Tayar Ampang',
    readingStore: 'Kedai Tayar Subang',
    barredStore: 'Kedai Tayar Kepong',
    leftStore: 'Kedai Tayar Puchong',
    fleet: 'Teksi Ibu Kota',
    trainee: 'Hafiz Rahman',
    owner: 'Tan Wei Ming',
    employee: 'Ahmad Faizal',
    customer: 'Nurul Aisyah',
    winner: 'Lim Mei Ling',
    secondCustomer: 'Lim Siew Ling',
    address: '27 Jalan Telawi 3, Bangsar',
    city: 'Kuala Lumpur',
    postalCode: '59100',
  },
  JP: {
    store: '芝公園タイヤサービス',
    newStore: '品川タイヤセンター',
    warnedStore: '上野タイヤ商会',
    readingStore: '目黒タイヤ工房',
    barredStore: '中野タイヤサービス',
    leftStore: '池袋タイヤ',
    fleet: 'みなと交通',
    trainee: '山本 蓮',
    owner: '佐藤 健一',
    employee: '鈴木 大輔',
    customer: '高橋 美咲',
    winner: '田中 陽菜',
    secondCustomer: '伊藤 翔太',
    address: '港区芝公園2丁目4番1号',
    city: '東京都',
    postalCode: '1050011',
  },
  TW: {
    store: '信義輪胎行',
    newStore: '板橋輪胎館',
    warnedStore: '中和輪胎行',
    readingStore: '淡水輪胎行',
    barredStore: '士林輪胎行',
    leftStore: '松山輪胎行',
    fleet: '松仁車行',
    trainee: '黃柏翰',
    owner: '陳志明',
    employee: '林家豪',
    customer: '王怡君',
    winner: '張雅婷',
    secondCustomer: '張雅婷',
    address: '信義區松仁路58號',
    city: '臺北市',
    postalCode: '110204',
  },
  KR: {
    store: '을지로 타이어',
    newStore: '마포 타이어 센터',
    warnedStore: '강동 타이어',
    readingStore: '송파 타이어',
    barredStore: '용산 타이어',
    leftStore: '성북 타이어',
    fleet: '을지 운수',
    trainee: '한도윤',
    owner: '김민수',
    employee: '박준호',
    customer: '이서연',
    winner: '최지우',
    secondCustomer: '최지훈',
    address: '중구 을지로 30',
    city: '서울특별시',
    postalCode: '04524',
  },
  TH: {
    store: 'ธนบุรีการยาง',
    newStore: 'บางแคศูนย์ล้อ',
    warnedStore: 'ลาดพร้าวยางยนต์',
    readingStore: 'บางนาการยาง',
    barredStore: 'จตุจักรการยาง',
    leftStore: 'สาทรยางยนต์',
    fleet: 'แท็กซี่ธนบุรี',
    trainee: 'ธีรภัทร บุญมา',
    owner: 'สมชาย ใจดี',
    employee: 'วิชัย ศรีสุข',
    customer: 'สุดารัตน์ แก้วใส',
    winner: 'ณัฐพล ศรีทอง',
    secondCustomer: 'อนุชา พงษ์ไพร',
    address: '88 ถนนเพชรเกษม แขวงปากคลองภาษีเจริญ',
    city: 'กรุงเทพมหานคร',
    postalCode: '10160',
  },
};

/** The dealer code and first password of the store that has no mobile number yet. */
export const newDealer = { retailerId: '100200', password: '2468' };

/** The id of the retailer whom the programme has warned. */
export const warnedRetailer = 23;

/**
 * Makes new objects at each call, so changing one call's users doesn't affect another's. Within a
 * call some objects are shared: both employees hold the first retailer's own `store` object, so a
 * change to it shows for all three users. The spread entries are shallow copies and still share
 * localLanguage, which should be replaced on a profile rather than changed in place.
 */
export function seedUsers(market: Market): User[] {
  const seed = seeds[market];
  const { mapCentre } = marketTable[market];
  const localLanguage = { id: 1 };

  // Template for the other stores. A field added here reaches them all through the spread, so
  // whatever must be unique (ids, retailerId, numbers, email) has to be overridden in each entry.
  // The latitude is 0.002 degrees above the map centre, roughly 220 metres to the north.
  const store: RetailerProfile = {
    id: 21,
    accountId: 11,
    retailerId: '100100',
    name: seed.owner,
    displayName: seed.store,
    phone: phones[market].retailer,
    ralloMobile: phones[market].retailer,
    email: 'store@example.com',
    address: seed.address,
    city: seed.city,
    postalCode: seed.postalCode,
    latitude: mapCentre.latitude + 0.002,
    longitude: mapCentre.longitude - 0.0015,
    caseAbility: true,
    serviceCardEnabled: true,
    participateStatus: 3,
    openPointsMall: true,
    localLanguage,
  };

  // Template for the other customers, which override ids, name, phone and email. They keep
  // isCompleteProfile true, whereas a customer created by signing in with a new number starts with
  // false.
  const customer: Customer = {
    id: 41,
    accountId: 13,
    name: seed.customer,
    phone: phones[market].customer,
    email: 'customer@example.com',
    address: seed.address,
    city: seed.city,
    postalCode: seed.postalCode,
    isCompleteProfile: true,
    localLanguage,
  };

  // Uses `id` for both the account and the retailer, so it must be free in both series. Id 52
  // gives retailerId '105200', a latitude 52 / 2000 = 0.026 below the centre and a longitude (52 -
  // 51) / 100 = 0.01 above it. `own` is spread last and so wins over the template and the computed
  // fields.
  const otherStore = (
    id: number,
    name: string,
    phone: string,
    own: Partial<RetailerProfile>,
  ): User => ({
    role: 'RETAILER',
    account: { id },
    retailer: {
      ...store,
      id,
      accountId: id,
      retailerId: `10${id}00`,
      name,
      displayName: name,
      phone,
      ralloMobile: phone,
      email: `store-${id}@example.com`,
      latitude: mapCentre.latitude - id / 2000,
      longitude: mapCentre.longitude + (id - 51) / 100,
      ...own,
    },
  });

  // The store without a number sets ralloMobile to undefined explicitly, because the spread would
  // otherwise carry over the first store's number, and password sign-in accepts a store only while
  // that field is empty. Account ids are unique across all roles and needn't equal the profile's
  // id: customer 42 has account 142.
  return [
    { role: 'RETAILER', account: { id: 11 }, retailer: store },
    {
      role: 'SUBACCOUNT',
      account: { id: 12 },
      retailer: store,
      retailerSubAccount: {
        id: 31,
        name: seed.employee,
        phone: phones[market].employee,
        ralloMobile: phones[market].employee,
        caseAbility: true,
        serviceCardEnabled: true,
        localLanguage,
      },
    },
    { role: 'CUSTOMER', account: { id: 13 }, customer },
    {
      role: 'RETAILER',
      account: { id: 14 },
      retailer: {
        ...store,
        id: 22,
        accountId: 14,
        retailerId: newDealer.retailerId,
        name: seed.newStore,
        displayName: seed.newStore,
        phone: '',
        ralloMobile: undefined,
        email: 'new-store@example.com',
        latitude: mapCentre.latitude + 0.02,
        longitude: mapCentre.longitude + 0.015,
      },
    },
    {
      role: 'RETAILER',
      account: { id: 15 },
      retailer: {
        ...store,
        id: warnedRetailer,
        accountId: 15,
        retailerId: '100300',
        name: seed.warnedStore,
        displayName: seed.warnedStore,
        phone: phones[market].warnedRetailer,
        ralloMobile: phones[market].warnedRetailer,
        email: 'warned-store@example.com',
        latitude: mapCentre.latitude - 0.018,
        longitude: mapCentre.longitude - 0.02,
      },
    },
    {
      role: 'CUSTOMER',
      account: { id: 16 },
      customer: {
        ...customer,
        id: 43,
        accountId: 16,
        name: seed.winner,
        phone: phones[market].winner,
        email: 'winner@example.com',
      },
    },
    {
      role: 'RETAILER',
      account: { id: 17 },
      retailer: {
        ...store,
        id: 24,
        accountId: 17,
        retailerId: '100400',
        name: seed.readingStore,
        displayName: seed.readingStore,
        phone: phones[market].reader,
        ralloMobile: phones[market].reader,
        email: 'reading-store@example.com',
        latitude: mapCentre.latitude + 0.015,
        longitude: mapCentre.longitude - 0.024,
      },
    },
    {
      role: 'CUSTOMER',
      account: { id: 142 },
      customer: {
        ...customer,
        id: 42,
        accountId: 142,
        name: seed.secondCustomer,
        phone: phones[market].secondCustomer,
        email: 'second-customer@example.com',
      },
    },
    {
      role: 'CUSTOMER',
      account: { id: 51 },
      customer: {
        ...customer,
        id: 51,
        accountId: 51,
        name: seed.fleet,
        phone: phones[market].fleetCustomer,
        email: 'fleet@example.com',
      },
    },
    otherStore(52, seed.barredStore, phones[market].barredRetailer, { caseAbility: false }),
    {
      role: 'SUBACCOUNT',
      account: { id: 53 },
      retailer: store,
      retailerSubAccount: {
        id: 53,
        name: seed.trainee,
        phone: phones[market].barredEmployee,
        ralloMobile: phones[market].barredEmployee,
        caseAbility: false,
        localLanguage,
      },
    },
    otherStore(54, seed.leftStore, phones[market].leftRetailer, { participateStatus: 1 }),
  ];
}
