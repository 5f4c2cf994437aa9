import { useNavigation } from '@react-navigation/native';

import { changeAvatar, ownProfile } from '@/api/account';
import { RecentPhotos } from '@/components/RecentPhotos';
import { type PhotoGroup } from '@/services/camera';
import { fetchQuery } from '@/services/queries';

/** Picks a new avatar from the recent photos. No screen navigates here, but links can. */
export default function SwitchAvatar({ group }: { group: PhotoGroup }) {
  const navigation = useNavigation();
  async function change(url: string) {
    await changeAvatar(await fetchQuery(ownProfile()), url);
    if (navigation.isFocused()) navigation.goBack();
  }
  return <RecentPhotos group={group} keepsNames={group === 'avatar'} onStored={change} />;
}
