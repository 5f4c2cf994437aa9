/**
 * What a subject's file is written with. None of it brings the cache's library along, so start-up
 * code may use a subject's requests.
 */
export { action, pagedQuery, query } from '@/services/defineQuery';
export { ifRefused, isRefused, RequestError } from '@/services/requestError';
export {
  get,
  inAccount,
  inOwnAccount,
  inStoreAccount,
  path,
  post,
  search,
  uploadImage,
} from '@/services/requests';
export { aMinute, anHour } from '@/services/timeout';
