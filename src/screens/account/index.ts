// One piece of code for all of them: no page is waited for between the profile and its pages.
export { default as EmployeeForm } from './employees/EmployeeForm';
export { default as Employees } from './employees/Employees';
export { default as LinkMobile } from './forms/LinkMobile';
export { default as OwnData } from './forms/OwnData';
export { default as About } from './help/About';
export { default as Help } from './help/Help';
export { default as Policy } from './help/Policy';
export { default as Questions } from './help/Questions';
export { default as Notice } from './leaving/Notice';
export { default as Proof } from './leaving/Proof';
export { default as ProfilePage } from './profile/ProfilePage';
export { default as ProfileTab } from './profile/ProfileTab';
export { default as StoreCode } from './profile/StoreCode';
export { default as SwitchAvatar } from './profile/SwitchAvatar';
export { default as Languages } from './settings/Languages';
export { default as Settings } from './settings/Settings';
