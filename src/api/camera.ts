import { ScannedCode } from '@/contract/camera';
import { text } from '@/contract/read';
import { isWebAddress } from '@/platform/webAddress';
import { type PhotoGroup } from '@/services/camera';

import { inAccount, inOwnAccount, inStoreAccount, uploadImage } from './define';

/** Uploads a photo and returns its URL. A photo that already has a web URL isn't uploaded again. */
export const uploadPhoto = async (uri: string, group: PhotoGroup, name?: string) =>
  isWebAddress(uri)
    ? uri
    : uploadImage(inAccount`file/upload?groupType=${group}`, { uri, name }, text);

/** Uploads a case photo to the store's account, also when an employee has taken it. */
export const uploadStorePhoto = (uri: string) =>
  uploadImage(inStoreAccount`file/upload?groupType=case`, { uri }, text);

/** Uploads a feedback image. The service stores these in the same group as case photos. */
export const uploadFeedbackPhoto = (uri: string) =>
  uploadImage(inOwnAccount`file/upload?groupType=case`, { uri }, text);

/** Has the service decode a barcode in an image. It can read some codes that the device can't. */
export const readCodeByService = (uri: string): Promise<ScannedCode | undefined> =>
  uploadImage('account/zxing/parse', { uri }, ScannedCode).catch(() => undefined);
