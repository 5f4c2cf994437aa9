/*
 * Connects a case's drafts on the service with the flow. `load` turns a draft into records, `save`
 * does the reverse through `draftOf`, and `find` recognises a draft of this visit by its photos.
 * Depths are part of the evidence items, which exist only per photo, so the depths of a draft
 * without photos are kept separately under its id. Saving, loading and deleting must therefore
 * treat the draft and its kept depths together.
 */
import { caseDraftContent, caseDrafts, deleteCaseDraft, saveCaseDraft } from '@/api/validation';
import { type Evidence, noEvidence } from '@/components/evidence/evidence';
import { addressesOf } from '@/components/uploads';
import { type ProgramRule } from '@/contract/evidence';
import { type Id } from '@/contract/read';
import { type CaseDraft, type CaseDraftContent } from '@/contract/validation';
import { type Drafts } from '@/flow/drafts';
import { cannotTell, fetchAllRows } from '@/flow/lookUp';
import { sameId } from '@/services/sameId';

import { draftOf } from './bodies';
import { keepDepths, keptDepths } from './keptDepths';
import { type ValidationMarket } from './markets';
import { type Step, type Validating, type ValidationRecords } from './records';

/** Loads, saves and deletes validation drafts. A draft always resumes at the evidence step. */
export const caseDraftsOf = (
  market: ValidationMarket,
  records: ValidationRecords,
  rules: readonly ProgramRule[],
  opened?: CaseDraft,
): Drafts<Step, Validating> => ({
  opened,
  async load({ id }) {
    // The draft may have been saved under another programme since its row was loaded.
    const [content, { result }] = await Promise.all([
      caseDraftContent(id),
      caseDrafts(opened?.plateNumber ?? '').load(0),
    ]);
    // If the first batch of rows lacks the draft, the row it was opened with has to do.
    const row = result.find((each) => sameId(each.id, id)) ?? opened;
    const skipped = row?.customerCase.validateStatus === 0 ? 'inDraft' : undefined;
    return {
      step: 'evidence',
      records: {
        dot: { ...records.read('dot'), skipped },
        program: row && {
          id: row.programId,
          name: content.imagesData.programName,
          ofDraft: true,
        },
        evidence: evidenceOf(market, content, await keptDepths(id)),
        extras: {
          goodWill: content.goodWill ?? false,
          mileage: measure(content.mileage) ?? '',
          comment: content.ralloComment ?? '',
        },
      },
    };
  },
  async save(_step, earlier) {
    const draft = draftOf(market, records, rules, earlier);
    const id = await saveCaseDraft(draft);
    const hasPhoto = draft.caseEvidenceItemsDraft.length > 0;
    // Needs the id that the service returns, so it comes after the save. With a photo, the items
    // already carry the depths, and an empty list is kept.
    await keepDepths(id, hasPhoto ? [] : records.read('evidence').depths);
    return id;
  },
  async find(_step, { evidence = noEvidence }) {
    // Only photos uploaded on this visit identify the draft. If there are none, no draft can
    // match.
    const photos = newPhotos(evidence);
    const drafts = await draftsOfCase(records);
    for (const { id } of drafts) {
      const { imagesData } = await caseDraftContent(id);
      // Flattens all values into single addresses: 'a,b' and 'c' become a, b and c. Other values,
      // such as the programme name, end up in the list too.
      const saved = Object.values(imagesData).join().split(',');
      if (photos.some((photo) => saved.includes(photo))) return id;
    }
    // A colleague may have begun to validate the same case.
    if (drafts.length > 0) throw cannotTell();
    // Reached only if the case has no drafts at all, which is the one certain sign that nothing
    // was saved.
    return undefined;
  },
  remove: removeDraft,
  saved: () => 'my_registrations_draft_retailer.save_draft_message',
});

/** The URLs of the photos taken on this visit. Nobody else's draft can have them. */
const newPhotos = ({ photos }: Evidence) =>
  addressesOf(Object.values(photos).flatMap((taken = []) => taken.filter(({ upload }) => upload)));

/** Deletes the case's drafts from earlier visits, which are useless once it has been submitted. */
export async function removeOtherDrafts(records: ValidationRecords) {
  const own = String(records.draft.id());
  // If the lookup fails, nothing is deleted and the caller sees no error.
  const drafts = await draftsOfCase(records).catch(() => []);
  const others = drafts.filter(({ id }) => String(id) !== own);
  // One failed deletion doesn't stop the others.
  await Promise.allSettled(others.map(({ id }) => removeDraft(id)));
}

const removeDraft = (id: Id) => Promise.all([deleteCaseDraft(id), keepDepths(id)]);

async function draftsOfCase(records: ValidationRecords) {
  // The service lists drafts by plate number, and one plate may have several cases, hence the
  // filter by case number.
  const [{ plateNumber = '' }] = records.read('tyres');
  const drafts = await fetchAllRows(caseDrafts(plateNumber));
  return drafts.filter(
    ({ customerCase }) => customerCase.caseNumber === records.read('caseNumber'),
  );
}

function evidenceOf(
  { evidence: form }: ValidationMarket,
  content: CaseDraftContent,
  kept: readonly string[],
): Evidence {
  const { imagesData } = content;
  const photos = Object.entries(imagesData).flatMap(([name, addresses]) => {
    // An entry 'imageUrl2' with 'a,b' becomes rule order 2 with two photos. Keys of any other
    // form, such as the depths, are passed over. These photos have no `upload`, so `newPhotos`
    // leaves them out.
    const orderIndex = /^imageUrl(\d+)$/.exec(name)?.[1];
    const uris = addresses.split(',').filter(Boolean);
    return orderIndex ? [[orderIndex, uris.map((uri) => ({ uri }))]] : [];
  });
  // Cut to the number of depths the market collects. With two, '5', '0' and '3' become '5' and '';
  // the blank keeps its place, so later depths don't move up.
  const depths = [imagesData.treadDepth, imagesData.treadDepth2, imagesData.treadDepth3]
    .slice(0, form.depths)
    .map((depth) => measure(depth) ?? '');
  // The kept depths are used only if the service returned none, so they never mix with its values.
  return {
    photos: Object.fromEntries(photos),
    depths: depths.some(Boolean) ? depths : kept,
    mileage: form.mileage && measure(content.mileage),
  };
}

/** The service returns 0 for a value that wasn't entered. */
const measure = (value?: string) => (Number(value) > 0 ? value : undefined);
