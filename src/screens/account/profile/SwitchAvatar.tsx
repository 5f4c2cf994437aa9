import { useNavigation } from '@react-navigation/native';

import { changeAvatar, ownProfile } from '@/api/account';
import { RecentPhotos } from '@/components/RecentPhotos';
import { type PhotoGroup } from '@/services/camera';
import { fetchQuery } from '@/services/queries';

/** A new picture from the newest photos. No page of the app leads here; links may. */
export default function SwitchAvatar({ group }: { group: PhotoGroup }) {
  const navigation = useNavigation();
  async function change(url: string) {
    await changeAvatar(await fetchQuery(ownProfile()), url);
    if (navigation.isFocused()) navigation.goBack();
  }
  return <RecentPhotos group={group} keepsNames={group === 'avatar'} onStored={change} />;
}
