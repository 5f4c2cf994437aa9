/*
 * Holds the service card requests for both sides: a retailer's templates and issued cards, and a
 * customer's own cards. Requests run through the helpers from `./define`, and each names the
 * reader for its reply, which is `anything` where the content isn't used. The paged lists carry
 * the tag in `shows`, and the actions that create, delete, issue or redeem carry the same tag in
 * `changes`, which ties them to those lists. The store and user ids come from the session at the
 * time of the call, not from the caller.
 */
import { anything, type Id, list, nullable, paged } from '@/contract/read';
import {
  CardRetailer,
  type CardTypeRequest,
  CardUse,
  type IssueCardRequest,
  OwnCard,
  type RedeemCardRequest,
  RedeemedCard,
  ServiceCardInstance,
  ServiceCardTemplate,
} from '@/contract/serviceCards';
import { login, storeId, userId } from '@/services/session';

import {
  action,
  anHour,
  get,
  inAccount,
  inOwnAccount,
  pagedQuery,
  post,
  query,
  search,
} from './define';
import { readSettings } from './settings';

export const serviceCardSetting = query(() => readSettings('service_card'), {
  staleTime: anHour,
  storageKey: () => 'settings:service_card',
});

/**
 * `as const` keeps the literal type 'code'. Without it the field would widen to `string`.
 */
const byCode = { successField: 'code' } as const;
const shows = ['serviceCards'] as const;
/**
 * The same tuple as `shows`, so the tag of the actions can't drift from that of the lists.
 */
const changes = shows;

export const cardTypes = pagedQuery(
  ({ page, size }) =>
    get(
      inAccount`retailer/service-card/templates?page=${page}&retailerId=${storeId() ?? 0}&size=${size}`,
      paged(ServiceCardTemplate),
      byCode,
    ),
  { shows, idOf: ({ id }) => id },
);

export const addCardType = action(
  (design: Omit<CardTypeRequest, 'retailerId'>) => {
    // The caller can't pass `retailerId`, as the parameter's type omits it. With no store in the
    // session, 0 is sent.
    const request: CardTypeRequest = { ...design, retailerId: storeId() ?? 0 };
    return post(inAccount`retailer/service-card/templates/create`, request, anything, byCode);
  },
  { changes },
);

/**
 * Unlike the other requests here, this one names `success` as its success field, so `byCode`
 * doesn't fit.
 */
export const deleteCardTemplate = action(
  (id: number) =>
    post(inAccount`retailer/service-card/templates/delete/${id}`, undefined, anything, {
      successField: 'success',
    }),
  { changes },
);

interface IssuedFilter {
  status: number;
  dateRange: number;
  /** The search text. */
  key: string;
}

export const issuedCards = pagedQuery(
  ({ page, size }, templateId: number, { status, dateRange, key }: IssuedFilter) => {
    // `sort` and `retailerId` are only sent from the second page on.
    const later = page > 0 && { sort: 'asc', retailerId: storeId() };
    // On page 0 `later` is false, and spreading false adds nothing. On page 1 `sort` and
    // `retailerId` come between `page` and `size`.
    const values = { templateId, page, ...later, size, status, dateRange, key };
    const address = inAccount`retailer/service-card/instances?` + search(values);
    return get(address, paged(ServiceCardInstance), byCode);
  },
  { shows, idOf: ({ id }) => id },
);

export const issueCard = action(
  (card: IssueCardRequest) =>
    post(inOwnAccount`retailer/service-card/instances/create`, card, anything, byCode),
  { changes },
);

export const ownCards = pagedQuery(
  ({ page, size }, status: number) =>
    get(
      inAccount`customer/service-card/instances?page=${page}&sort=asc&size=${size}&customerId=${userId()}&status=${status}`,
      paged(ServiceCardInstance),
      byCode,
    ),
  { shows, idOf: ({ id }) => id },
);

/** Not cached, because the QR code from an earlier visit may have expired. */
export const ownCard = query(
  (id: number) => get(inOwnAccount`customer/service-card/instances/${id}`, OwnCard, byCode),
  { gcTime: 0 },
);

/**
 * A query although it posts: the ids travel in the body, and nothing is changed.
 */
export const cardRetailers = query((ids: Id[]) =>
  post(inOwnAccount`retailer/batch-details`, ids, list(CardRetailer), byCode),
);

/**
 * The reply is shaped like a page, but callers get just its entries. No page is asked for, so
 * further ones aren't fetched.
 */
export const cardUses = query(async (id: number) => {
  const log = await get(
    inOwnAccount`service-card/used-log?instanceId=${id}`,
    paged(CardUse),
    byCode,
  );
  return log.result;
});

/** Redeems one use of a card. */
export const redeemServiceCard = action(
  (qrcode: string) => {
    // `verifiedByType` is 1 for the role RETAILER and 2 for anything else, including no login at
    // all.
    const request: RedeemCardRequest = {
      qrcode,
      verifiedById: userId() ?? 0,
      verifiedByType: login()?.role === 'RETAILER' ? 1 : 2,
    };
    // The reply may be null even when the request succeeds, so callers must handle a missing card.
    return post(
      inAccount`customer/service-card/instances/redeem`,
      request,
      nullable(RedeemedCard),
      byCode,
    );
  },
  { changes },
);
