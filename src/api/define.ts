/**
 * The helpers that the API files are written with. None of them imports React Query, so start-up
 * code can use the API without loading that library.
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
