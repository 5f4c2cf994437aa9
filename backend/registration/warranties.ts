import { type Market } from '@/services/marketTable';

import { patterns } from './products';

/** One of the tyre maker's warranty programmes. Cases are filed under a programme. */
export interface Warranty {
  id: number;
  type: 'RH' | 'SG' | '60D' | '90D' | 'EW' | 'TT';
  name: string;
  description: string | null;
  /** How many days the warranty lasts after the registration. */
  days: number;
  /** The name of a picture in `home/pictures`. */
  logo: string;
}

const roadHazard: Warranty = {
  id: 1,
  type: 'RH',
  name: 'Road Hazard',
  description: 'Punctures, cuts and impacts that can’t be repaired',
  days: 365,
  logo: 'wet-track',
};

const satisfaction: Warranty = {
  id: 2,
  type: 'SG',
  name: '30 Day Satisfaction',
  description: null,
  days: 30,
  logo: 'open-road',
};

const truckService: Warranty = {
  id: 901,
  type: 'TT',
  name: 'Truck Tyre Service',
  description: null,
  days: 730,
  logo: 'new-wheel',
};

const japanese: Warranty[] = [
  { ...satisfaction, id: 3, type: '60D', name: '60日満足保証', days: 60 },
  { ...satisfaction, id: 4, type: '90D', name: '90日満足保証', days: 90 },
  { ...roadHazard, name: 'パンク補償', description: '修理できないパンクや損傷' },
  { id: 5, type: 'EW', name: '延長保証', description: null, days: 1095, logo: 'new-wheel' },
];

export const warrantiesOf = (market: Market): Warranty[] =>
  market === 'JP'
    ? japanese
    : [roadHazard, satisfaction, ...(market === 'IN' ? [truckService] : [])];

export const hasProgramme = (pattern?: string | null): boolean =>
  !patterns.find((known) => known.pattern === pattern)?.withoutProgramme;

/** The warranties that a new tyre gets. In JP one pattern gets 90 days and the others 60. */
export function warrantiesFor(
  market: Market,
  { pattern, truck }: { pattern?: string | null; truck: boolean },
): Warranty[] {
  if (!hasProgramme(pattern)) return [];
  if (truck) return [roadHazard, truckService];
  const others = ['TT', pattern === 'ECOLINE 3' ? '60D' : '90D'];
  return warrantiesOf(market).filter(({ type }) => !others.includes(type));
}
