/*
 * Holds the catalogue of vehicle categories, makers and models, and builds three seeded vehicles
 * per market from it. Ids follow from an entry's place in its list, so inserting or reordering
 * entries gives others a new id, and vehicles already stored would then point to the wrong one.
 * The seeding function learns the owners from a callback, and asOwner turns a customer into the
 * fields that a vehicle keeps about its owner.
 */
import { type Sent } from '@/contract/read';
import { type Customer } from '@/contract/session';
import { type Manufacturer, type VehicleCategory, type VehicleOnFile } from '@/contract/vehicles';
import { type Market } from '@/services/marketTable';

import { type Person, phones } from '../shared/users';

/**
 * The place in the list decides the id, so all markets must keep the same order: a van is 3
 * everywhere.
 */
const categoryNames: Record<Market, string[]> = {
  AU: ['Passenger car', 'SUV', 'Van'],
  IN: ['Passenger car', 'SUV', 'Van'],
  MY: ['Passenger car', 'SUV', 'Van'],
  JP: ['乗用車', 'SUV', 'バン'],
  TW: ['轎車', '休旅車', '廂型車'],
  KR: ['승용차', 'SUV', '승합차'],
  TH: ['รถยนต์นั่ง', 'รถเอสยูวี', 'รถตู้'],
};

export const categoriesOf = (market: Market): VehicleCategory[] =>
  categoryNames[market].map((name, index) => ({ id: index + 1, name }));

const others: Record<Market, string> = {
  AU: 'Others',
  IN: 'Others',
  MY: 'Others',
  JP: 'その他',
  TW: '其他',
  KR: '기타',
  TH: 'อื่น ๆ',
};

/**
 * Add makers and models at the end to keep the existing ids. Names are the same in all markets;
 * only "Others" is translated.
 */
const makers: Record<string, string[]> = {
  Aldera: ['A1', 'A3 Estate', 'Serra'],
  Brisko: ['City', 'Nomad', 'Nomad Long'],
  Kasaro: ['K5', 'K7 Hybrid', 'Miyo', 'Tama'],
  Norvik: ['Fjord', 'Skua'],
  Velta: ['Arc', 'Arc Wagon', 'Loop EV'],
};

/** The `orderIndex` that sorts "Others" last. */
const last = 2 ** 31 - 1;

/**
 * Brisko comes second, so its id is 20 and its models are 201 to 203. Model ids stay distinct
 * while a maker has at most 100 models. "Others" has the fixed ids 99 and 999, which don't move
 * when a maker is added.
 */
export const manufacturersOf = (market: Market): Manufacturer[] => [
  ...Object.entries(makers).map(([name, models], index) => ({
    id: 10 * (index + 1),
    name,
    orderIndex: index + 1,
    models: models.map((model, place) => ({
      id: 100 * (index + 1) + place + 1,
      name: model,
      orderIndex: place + 1,
    })),
  })),
  {
    id: 99,
    name: others[market],
    orderIndex: last,
    models: [{ id: 999, name: others[market], orderIndex: last }],
  },
];

/** A vehicle of the programme with its owner. */
export interface Vehicle extends Sent<VehicleOnFile> {
  /**
   * The whole plate, by which vehicles are looked up and compared. The two parts below are
   * optional extras.
   */
  plateNumber: string;
  plateHead?: string;
  plateEnd?: string;
  /** The vehicle has tyres that are still under warranty. */
  underWarranty?: boolean;
}

/** Three seeded plates per market: with complete data, without a model, and under warranty. */
const plates: Record<Market, [string, string, string]> = {
  AU: ['ABC12D', 'BKT45R', 'CXR78M'],
  IN: ['DL3CAB1234', 'MH12DE4567', 'KA05MN7890'],
  MY: ['WXY1234', 'VBN4567', 'JTR7890'],
  JP: ['品川300あ1234', '練馬500さ4567', '横浜330た7890'],
  TW: ['ABC1234', 'BKT4567', 'CXR7890'],
  KR: ['12가3456', '34나5678', '123다7890'],
  TH: ['กข1234', 'ขค4567', 'คง7890'],
};

/** The phone number of a customer who has reached the vehicle limit. */
export const fullPhone = (market: Market) => `${phones[market].customer.slice(0, -1)}9`;

type Owner = Pick<Vehicle, 'customerId' | 'customerName' | 'phone'>;

/**
 * All three vehicles take the first category, the first maker and its first model, so a change at
 * the top of the catalogue changes them too. The callback is asked once per vehicle.
 */
export function vehiclesOf(market: Market, owner: (who: Person) => Owner): Vehicle[] {
  const [category] = categoriesOf(market);
  const [maker] = manufacturersOf(market);
  const [known, withoutModel, underWarranty] = plates[market];
  const car = {
    categoryId: category.id,
    categoryName: category.name,
    manufacturerId: maker.id,
    manufacturerName: maker.name,
    modelId: maker.models[0].id,
    modelName: maker.models[0].name,
    companyCar: false,
  };
  // Spread order matters: the null model must follow the shared car data to replace it.
  return [
    {
      ...car,
      ...owner('customer'),
      customerVehiclesId: 801,
      plateNumber: known,
    },
    {
      ...car,
      modelId: null,
      modelName: null,
      ...owner('secondCustomer'),
      customerVehiclesId: 802,
      plateNumber: withoutModel,
    },
    {
      ...car,
      ...owner('winner'),
      customerVehiclesId: 803,
      plateNumber: underWarranty,
      underWarranty: true,
    },
  ];
}

/**
 * A missing name or phone becomes an empty string, while the other details stay undefined. Only
 * the fields listed here are copied, so new customer fields don't reach vehicles by themselves.
 */
export const asOwner = ({
  id,
  name = '',
  phone = '',
  email,
  city,
  postalCode,
  address,
}: Customer) => ({
  customerId: id,
  customerName: name,
  phone,
  email,
  city,
  postalCode,
  address,
});
