import { type RecentPhoto } from './recentPhotos';

/** Browsers don't let a page list the device's photos. */
export const recentPhotos = async (): Promise<RecentPhoto[] | 'refused'> => [];
