// One piece of code for all of them: no page is waited for between a list and its case's number.
export { FiledCases } from './CaseNumbers';
export { CaseQrCode, CaseQrCodes } from './CaseQrCode';
export { CaseTypeChoice } from './CaseTypeChoice';
export { OwnerConfirm } from './confirm/OwnerConfirm';
export { RetailerConfirm } from './confirm/RetailerConfirm';
export { CaseDrafts, OwnerDrafts, RetailerDrafts } from './drafts/drafts';
export { FilingPage } from './FilingPage';
export { RegistrationList } from './list/RegistrationList';
