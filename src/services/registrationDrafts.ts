import { type RegistrationDraft } from '@/contract/registration';

import { get, path, post } from './requests';
import { accountId } from './session';

type Id = string | number;

/** Keeps a retailer's registration for later. One with an `id` takes the place of the earlier. */
export const saveRegistrationDraft = (draft: RegistrationDraft) =>
  post<{ id: Id }>(path`account/${accountId()}/retailer/tyre/registration/save/draft`, draft);

export const getRegistrationDraft = (id: Id) =>
  get<RegistrationDraft | null>(
    path`account/${accountId()}/retailer/tyre/registration/draft/info?tyreRegistrationDraftId=${id}`,
  );

export const deleteRegistrationDraft = (id: Id) =>
  post(
    path`account/${accountId()}/retailer/tyre/registration/draft/delete?tyreRegistrationDraftId=${id}`,
  );
