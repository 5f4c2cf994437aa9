import {
  anything,
  flag,
  type Id,
  list,
  nonEmpty,
  optional,
  orElse,
  withTheRest,
} from '@/contract/read';
import { Customer } from '@/contract/session';
import {
  type CompleteProfileRequest,
  CustomerVehicle,
  Manufacturer,
  type ProfileFacts,
  type SaveVehicle,
  VehicleCategory,
  VehicleFacts,
  VehicleOnFile,
} from '@/contract/vehicles';
import { deviceInfo } from '@/services/device';
import { appCredentials } from '@/services/markets';
import { login, saveLogin, setLogin } from '@/services/session';

import { action, anHour, get, inAccount, post, query } from './define';

export const vehicleCategories = query(
  () => get(inAccount`vehicle/categories`, list(VehicleCategory)),
  { staleTime: anHour, retryUntilLoaded: true },
);

/** All vehicle makes with their models. An empty list is an error, since every market has some. */
export const manufacturers = query(
  () =>
    get(inAccount`vehicle/v2/cascade/list`, nonEmpty(list(Manufacturer)), { successField: 'bare' }),
  { staleTime: anHour, retryUntilLoaded: true },
);

/** The vehicle that is currently on file for this plate, if any. */
export async function findVehicle(plateNumber: string): Promise<VehicleOnFile | undefined> {
  const [current] = await get(plateAddress(plateNumber), list(VehicleOnFile));
  return current;
}

/**
 * TW: whether new tyres can be registered for a vehicle whose old ones may still be under warranty.
 * Resolves to true on error, since the service checks again on submit. The result is cached while
 * the step is open.
 */
export const mayAddTyres = query(
  (plateNumber: string) =>
    get(
      inAccount`retailer/tw/register/validate/tyre?plateNumber=${plateNumber}`,
      orElse(flag, false),
    ).catch(() => true),
  { staleTime: Infinity, gcTime: 0 },
);

/** Like `findVehicle`, but without the owner's data, which customers must not see. */
export async function findVehicleFacts(plateNumber: string): Promise<VehicleFacts | null> {
  const [current = null] = await get(plateAddress(plateNumber), list(VehicleFacts));
  return current;
}

const plateAddress = (plateNumber: string) =>
  inAccount`retailer/car/details?plateNumber=${plateNumber}`;

const customer = () => login()?.customer;

/** All vehicles of the signed-in customer. */
export const customerVehicles = query(
  () =>
    get(inAccount`customer/${customer()?.id}/vehicles`, list(CustomerVehicle), {
      successField: 'code',
    }),
  { shows: ['vehicles', 'registrations'] },
);

/** Whether the signed-in customer may add another vehicle. */
export async function mayAddVehicle(): Promise<boolean> {
  const phone = customer()?.phone;
  // The limit is checked by phone number. Without one, the service checks it on submit.
  if (!phone) return true;
  return get(inAccount`customer/${phone}/limitation`, orElse(flag, false), {
    successField: 'code',
  });
}

/** Whether the customer with this phone number may add this vehicle. */
export const hasRoomForVehicle = (phone: string, plateNumber: string) =>
  get(inAccount`customer/${phone}/limitation?plateNumber=${plateNumber}`, flag, {
    successField: 'code',
  });

/** Adds a vehicle, or updates the one with this id. */
export const saveVehicle = action(
  (vehicle: SaveVehicle, id?: Id) =>
    post(
      id === undefined ? inAccount`customer/add/vehicle` : inAccount`customer/update/vehicle/${id}`,
      vehicle,
      anything,
    ),
  { changes: ['vehicles'] },
);

export const deleteVehicle = action(
  (id: Id) =>
    get(inAccount`customer/${customer()?.id}/delete/vehicle/${id}`, anything, {
      successField: 'code',
    }),
  { changes: ['vehicles'] },
);

/** Completes the customer's profile, and stores that so the form isn't shown after a restart. */
export const completeProfile = action(
  async ({ inviteCode, ...facts }: ProfileFacts) => {
    const request: CompleteProfileRequest = {
      ...appCredentials(),
      ...facts,
      ...deviceInfo(),
      inviteCode,
    };
    const address = inAccount`customer/${customer()?.id}/complete/profile`;
    const completed = await post(address, request, optional(withTheRest(Customer)));
    const record = login();
    if (record?.role !== 'CUSTOMER') return;
    // If the response lacks the customer, mark the profile as complete anyway to let them in. The
    // profile page fetches the other fields.
    const { name, email } = facts;
    const own = completed?.id === record.customer.id ? completed : undefined;
    setLogin({
      ...record,
      customer: own ?? { ...record.customer, name, email, isCompleteProfile: true },
    });
    await saveLogin();
  },
  { changes: ['profile'] },
);
