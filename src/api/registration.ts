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

/** Whether the programme keeps this user from registering tyres at present. */
export const checkDisableTyreRegistration = query(
  () =>
    get(
      inAccount`customer/registrate/tyre/tyre-registration-disable/check?role=${login()?.role}`,
      truthy,
    ),
  { staleTime: anHour, storageKey: () => 'TYRE_REGISTRATION_DISABLE_CHECK' },
);

/**
 * `address` is the market's own, below the account. It waits long for a slow service: a user who
 * is told too early that there is no answer would send the same tyres again.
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

/** Whether the customer may have this vehicle beside those that he has; yes when unknown. */
export const mayHaveVehicle = (phone: string, plateNumber: string): Promise<boolean> =>
  hasRoomForVehicle(phone, plateNumber).catch(() => true);

/**
 * The warranty plans that the tyres of a registration have got. In TW somebody may have to look at
 * the registration first.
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

/** Keeps a registration for later. One with an `id` takes the place of the earlier. */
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

/** The user's drafts, or his store's, whose plate holds these characters. */
export const registrationDrafts = pagedQuery(
  ({ page, size }, plateNumber: string) =>
    post(
      draftsAddress() + path`/drafts?page=${page}&size=${size}&sort=`,
      { ...listOwner(), plateNumber },
      orElse(paged(DraftRow), { result: [] }),
    ),
  { shows: ['registrationDrafts'], idOf: (draft) => draft.id },
);

/** From a list, and from the customers' wizard. Retailers ask at the customers' address too. */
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

/** The first of the products that carry the DOT code. */
export async function getProductByDot(dot: string): Promise<Product | null> {
  const products = await get(inAccount`product/get-info-by-dot?dot=${dot}`, list(Product)).catch(
    ifRefused(null),
  );
  return products?.[0] ?? null;
}

/**
 * Whether a tyre is registered already; markets without DOT codes leave that out. Without an answer
 * it isn't: the service has the last word when it is sent.
 */
export const isTyreRegistered = (productId: string, dot?: string): Promise<boolean> =>
  get(inAccount`product/is-product-registered?` + search({ dot, productId }), flag).catch(
    () => false,
  );

/** 0 when the tyre belongs to a warranty programme, else the service's reason why not. */
export const checkProgramme = (tyre: ProgrammeCheck): Promise<number | undefined> =>
  post(inAccount`program/check`, tyre, anything, { successField: 'code' }).then(
    () => 0,
    (error: unknown) => {
      if (isRefused(error)) return error.code;
      throw error;
    },
  );

/** The tyre behind a serial number, as a registration sends it; null for a number nobody knows. */
export const truckTyre = query(findTruckTyre, {
  // A number that isn't known is asked for again: the service may learn it.
  staleTime: (tyre) => (tyre ? anHour : 0),
});

async function findTruckTyre(serialNumber: string): Promise<TruckTyreItem | null> {
  const [product, programme] = await Promise.all([
    getProduct(serialNumber),
    get(path`account/tts/${accountId()}/programs?productId=${serialNumber}`, anything).catch(
      ifRefused(null),
    ),
  ]);
  return (
    product && {
      serialNumber,
      productAspect: product.aspectRatio,
      productDot: product.dot,
      productRim: product.rimSize,
      productPattern: product.pattern,
      productSection: product.width,
      productId: serialNumber,
      internalProductId: product.id,
      articleCode: product.articleCode,
      articleText: product.articleText,
      dotWeek: product.dotWeek,
      origin: product.origin,
      plantCode: product.plantCode,
      ...(programme ? { ttsProgramTos: [programme] } : {}),
    }
  );
}

type EnteredTyre = Pick<
  SerialRecord,
  'productId' | 'productAspect' | 'productPattern' | 'productRim' | 'productSection'
>;

/** TW: tells the service which serial number was entered, registered or not. */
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
  // Nobody waits for it and nobody misses it.
  void post(address, entered, anything).catch(() => undefined);
}
