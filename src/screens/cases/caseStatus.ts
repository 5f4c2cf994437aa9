import { anyStatus, CaseStatus as Status, type OwnerStatusFilter } from '@/contract/cases';
import { type Settings } from '@/contract/settings';
import { type TextKey } from '@/i18n/types';
import { type Texts } from '@/i18n/useTexts';

// How case statuses are displayed to each role, and which statuses each list can filter by.

/** How a status is displayed. */
export interface StatusDisplay {
  /** The status whose name is shown. Undefined if the service sent no status. */
  code?: number;
  /** Whether the status is highlighted to draw attention. */
  highlighted: boolean;
}

/** Returns the translated name of a status, or undefined for an unknown code. */
export const statusName = ({ tCode }: Texts, code?: number): string | undefined =>
  code === undefined ? undefined : tCode('my_cases.case_status', code);

/** Whether the maker's sales team must approve each case. An object without `enabled` means yes. */
export function needsApproval(settings?: Settings['case_validation']): boolean {
  const approval = settings?.require_sales_approve ?? false;
  return typeof approval === 'object' ? (approval.enabled ?? true) : approval;
}

const inApproval = [Status.PENDING_APPROVAL, Status.APPROVED, Status.APPROVAL_REJECTED];

const isAmong = (statuses: readonly number[], status?: number) =>
  status !== undefined && statuses.includes(status);

// Retailers

export const retailerStatusDisplay = (code?: number): StatusDisplay => ({
  code,
  highlighted: isAmong([Status.PENDING_TO_SUBMIT, Status.IN_PROGRESS, ...inApproval], code),
});

export const warrantyStatusDisplay = (code?: number): StatusDisplay => ({
  code,
  highlighted: code !== Status.PAID,
});

export type StatusMenu = readonly (readonly [status: number, name: TextKey])[];

export const retailerMenu = (approval: boolean): StatusMenu =>
  approval
    ? [
        [anyStatus, 'my_cases_retailer.select.all'],
        [Status.PENDING_TO_SUBMIT, 'my_cases_retailer.select.pending_to_submit'],
        [Status.PENDING_APPROVAL, 'my_cases_retailer.select.pending_approval'],
        [Status.APPROVED, 'my_cases_retailer.select.approved'],
        [Status.APPROVAL_REJECTED, 'my_cases_retailer.select.rejected'],
        [Status.WITHDRAWN, 'my_cases_retailer.select.withdraw'],
        [Status.EXPIRED, 'my_cases_retailer.select.expired'],
      ]
    : [
        [anyStatus, 'my_cases_retailer.select.all'],
        [Status.PENDING_TO_SUBMIT, 'my_cases_retailer.select.pending_to_submit'],
        [Status.IN_PROGRESS, 'my_cases_retailer.select.in_progress'],
        [Status.EXPIRED, 'my_cases_retailer.select.expired'],
        [Status.COMPLETED, 'my_cases_retailer.select.completed'],
        [Status.WITHDRAWN, 'my_cases_retailer.select.withdraw'],
      ];

export const warrantyMenu: StatusMenu = [
  [anyStatus, 'normal_warranty.case_status.all'],
  [Status.IN_PROGRESS, 'normal_warranty.case_status.in_progress'],
  [Status.COMPLETED, 'normal_warranty.case_status.completed'],
];

// Owners

/** The id of the "All" filter, which is also the code of its name in the text tables. */
export const everyStatus = 0;

/** Owners see these statuses as "Completed": the rest is between the retailer and the maker. */
const completedForOwner = [Status.IN_PROGRESS, Status.PAID, Status.REJECTED, Status.EXPIRED];

export interface OwnerView {
  statusDisplay: (status?: number) => StatusDisplay;
  /** The statuses in the filter menu. */
  menu: readonly number[];
  /** The statuses that the "Completed" filter requests. */
  completed: number[];
}

export const ownerView = (approval: boolean): OwnerView => ({
  statusDisplay: (status) => ({
    code:
      isAmong(completedForOwner, status) && !(approval && status === Status.EXPIRED)
        ? Status.COMPLETED
        : status,
    highlighted: isAmong([Status.PENDING_TO_SUBMIT, ...inApproval], status),
  }),
  menu: [
    everyStatus,
    Status.PENDING_TO_SUBMIT,
    ...(approval ? [...inApproval, Status.EXPIRED] : [Status.COMPLETED]),
  ],
  completed: completedForOwner,
});

/** The view for markets that also have truck tyres. It ignores the approval setting. */
export const truckOwnerView: OwnerView = {
  statusDisplay: (status) => ({
    code: ownerView(false).statusDisplay(status).code,
    highlighted: status === Status.PENDING_TO_SUBMIT,
  }),
  menu: [...ownerView(false).menu, Status.DELETED, ...inApproval, Status.UNKNOWN],
  completed: [...completedForOwner, Status.COMPLETED],
};

export const ownerFilter = ({ completed }: OwnerView, chosen: number): OwnerStatusFilter => ({
  status: chosen === everyStatus ? null : chosen,
  statusArr: chosen === Status.COMPLETED ? completed : [],
});
