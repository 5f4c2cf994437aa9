import { ScannedCode } from '@/contract/camera';
import { text } from '@/contract/read';
import { isWebAddress } from '@/platform/webAddress';
import { type PhotoGroup } from '@/services/camera';

import { inAccount, inOwnAccount, inStoreAccount, uploadImage } from './define';

/** Stores a picture at the service and gives its address. One that is stored already isn't sent. */
export const uploadPhoto = async (uri: string, group: PhotoGroup, name?: string) =>
  isWebAddress(uri)
    ? uri
    : uploadImage(inAccount`file/upload?groupType=${group}`, { uri, name }, text);

/** A photo for a case, which the store keeps whichever of its people has taken it. */
export const uploadStorePhoto = (uri: string) =>
  uploadImage(inStoreAccount`file/upload?groupType=case`, { uri }, text);

/** A picture for a feedback. The service keeps it with the photos of cases. */
export const uploadFeedbackPhoto = (uri: string) =>
  uploadImage(inOwnAccount`file/upload?groupType=case`, { uri }, text);

/** Lets the service look for a code in a picture; it reads some that the device can't. */
export const readCodeByService = (uri: string): Promise<ScannedCode | undefined> =>
  uploadImage('account/zxing/parse', { uri }, ScannedCode).catch(() => undefined);
