/*
 * Keeps unfinished tyre registrations in memory and lets stores and customers save, list, open and
 * delete them. Both save routes check whom the draft is for and then call `saveDraft`, which
 * creates a draft or merges the sent steps into an earlier one. Updating, opening and deleting
 * find the draft through `draftOf`, so they share one ownership check. The list applies the same
 * check to each draft.
 */
import { Hono } from 'hono';

import {
  type CustomerDraft,
  type DraftItem,
  type RegistrationDraft,
} from '@/contract/registration';
import { type Role } from '@/contract/session';

import {
  anyRecord,
  anyText,
  body,
  type Id,
  id,
  list,
  nullable,
  number,
  oneOf,
  optional,
  query,
  record,
} from '../read';
import { replyPage } from '../shared/paging';
import { unknownPerson } from '../shared/people';
import { newId, perMarket } from '../shared/programme';
import { invalid, reply } from '../shared/replies';
import { belongsTo, checkOwner, ownCustomer } from '../shared/rights';
import { type Session, type SignedIn } from '../shared/sessions';
import { plateMatches } from '../vehicles/plates';

/** A stored draft. A retailer's employees share the store's drafts. */
interface StoredDraft extends Pick<
  RegistrationDraft,
  'plateNumber' | 'tyreRegistrationDraftItems'
> {
  id: number;
  updatedAt: string;
  /**
   * A customer's save fills this id and a store's save fills `retailerId`, as `saveDraft` copies
   * the sent body. `belongsTo` gets the whole draft to compare with the session.
   */
  customerId?: Id;
  retailerId?: Id;
}

/**
 * The key is the draft's numeric id.
 */
export const drafts = perMarket(() => new Map<number, StoredDraft>());

const unknown = invalid({
  en: 'This draft no longer exists.',
  ja: 'この下書きはもうありません。',
  ko: '이 임시 저장은 더 이상 없습니다.',
  th: 'ไม่มีแบบร่างนี้แล้ว',
  zh: '此草稿已不存在。',
});

/**
 * A draft of another owner gives the same error as a missing one, so the reply doesn't reveal
 * which ids exist.
 */
function draftOf(session: Session, all: Map<number, StoredDraft>, id: number): StoredDraft {
  const draft = all.get(id);
  if (!draft || !belongsTo(session, draft)) throw unknown;
  return draft;
}

/** Items of the later save replace those of the same step. Other steps are kept. */
function merged(earlier: DraftItem[], later: DraftItem[]): DraftItem[] {
  // A Map keeps the last value for a key. With steps 1 and 2 stored and a new step 2 sent, step 1
  // stays and the new step 2 wins.
  const steps = new Map([...earlier, ...later].map((item) => [item.step, item]));
  // Sorting is needed because a Map keeps insertion order: step 1 saved after step 2 would
  // otherwise come second.
  return [...steps.values()].toSorted((a, b) => a.step - b.step);
}

function saveDraft(
  { programme, session }: SignedIn['Variables'],
  sent: RegistrationDraft | CustomerDraft,
) {
  // A missing, null or zero id starts a new draft. An id that isn't found throws instead of
  // creating one. `Number` matters because a Map treats '5' and 5 as different keys.
  const earlier = sent.id ? draftOf(session, drafts(programme), Number(sent.id)) : undefined;
  // Only the steps are merged. The other fields come from the latest save alone, so a field left
  // out of it is gone from the draft. The computed fields must follow the spread, or the sent
  // values would replace them.
  const draft: StoredDraft = {
    ...sent,
    id: earlier?.id ?? newId(programme),
    updatedAt: new Date().toISOString(),
    tyreRegistrationDraftItems: merged(
      earlier?.tyreRegistrationDraftItems ?? [],
      sent.tyreRegistrationDraftItems,
    ),
  };
  drafts(programme).set(draft.id, draft);
  // The app sends this id with its next save to update the same draft.
  return { id: draft.id };
}

/**
 * `ofBoth('drafts')` gives the retailer's and the customer's address, which then share one
 * handler.
 */
const ofBoth = (address: string) =>
  ['retailer', 'customer'].map((who) => `/account/:accountId/${who}/tyre/registration/${address}`);

export const draftRoutes = new Hono<SignedIn>()
  .post('/account/:accountId/retailer/tyre/registration/save/draft', async (c) => {
    const { session } = c.var;
    const sent = await body<RegistrationDraft>(c, {
      id: optional(number),
      customerName: nullable(anyText),
      phone: nullable(anyText),
      currentStep: number,
      retailerId: id,
      retailerName: anyText,
      type: oneOf('RETAILER'),
      operatorId: optional(id),
      operatorType: oneOf<Role>('RETAILER', 'SUBACCOUNT'),
      plateNumber: anyText,
      plateHead: optional(anyText),
      plateEnd: optional(anyText),
      tyreRegistrationDraftItems: list(record<DraftItem>({ data: anyText, step: number })),
    });
    // A session without a retailer is refused too, since the required id never equals undefined.
    if (sent.retailerId !== session.user.retailer?.id) {
      throw unknownPerson('retailer');
    }
    return reply(c, saveDraft(c.var, sent));
  })
  .post('/account/:accountId/customer/tyre/registration/save/draft', async (c) => {
    // Both types are spelled 'Customer' here, while the registration bodies expect 'CUSTOMER'.
    const sent = await body<CustomerDraft>(c, {
      id: nullable(number),
      customerId: id,
      customerName: optional(anyText),
      phone: optional(anyText),
      operatorId: id,
      operatorType: oneOf('Customer'),
      type: oneOf('Customer'),
      currentStep: number,
      plateNumber: anyText,
      plateHead: optional(anyText),
      plateEnd: optional(anyText),
      selectedPlateNumber: optional(anyRecord),
      tyreRegistrationDraftItems: list(record({ accountId: number, data: anyText, step: number })),
    });
    ownCustomer(c, sent.customerId);
    return reply(c, saveDraft(c.var, sent));
  })
  .on('POST', ofBoth('drafts'), async (c) => {
    const { programme, session } = c.var;
    const sent = await body(c, {
      retailerId: optional(id),
      customerId: optional(id),
      plateNumber: anyText,
    });
    checkOwner(session, sent);
    // Newest first. ISO times in UTC sort correctly as text.
    const found = [...drafts(programme).values()]
      .filter(
        (draft) => belongsTo(session, draft) && plateMatches(draft.plateNumber, sent.plateNumber),
      )
      .toSorted((a, b) => b.updatedAt.localeCompare(a.updatedAt));
    return replyPage(c, found, (draft) => draft);
  })
  .on('GET', ofBoth('draft/info'), (c) => {
    const { tyreRegistrationDraftId } = query(c, {
      tyreRegistrationDraftId: number,
    });
    return reply(c, draftOf(c.var.session, drafts(c.var.programme), tyreRegistrationDraftId));
  })
  .post('/account/:accountId/retailer/tyre/registration/draft/delete', (c) => {
    const { tyreRegistrationDraftId } = query(c, {
      tyreRegistrationDraftId: number,
    });
    const all = drafts(c.var.programme);
    // `draftOf` throws before anything is deleted, so a reply is true whenever it is sent.
    return reply(c, all.delete(draftOf(c.var.session, all, tyreRegistrationDraftId).id));
  })
  .post('/account/:accountId/customer/tyre/registration/draft/delete', (c) => {
    const { draftId } = query(c, { draftId: number });
    const all = drafts(c.var.programme);
    // Same steps as for a store, but the parameter is called `draftId`.
    return reply(c, all.delete(draftOf(c.var.session, all, draftId).id));
  });
