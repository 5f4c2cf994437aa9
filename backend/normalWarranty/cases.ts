import { CaseStatus } from '@/contract/cases';
import { type NormalWarrantyRow, type NormalWarrantyTyre } from '@/contract/normalWarranty';

import { examplePlate } from '../registration/examples';
import { seededUser } from '../shared/people';
import { newId, perMarket, type Programme } from '../shared/programme';
import { daysFrom } from '../shared/time';

/** A stored normal-warranty case. Its picture URLs may be paths without a host. */
export interface WarrantyCase extends NormalWarrantyRow {
  retailerId: number;
  /** The tyres were never driven: there is no customer and no vehicle. */
  zeroMiles: boolean;
}

/** Newest first. */
export const warrantyCases = perMarket<WarrantyCase[]>((programme) => [
  ...Array.from({ length: 23 }, (_, place) => example(programme, 4001 + place, false)),
  ...Array.from({ length: 3 }, (_, place) => example(programme, 5001 + place, true)),
]);

/** Stores a new case. The caller must check that it is complete. */
export function fileWarrantyCase(
  programme: Programme,
  sent: Omit<WarrantyCase, 'id' | 'caseNumber' | 'status' | 'createdAt'>,
): WarrantyCase {
  const id = newId(programme);
  const filed = {
    ...sent,
    id,
    caseNumber: String(40_000_000 + id),
    status: CaseStatus.IN_PROGRESS,
    createdAt: new Date().toISOString(),
  };
  warrantyCases(programme).unshift(filed);
  return filed;
}

/** Builds a seeded case. Its status and its number of tyres (one to three) depend on `number`. */
function example(programme: Programme, number: number, zeroMiles: boolean): WarrantyCase {
  const place = (number % 1000) - 1;
  const { market } = programme;
  const { name, phone } = seededUser(programme, 'fleetCustomer').customer!;
  const status = [CaseStatus.IN_PROGRESS, CaseStatus.COMPLETED, CaseStatus.PAID][place % 3];
  return {
    id: 800_000 + number,
    caseNumber: `8${number}001`,
    ochComplaintNumber: status === CaseStatus.IN_PROGRESS ? undefined : `OCH${number}`,
    status,
    createdAt: daysFrom(Date.now(), -1 - place),
    retailerId: seededUser(programme, 'retailer').retailer!.id,
    zeroMiles,
    ...(!zeroMiles && {
      customerName: name,
      phone,
      customer: { name, phone },
      plateNumber: examplePlate(market, number),
      mileage: 18_400,
      customerVehicle: { manufacturerName: 'Aldera', modelName: 'Serra' },
    }),
    normalWarrantyCaseItems: exampleTyres.slice(0, [3, 1, 2][place % 3]).map((tyre, wheel) => ({
      ...tyre,
      productId: `800${number}00${wheel + 1}`,
      removeReason: market === 'TW' ? '胎邊凸起' : 'Bulge in the sidewall',
    })),
  };
}

const exampleTyres = ['MV1T2055', 'MV4C1956', 'MVX12345'].map((productDot): NormalWarrantyTyre => ({
  productDot,
  dotWeek: '1224',
  productPattern: 'ECOLINE 3',
  productSection: '205',
  productAspect: '55',
  productRim: '16',
  normalWarrantyCaseItemEvidences: [
    { imageUrl: '/examples/whole-tyre.jpg' },
    { imageUrl: '/examples/damage.jpg' },
    { examplePhoto: '/examples/dot.jpg' },
  ],
}));
