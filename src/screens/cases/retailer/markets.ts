import { findCase, jpFindCase } from '@/api/cases';
import { type CustomerCase, type ScannedCase } from '@/contract/cases';
import { type CaseHandOver } from '@/flow/openValidation';
import { type Market } from '@/services/markets';
import { type CaseDetailsParams, type RouteName } from '@/services/routes';

/** The case fields available both from a list row and from a scan. */
export type KnownCase = ScannedCase & Pick<CustomerCase, 'caseNumber' | 'registrationItem'>;

/** The parts of the case list that differ between markets. */
export interface CaseListRules {
  find: typeof findCase;
  details: Extract<RouteName, 'CaseDetails' | `${Market}CaseDetails`>;
  /** Returns the params for the details screen, in addition to the case and complaint numbers. */
  forDetails?: (one: KnownCase) => Partial<CaseDetailsParams>;
  /** Returns the data for the validation, in addition to the case number and product id. */
  forValidation?: (one: KnownCase) => Partial<CaseHandOver> & { programType?: string };
  showsComplaintNumber?: boolean;
  /** If looking up a scanned case fails, shows the specific error instead of a generic one. */
  showsErrorMessage?: boolean;
}

const common = { find: findCase };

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
