import { findCase, jpFindCase, jpStoreCases, storeCases } from '@/api/cases';
import { type CustomerCase, type ScannedCase } from '@/contract/cases';
import { type CaseHandOver } from '@/flow/openValidation';
import { type Market } from '@/services/markets';
import { type CaseDetailsParams, type RouteName } from '@/services/routes';

/** A row of the list, or the less that a scan knows. */
export type KnownCase = ScannedCase & Pick<CustomerCase, 'caseNumber' | 'registrationItem'>;

/** What a market's list of cases does in its own way. */
export interface CaseListRules {
  cases: typeof storeCases;
  find: typeof findCase;
  details: Extract<RouteName, 'CaseDetails' | `${Market}CaseDetails`>;
  /** What the details are told besides the case's numbers. */
  forDetails?: (one: KnownCase) => Partial<CaseDetailsParams>;
  /** What a validation is told besides the case's number and its product. */
  forValidation?: (one: KnownCase) => Partial<CaseHandOver> & { programType?: string };
  showsComplaintNumber?: boolean;
  /** A scanned case that the service refuses is answered with the reason. */
  showsErrorMessage?: boolean;
}

const common = { cases: storeCases, find: findCase };

export const caseListRules: Record<Market, CaseListRules> = {
  AU: { ...common, details: 'CaseDetails' },
  IN: {
    ...common,
    details: 'INCaseDetails',
    forValidation: ({ registrationItem }) => ({ invoiceNumber: registrationItem?.invoiceNumber }),
    showsComplaintNumber: true,
  },
  MY: { ...common, details: 'MYCaseDetails' },
  JP: {
    cases: jpStoreCases,
    find: jpFindCase,
    details: 'JPCaseDetails',
    forDetails: ({ program }) => ({ programType: program?.type }),
    forValidation: ({ customerName: name, phone, plateNumber, program }) => ({
      customer: { name, phone, plateNumber },
      programId: program?.id,
      programType: program?.type,
    }),
  },
  TW: {
    ...common,
    details: 'TWCaseDetails',
    forDetails: ({ registrationItem }) => ({ brandName: registrationItem?.brandName }),
  },
  KR: { ...common, details: 'KRCaseDetails' },
  TH: { ...common, details: 'THCaseDetails', showsErrorMessage: true },
};
