import { CaseStatus } from '@/contract/cases';
import { RegistrationItemStatus as Status } from '@/contract/filing';
import { type Market } from '@/services/marketTable';

import { type Person } from '../shared/users';
import { type Tyre } from './registrations';

/** How a seeded tyre differs from the default, an active tyre with complete data. */
export interface ExampleTyre extends Partial<Omit<Tyre, 'id' | 'registration' | 'covers'>> {
  programmes?: 'none' | 'expired' | 'usedUp';
  /** The tyre has a case with this status. */
  case?: CaseStatus;
}

/** A seeded registration. */
export interface Example {
  /** The last digits of the plate. They are also part of the serial numbers and case numbers. */
  number: number;
  owner: Person;
  /** The user who registered the tyres. */
  by: Person;
  tyres: ExampleTyre[];
  /** Truck tyres are registered without a vehicle. */
  truck?: true;
  /** JP only: all tyres share one case. */
  oneCase?: true;
  only?: Market;
}

const four = (tyre: ExampleTyre = {}) => [tyre, tyre, tyre, tyre];

const { PENDING_TO_SUBMIT, DELETED, UNKNOWN } = CaseStatus;

const everyCaseStatus = Object.values(CaseStatus).filter(
  (status): status is CaseStatus =>
    typeof status === 'number' && status !== DELETED && status !== UNKNOWN,
);

const own = { owner: 'customer', by: 'retailer' } as const;

const withoutSerialNumber = { productId: '', internalProductId: null };

const waitsWithDot = (productDot: string | null) => ({ case: PENDING_TO_SUBMIT, productDot });

/** Newest first. backend/README.md describes what each is for. */
const examples: Example[] = [
  { ...own, number: 1001, tyres: four() },
  {
    ...own,
    number: 1002,
    tyres: [
      { programmes: 'usedUp' },
      { case: PENDING_TO_SUBMIT },
      { status: Status.EXPIRED, programmes: 'expired' },
      { programmes: 'none', productPattern: 'CITYRIDE' },
    ],
  },
  {
    ...own,
    number: 1003,
    tyres: [
      { ...withoutSerialNumber, wheelPostion: undefined },
      { status: Status.DISCARD },
      { status: Status.UNKNOWN },
      { programmes: 'expired', productDot: null, dotWeek: '' },
    ],
  },
  {
    ...own,
    number: 1004,
    by: 'employee',
    tyres: everyCaseStatus.map((status) => ({ case: status })),
  },
  { ...own, number: 1005, oneCase: true, tyres: four({ case: PENDING_TO_SUBMIT }) },
  { ...own, number: 1006, by: 'barredRetailer', tyres: four() },
  {
    ...own,
    number: 1007,
    only: 'TW',
    tyres: [Status.IN_REVIEW, Status.REVIEW_FAILED, Status.REVIEW_REFERRED].map((status) => ({
      ...withoutSerialNumber,
      status,
    })),
  },
  {
    ...own,
    number: 1008,
    only: 'IN',
    truck: true,
    tyres: [{}, { case: PENDING_TO_SUBMIT }, { case: CaseStatus.COMPLETED }],
  },
  {
    ...own,
    number: 1011,
    tyres: ['MV4C1956', 'XX0X0000', 'MVX12345', null].map(waitsWithDot),
  },
  {
    ...own,
    number: 1012,
    only: 'JP',
    oneCase: true,
    tyres: ['MV1T2055', 'XX0X0000', 'MV4C1956', 'XX0X0001'].map(waitsWithDot),
  },
  {
    ...own,
    number: 1013,
    only: 'JP',
    oneCase: true,
    tyres: four({ case: CaseStatus.COMPLETED }),
  },
  {
    ...own,
    number: 1014,
    only: 'TW',
    tyres: [{ case: CaseStatus.COMPLETED, brandName: 'OSTREL' }],
  },
  ...Array.from({ length: 45 }, (_, place): Example => {
    const status = place < 12 ? PENDING_TO_SUBMIT : everyCaseStatus[place % everyCaseStatus.length];
    const first = place < 25 ? { case: status } : {};
    return { number: 2001 + place, owner: 'fleetCustomer', by: 'retailer', tyres: [first, {}] };
  }),
  { number: 3001, owner: 'fleetCustomer', by: 'leftRetailer', tyres: four() },
  {
    number: 3002,
    owner: 'fleetCustomer',
    by: 'leftRetailer',
    tyres: [{ case: PENDING_TO_SUBMIT }],
  },
];

export const examplesOf = (market: Market) =>
  examples.filter(({ only = market }) => only === market);

const plateHeads: Record<Market, string> = {
  AU: 'RA',
  IN: 'DL1RA',
  MY: 'RAL',
  JP: '品川500ら',
  TW: 'RAL',
  KR: '50라',
  TH: 'รล',
};

export const examplePlate = (market: Market, number: number) => `${plateHeads[market]}${number}`;

/** The id of a seeded tyre. `place` is its zero-based index in the registration. */
export const exampleTyreId = (number: number, place: number) => number * 1000 + place + 1;
