// One piece of code for all of them: no page is waited for between a list and a case's details.
export { OwnerCaseDetails } from './details/OwnerCaseDetails';
export { RetailerCaseDetails } from './details/RetailerCaseDetails';
export { WarrantyCaseDetails } from './details/WarrantyCaseDetails';
export { OwnerCaseList, TruckOwnerCaseList } from './owner/OwnerCaseList';
export { CaseTabs, RetailerCaseList } from './retailer/RetailerCaseList';
