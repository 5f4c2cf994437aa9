import {
  anything,
  flag,
  type Id,
  id,
  list,
  nullable,
  orElse,
  paged,
  record,
  truthy,
} from '@/contract/read';
import {
  type CustomerDraft,
  DraftRow,
  Product,
  type ProgrammeCheck,
  RegisteredTyres,
  type RegisterOwnTruckTyres,
  type RegisterOwnTyres,
  type RegisterTruckTyres,
  type RegisterTyres,
  type RegistrationDraft,
  SavedDraft,
  type SerialRecord,
  type TruckTyreItem,
  TyrePattern,
  WarrantyPlan,
} from '@/contract/registration';
import { deviceInfo } from '@/services/device';
import { accountId, listOwner, login, userId } from '@/services/session';

import {
  action,
  aMinute,
  anHour,
  get,
  ifRefused,
  inAccount,
  isRefused,
  pagedQuery,
  path,
  post,
  query,
  search,
} from './define';
import { readSettings } from './settings';
import { hasRoomForVehicle } from './vehicles';

/** Whether tyre registration is currently disabled for this user. */
export const checkDisableTyreRegistration = query(
  () =>
    get(
      inAccount`customer/registrate/tyre/tyre-registration-disable/check?role=${login()?.role}`,
      truthy,
    ),
  { staleTime: anHour, storageKey: () => 'TYRE_REGISTRATION_DISABLE_CHECK' },
);

/**
 * `address` is the market's path, relative to the account. The timeout is long because a late
 * response still counts.
 */
export const registerTyres = action(
  (
    address: string,
    body: RegisterTyres | RegisterTruckTyres | RegisterOwnTyres | RegisterOwnTruckTyres,
  ) =>
    post(inAccount`` + address, body, orElse(RegisteredTyres, {}), {
      successField: 'success',
      timeoutMs: 5 * aMinute,
    }),
  { changes: ['registrations', 'vehicles', 'coupons'] },
);

/** Whether the customer may add this vehicle. Resolves to true on error. */
export const mayHaveVehicle = (phone: string, plateNumber: string): Promise<boolean> =>
  hasRoomForVehicle(phone, plateNumber).catch(() => true);

/**
 * The warranty plans that a registration's tyres have received. In TW the registration may need a
 * manual review first.
 */
export const registrationOutcome = query(async (registrationId: Id, reviewFirst: boolean) => {
  const inReview =
    reviewFirst &&
    Boolean(await get(inAccount`customer/tw/warrantly/plans?itemId=${registrationId}`, anything));
  const plans = inReview
    ? []
    : await get(inAccount`customer/warrantly/plans?itemId=${registrationId}`, list(WarrantyPlan));
  return { inReview, plans };
});

// Drafts

const draftsAddress = () =>
  inAccount`${login()?.customer ? 'customer' : 'retailer'}/tyre/registration`;

/**
 * Saves a registration draft and returns its id. A draft with an `id` overwrites the earlier one.
 */
export const saveRegistrationDraft = action(
  async (draft: RegistrationDraft | CustomerDraft) =>
    (await post(`${draftsAddress()}/save/draft`, draft, record({ id }))).id,
  { changes: ['registrationDrafts'] },
);

export const getRegistrationDraft = (draftId: Id) =>
  get(draftsAddress() + path`/draft/info?tyreRegistrationDraftId=${draftId}`, SavedDraft);

export const deleteRegistrationDraft = action(
  (draftId: Id) =>
    post(
      inAccount`retailer/tyre/registration/draft/delete?tyreRegistrationDraftId=${draftId}`,
      undefined,
      anything,
    ),
  { changes: ['registrationDrafts'] },
);

/** The customer's or the store's drafts whose plate contains `plateNumber`. */
export const registrationDrafts = pagedQuery(
  ({ page, size }, plateNumber: string) =>
    post(
      draftsAddress() + path`/drafts?page=${page}&size=${size}&sort=`,
      { ...listOwner(), plateNumber },
      orElse(paged(DraftRow), { result: [] }),
    ),
  { shows: ['registrationDrafts'], idOf: (draft) => draft.id },
);

