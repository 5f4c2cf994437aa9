import { type RecentPhoto } from './recentPhotos';

/** A browser lets no page look through the device's photos. */
export const recentPhotos = async (): Promise<RecentPhoto[] | 'refused'> => [];
