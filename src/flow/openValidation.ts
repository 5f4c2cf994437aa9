import { coversAllTyres } from '@/contract/filing';
import { type Id } from '@/contract/read';
import { type CaseDraft } from '@/contract/validation';
import { country, type Market } from '@/services/markets';
import { goTo } from '@/services/navigation';
import { type RouteName } from '@/services/routes';

import { caseValidation } from './onDevice';

/** What a validation is told of its case. All but the number may be unknown. */
export interface CaseHandOver {
  caseNumber: string;
  internalProductId?: Id;
  /** IN shows it. */
  invoiceNumber?: string;
  /** JP, where the programme is chosen when the case is filed. */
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

/** Where one case can be for all tyres of a registration, such a case has a route of its own. */
const allTyresRoutes: Partial<Record<Market, 'JPValidateNow'>> = { JP: 'JPValidateNow' };

const routeFor = (programType?: string) =>
  (coversAllTyres(programType) && allTyresRoutes[country()]) || routes[country()];

/** A retailer validates a case. Nothing of an earlier case or draft stays for it to find. */
export function openCaseValidation(
  { programType, ...handed }: CaseHandOver & { programType?: string },
  draft?: CaseDraft,
) {
  caseValidation.begin(handed);
  goTo(routeFor(programType), draft && { draft });
}

/** He goes on with a row of his drafts. */
export function openCaseDraft(draft: CaseDraft) {
  const { customerCase, programId, customerName: name, phone, plateNumber } = draft;
  const { caseNumber, program } = customerCase;
  const customer = { name, phone, plateNumber };
  openCaseValidation({ caseNumber, customer, programId, programType: program?.type }, draft);
}
