/*
 * Supplies sample data for tests: a retailer's login and a registration whose vehicle, tyres,
 * purchase and customer are filled in. Values that occur in several forms agree with each other,
 * such as the plate 'AB1234' with its halves 'AB' and '1234', or the purchase date in its three
 * formats, so a change to one form has to be made in the others too.
 */
import { type RetailerLogin } from '@/contract/session';

import { emptyWheels, withWheel } from '../tyres/wheels';
import { type RetailerRecords } from './retailerRecords';

/**
 * `account.id` and `retailer.accountId` are the same 7; 70 is the retailer's own id.
 */
export const retailerLogin: RetailerLogin = {
  token: 'secret',
  role: 'RETAILER',
  account: { id: 7 },
  retailer: { id: 70, accountId: 7, retailerId: 'D70', name: 'Tyre House', participateStatus: 3 },
};

/**
 * Used twice below: as the set that receives wheel '2', and as the source of that wheel's
 * remaining data fields.
 */
const wheels = emptyWheels();

/** A registration with every field that any market uses. */
export const fullRecords: RetailerRecords = {
  vehicle: {
    hasData: false,
    plateNumber: 'AB1234',
    plateHead: 'AB',
    plateEnd: '1234',
    categoryId: 3,
    category: 'SUV',
    brandId: 11,
    brand: 'Make',
    modelId: 12,
    model: 'Model',
    companyCar: true,
  },
  tyres: {
    km: '12000',
    photo: 'https://photos/km.jpg',
    localFile: 'https://photos/km.jpg',
    tyreData: withWheel(wheels, '2', {
      hasRegis: true,
      data: { ...wheels[2].data, serialNumber: '1234567890', pattern: 'T005', section: 205 },
    }),
  },
  purchase: {
    purchaseDate: '2024-03-05T03:00:00.000Z',
    date: '05/03/2024',
    uploadDate: '2024-03-05',
    proof: 'https://photos/invoice.jpg',
    uploadUrl: 'https://photos/invoice.jpg',
    otherComment: 'Fitted today',
    inviteCode: 'FRIEND88',
    invoiceNumber: 'INV-1',
    warrantyUrl: 'https://photos/warranty.jpg',
    purchasePrice: '400',
  },
  customer: {
    name: 'Kim',
    phone: '400000009',
    postalCode: '123456',
    city: 'Town',
    address: 'Street 1',
    consents: ['communication', 'terms'],
    checkStatus: true,
    hasData: true,
    customerId: 90,
    customerVehiclesId: 91,
    email: 'kim@example.org',
    other: {
      name: 'Lee',
      phone: '400000008',
      postalCode: '',
      city: '',
      address: '',
      hasData: false,
    },
  },
};
