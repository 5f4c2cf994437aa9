import { changeAvatar, ownProfile } from '@/api/account';
import { fetchQuery } from '@/services/queries';
import { withTimeout } from '@/services/timeout';

/** Saves the picture along with the rest of the profile, as that is at the moment. */
export async function saveAvatar(url: string) {
  const profile = await withTimeout(fetchQuery(ownProfile()));
  await withTimeout(changeAvatar(profile, url));
}
