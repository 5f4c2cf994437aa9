import {
  type Product,
  type ProgrammeCheck,
  type SerialRecord,
  type TyrePattern,
} from '@/contract/registration';

import { deviceInfo } from './device';
import { get, path, post } from './requests';
import { accountId, login, userId } from './session';

/** The product of a serial number; no data when the number isn't known. */
export const getProduct = (serialNumber: string) =>
  get<Product | null>(path`account/${accountId()}/product/info?productId=${serialNumber}`);

/** The service programme of a truck tyre: registrations send it along, and nobody here reads it. */
export const getTruckProgramme = (serialNumber: string) =>
  get<unknown>(path`account/tts/${accountId()}/programs?productId=${serialNumber}`);

/** Products that carry the DOT code; the first one counts. */
export const getProductsByDot = (dot: string) =>
  get<Product[] | null>(path`account/${accountId()}/product/get-info-by-dot?dot=${dot}`);

/** Whether a tyre is registered already. Markets without DOT codes leave it out. */
export const askIsRegistered = (serialNumber: string, dot?: string) =>
  get<boolean | null>(
    dot === undefined
      ? path`account/${accountId()}/product/is-product-registered?productId=${serialNumber}`
      : path`account/${accountId()}/product/is-product-registered?dot=${dot}&productId=${serialNumber}`,
  );

/** Code 0 says that the tyre belongs to a warranty programme. */
export const checkProgramme = (tyre: ProgrammeCheck) =>
  post<unknown>(path`account/${accountId()}/program/check`, tyre);

export const getPatterns = () =>
  get<TyrePattern[] | null>(path`account/${accountId()}/product/patterns`);

export const getBlacklist = () =>
  get<TyrePattern[] | null>(path`account/${accountId()}/product/patterns/blacklist`);

type EnteredTyre = Pick<
  SerialRecord,
  'productId' | 'productAspect' | 'productPattern' | 'productRim' | 'productSection'
>;

/** TW: tells the service which serial number was entered, registered or not. */
export function recordSerial(tyre: EnteredTyre) {
  const session = login();
  if (!session) return;
  const id = userId();
  const record: SerialRecord = {
    ...tyre,
    ...deviceInfo(),
    accountId: accountId(),
    operatorId: id,
    operatorType: session.role,
    ...(session.role === 'CUSTOMER' && { customerId: id }),
    ...(session.role === 'RETAILER' && { retailerId: id }),
    ...(session.role === 'SUBACCOUNT' && { subAccountRetailerId: id }),
  };
  const address =
    session.role === 'CUSTOMER'
      ? path`account/${accountId()}/customer/tyre/registration/record`
      : path`account/${accountId()}/retailer/tyre/registration/record`;
  // Nobody waits for it and nobody misses it.
  void post(address, record).catch(() => undefined);
}