/** Used by the draft lists and the customer wizard. Retailers use the customer endpoint too. */
export const deleteListedDraft = action(
  (draftId: Id) =>
    post(
      inAccount`customer/tyre/registration/draft/delete?draftId=${draftId}`,
      undefined,
      anything,
      {
        successField: 'success',
      },
    ),
  { changes: ['registrationDrafts'] },
);

// Tyres

const catalogue = { staleTime: 10 * aMinute, retryUntilLoaded: true };

export const tyrePatterns = query(
  () => get(inAccount`product/patterns`, list(TyrePattern)),
  catalogue,
);

/** Patterns that can't be registered. */
export const patternBlacklist = query(
  () => get(inAccount`product/patterns/blacklist`, list(TyrePattern)),
  catalogue,
);

export const tyreSizes = query(() => readSettings('section_aspect_rim'), catalogue);

/** The product of a serial number; null when the service doesn't know the number. */
export const getProduct = (serialNumber: string): Promise<Product | null> =>
  get(inAccount`product/info?productId=${serialNumber}`, nullable(Product)).catch(ifRefused(null));

/** The first product with this DOT code, or null. */
export async function getProductByDot(dot: string): Promise<Product | null> {
  const products = await get(inAccount`product/get-info-by-dot?dot=${dot}`, list(Product)).catch(
    ifRefused(null),
  );
  return products?.[0] ?? null;
}

/**
 * Whether a tyre is already registered. Markets without DOT codes omit `dot`. Resolves to false on
 * error, since the service checks again when the registration is submitted.
 */
export const isTyreRegistered = (productId: string, dot?: string): Promise<boolean> =>
  get(inAccount`product/is-product-registered?` + search({ dot, productId }), flag).catch(
    () => false,
  );

/** Resolves to 0 if the tyre belongs to a warranty programme, else to the service's error code. */
export const checkProgramme = (tyre: ProgrammeCheck): Promise<number | undefined> =>
  post(inAccount`program/check`, tyre, anything, { successField: 'code' }).then(
    () => 0,
    (error: unknown) => {
      if (isRefused(error)) return error.code;
      throw error;
    },
  );

/** Looks up a truck tyre by serial number. */
export const truckTyre = query(findTruckTyre, {
  // An unknown number isn't cached, because it may be added to the service later.
  staleTime: ({ known }) => (known ? anHour : 0),
});

interface FoundTruckTyre {
  /** Whether the service knows the serial number. An unknown tyre can be registered too. */
  known: boolean;
  item: TruckTyreItem;
}

async function findTruckTyre(serialNumber: string): Promise<FoundTruckTyre> {
  const [product, programme] = await Promise.all([
    getProduct(serialNumber),
    get(path`account/tts/${accountId()}/programs?productId=${serialNumber}`, anything).catch(
      ifRefused(null),
    ),
  ]);
  return {
    known: product !== null,
    item: {
      serialNumber,
      productAspect: product?.aspectRatio,
      productDot: product?.dot,
      productRim: product?.rimSize,
      productPattern: product?.pattern,
      productSection: product?.width,
      productId: serialNumber,
      internalProductId: product?.id,
      articleCode: product?.articleCode,
      articleText: product?.articleText,
      dotWeek: product?.dotWeek,
      origin: product?.origin,
      plantCode: product?.plantCode,
      ...(programme ? { ttsProgramTos: [programme] } : {}),
    },
  };
}

type EnteredTyre = Pick<
  SerialRecord,
  'productId' | 'productAspect' | 'productPattern' | 'productRim' | 'productSection'
>;

/** TW: reports an entered serial number to the service, whether or not it gets registered. */
export function recordSerial(tyre: EnteredTyre) {
  const session = login();
  if (!session) return;
  const user = userId();
  const entered: SerialRecord = {
    ...tyre,
    ...deviceInfo(),
    accountId: accountId(),
    operatorId: user,
    operatorType: session.role,
    ...(session.role === 'CUSTOMER' && { customerId: user }),
    ...(session.role === 'RETAILER' && { retailerId: user }),
    ...(session.role === 'SUBACCOUNT' && { subAccountRetailerId: user }),
  };
  const address =
    session.role === 'CUSTOMER'
      ? inAccount`customer/tyre/registration/record`
      : inAccount`retailer/tyre/registration/record`;
  // Fire and forget: an error doesn't affect the user.
  void post(address, entered, anything).catch(() => undefined);
}
