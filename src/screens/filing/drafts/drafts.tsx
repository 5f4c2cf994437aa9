/*
 * Sets up DraftList for its three uses: a retailer's registration drafts, case drafts, and an
 * owner's registration drafts. Each component supplies the query, the delete request, the labels
 * and the way to continue, while DraftList keeps the search, the deletion and the layout. The two
 * retailer lists share `useStoreDrafts`; the owner's list instead depends on whether registration
 * is switched off.
 */
import {
  checkDisableTyreRegistration,
  deleteListedDraft,
  registrationDrafts,
} from '@/api/registration';
import { caseDrafts, deleteCaseDraft } from '@/api/validation';
import { useOnReturn } from '@/components/useOnReturn';
import { useRetailerLeftProgramme } from '@/components/useRetailerLeftProgramme';
import { openCustomerWizard, openRetailerWizard } from '@/flow/openRegistration';
import { useTexts } from '@/i18n/useTexts';
import { resumeDraft } from '@/screens/cases/public';
import { showPrompt } from '@/services/prompt';
import { useQuery } from '@/services/queries';

import { DraftList } from './DraftList';

/**
 * Shared by the retailer's and the owner's lists, which differ in labels, placeholder and the
 * wizard they open.
 */
const registrations = {
  titles: 'my_registartions_draft',
  drafts: registrationDrafts,
  remove: deleteListedDraft,
} as const;

/** A retailer who has left the programme can delete drafts, but not continue them. */
function useStoreDrafts() {
  const { t } = useTexts();
  const { hasLeft } = useRetailerLeftProgramme();
  const deleteTitle = t('my_registartions_draft.delete');
  // Gives `false` for a retailer who is still in the programme, which leaves Continue enabled.
  return { blank: '/', deleteTitle, closed: hasLeft && ('disabled' as const) };
}

export function RetailerDrafts() {
  return (
    <DraftList
      {...registrations}
      {...useStoreDrafts()}
      lines="my_registrations_draft_retailer"
      onContinue={openRetailerWizard}
    />
  );
}

export function CaseDrafts() {
  return (
    <DraftList
      {...useStoreDrafts()}
      titles="my_cases_draft"
      lines="my_cases_draft"
      drafts={caseDrafts}
      remove={deleteCaseDraft}
      onContinue={resumeDraft}
    />
  );
}

export function OwnerDrafts() {
  const { t } = useTexts();
  // `disabled` is undefined until the answer arrives, and Continue then behaves as if registration
  // were open.
  const { data: disabled, reload } = useQuery(checkDisableTyreRegistration());
  // The setting may change while the owner is elsewhere, so it is fetched again on return, as
  // DraftList does with its rows.
  useOnReturn(reload);
  return (
    <DraftList
      {...registrations}
      lines="my_registartions_draft"
      blank=""
      closed={disabled && 'dim'}
      onContinue={(draft) =>
        disabled
          ? showPrompt({ message: t('homeindex.registration.operation.tip') })
          : openCustomerWizard(draft)
      }
    />
  );
}
