import { coversAllTyres } from '@/contract/filing';
import { type Id } from '@/contract/read';
import { type CaseDraft } from '@/contract/validation';
import { country, type Market } from '@/services/markets';
import { goTo } from '@/services/navigation';
import { type RouteName } from '@/services/routes';

import { caseValidation } from './onDevice';

/** The case data that is passed to a validation. */
export interface CaseHandOver {
  caseNumber: string;
  internalProductId?: Id;
  /** Shown in IN. */
  invoiceNumber?: string;
  /** The customer and programme are passed in JP, where the programme is chosen at filing. */
  customer?: { name?: string; phone?: string; plateNumber?: string };
  programId?: Id;
}

const routes = {
  AU: 'AuValidateNow',
  IN: 'InValidateNow',
  MY: 'MyValidateNow',
  JP: 'JPValidateNowOld',
  TW: 'TWValidateNow',
  KR: 'KRValidateNow',
  TH: 'THValidateNow',
} as const satisfies Record<Market, RouteName>;

/** The routes for cases that cover all tyres of a registration, in markets that have them. */
const allTyresRoutes: Partial<Record<Market, 'JPValidateNow'>> = { JP: 'JPValidateNow' };

const routeFor = (programType?: string) =>
  (coversAllTyres(programType) && allTyresRoutes[country()]) || routes[country()];

/** Opens the validation of a case, after clearing the data of any earlier case or draft. */
export function openCaseValidation(
  { programType, ...handed }: CaseHandOver & { programType?: string },
  draft?: CaseDraft,
) {
  caseValidation.begin(handed);
  goTo(routeFor(programType), draft && { draft });
}

/** Resumes a validation from a row of the retailer's drafts. */
export function openCaseDraft(draft: CaseDraft) {
  const { customerCase, programId, customerName: name, phone, plateNumber } = draft;
  const { caseNumber, program } = customerCase;
  const customer = { name, phone, plateNumber };
  openCaseValidation({ caseNumber, customer, programId, programType: program?.type }, draft);
}
