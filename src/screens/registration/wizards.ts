// One piece of code for all four: they share most of it.
export { default as CustomerWizard } from './customer/CustomerWizard';
export { default as CustomerTruckWizard } from './customer/truck/TruckWizard';
export { default as RetailerWizard } from './retailer/RetailerWizard';
export { default as RetailerTruckWizard } from './retailer/truck/TruckWizard';
