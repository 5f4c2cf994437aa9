/*
 * Keeps what a store has entered for a case before validating it, so that the entry can be listed,
 * reopened, replaced or deleted. Drafts lie in one shared list per programme, and the routes find
 * them through draftsOf, which passes only those of the signed-in store. Another store's draft is
 * therefore answered like an unknown one. Saving puts a draft at the front, and this alone keeps
 * the list in order, as nothing sorts it.
 */
import { type Context, Hono } from 'hono';

import { type CaseDraft, type CaseDraftContent, CaseDraftToSave } from '@/contract/validation';

import { type Case } from '../filing/cases';
import { body, type Id, id, number, optional, query, text } from '../read';
import { warrantiesOf } from '../registration/warranties';
import { replyPage } from '../shared/paging';
import { newId, perMarket } from '../shared/programme';
import { ApiError, reply } from '../shared/replies';
import { storeOf } from '../shared/rights';
import { type SignedIn } from '../shared/sessions';
import { plateMatches } from '../vehicles/plates';
import { waitingCase } from './access';

interface Draft {
  id: number;
  /**
   * The store that saved the draft, which may differ from the one the case was filed with.
   */
  storeId: number;
  of: Case;
  /**
   * Kept as it was sent. It is rearranged only when read, by rowOf for the list and contentOf for
   * the details.
   */
  saved: CaseDraftToSave;
}

/** Newest first. */
export const caseDrafts = perMarket(() => [] as Draft[]);

export const draftRoutes = new Hono<SignedIn>()
  .post('/account/:accountId/retailer/case/draft/save', async (c) => {
    const saved = await body(c, CaseDraftToSave.fields);
    const of = waitingCase(c, saved.customerCaseId);
    // The earlier draft is removed only after waitingCase has accepted the case, so a refusal
    // there doesn't lose it. An id that the store doesn't have throws as well.
    const earlier = saved.id === undefined ? undefined : take(c, saved.id);
    // A replaced draft keeps its id, so the client can go on using it, but moves to the front.
    const draft = { id: earlier?.id ?? newId(c.var.programme), storeId: storeOf(c).id, of, saved };
    caseDrafts(c.var.programme).unshift(draft);
    return reply(c, { id: draft.id });
  })
  .post('/account/:accountId/retailer/case/draft/list', async (c) => {
    const { retailerId, plateNumber } = await body(c, {
      retailerId: number,
      plateNumber: optional(text),
    });
    if (retailerId !== storeOf(c).id) throw new ApiError(4007, 'These are another store’s drafts.');
    const found = draftsOf(c).filter(({ saved }) => plateMatches(saved.plateNumber, plateNumber));
    return replyPage(c, found, (draft) => rowOf(c, draft));
  })
  .post('/account/:accountId/retailer/case/draft/detail', (c) =>
    reply(c, contentOf(draftById(c, query(c, { caseDraftId: id }).caseDraftId).saved)),
  )
  .post('/account/:accountId/retailer/case/draft/delete', (c) => {
    take(c, query(c, { caseDraftId: id }).caseDraftId);
    return reply(c, true);
  });

const draftsOf = (c: Context<SignedIn>) =>
  caseDrafts(c.var.programme).filter(({ storeId }) => storeId === storeOf(c).id);

function draftById(c: Context<SignedIn>, draftId: Id): Draft {
  // Stored ids are numbers while the one asked for may be text, so '12' has to become 12 before
  // the comparison.
  const draft = draftsOf(c).find((each) => each.id === Number(draftId));
  if (!draft) throw new ApiError(1002, 'There is no such draft.');
  return draft;
}

function take(c: Context<SignedIn>, draftId: Id): Draft {
  const all = caseDrafts(c.var.programme);
  // The search throws before splice runs. Without that, an index of -1 would remove the last draft
  // in the list. It must be the full list, since draftsOf returns a filtered copy.
  return all.splice(all.indexOf(draftById(c, draftId)), 1)[0];
}

function rowOf(c: Context<SignedIn>, { id: draftId, of, saved }: Draft): CaseDraft {
  const { programId, plateNumber, customerName, phone, validateStatus } = saved;
  // If the draft names no programme of this market, the row is still listed, with its type
  // undefined.
  const warranty = warrantiesOf(c.var.programme.market).find((each) => each.id === programId);
  const program = { type: warranty?.type };
  const customerCase = { caseNumber: of.caseNumber, validateStatus, program };
  return { id: draftId, programId, plateNumber, customerName, phone, customerCase };
}

/** Tread depths are stored with the photos, so a draft without photos has no depths. */
function contentOf(saved: CaseDraftToSave): CaseDraftContent {
  const { caseEvidenceItemsDraft: items, programName, mileage, goodWill, ralloComment } = saved;
  // The depths are read from the first photo only; an empty list leaves all three undefined.
  const { treadDepth, treadDepth2, treadDepth3 } = items.at(0) ?? {};
  const imagesData: Record<string, string> = {};
  // Empty values get no key, and values under the same name are joined with commas: photos a.jpg
  // and b.jpg, both with orderIndex 1, become imageUrl1: 'a.jpg,b.jpg'.
  const add = (name: string, value: unknown) => {
    if (value) imagesData[name] = [imagesData[name], value].filter(Boolean).join(',');
  };
  items.forEach(({ orderIndex, imageUrl }) => add(`imageUrl${orderIndex}`, imageUrl));
  const beside = { programName, treadDepth, treadDepth2, treadDepth3 };
  Object.entries(beside).forEach(([name, value]) => add(name, value));
  return { imagesData, mileage, goodWill, ralloComment };
}
