export { resumeDraft } from './retailer/openCase';
