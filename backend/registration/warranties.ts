import { type Market } from '@/services/marketTable';

import { patterns } from './products';

/** A warranty programme of the tyre maker: what a case is filed under. */
export interface Warranty {
  id: number;
  type: 'RH' | 'SG' | '60D' | '90D' | 'EW' | 'TT';
  name: string;
  description: string | null;
  /** For how many days after the registration it runs. */
  days: number;
  /** The name of one of the home's pictures. */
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

/** Those that a new tyre gets. In JP one pattern has ninety days where the others have sixty. */
export function warrantiesFor(
  market: Market,
  { pattern, truck }: { pattern?: string | null; truck: boolean },
): Warranty[] {
  if (!hasProgramme(pattern)) return [];
  if (truck) return [roadHazard, truckService];
  const others = ['TT', pattern === 'ECOLINE 3' ? '60D' : '90D'];
  return warrantiesOf(market).filter(({ type }) => !others.includes(type));
}
