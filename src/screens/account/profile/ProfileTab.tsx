import { loyaltySetting } from '@/api/rewards';
import { Loaded } from '@/components/Loaded';
import { Screen } from '@/components/Screen';
import { useQuery } from '@/services/queries';
import { useLogin } from '@/services/session';

import { PointsProfile } from './PointsProfile';
import ProfilePage from './ProfilePage';

/** The third tab. Shows points to retailers with a points mall, and the profile to all others. */
export default function ProfileTab() {
  const login = useLogin();
  const loyalty = useQuery(
    login?.role === 'RETAILER' && login.retailer.openPointsMall && loyaltySetting(),
  );
  if (loyalty.loading) {
    return (
      <Screen onBack={false}>
        <Loaded query={loyalty}>{() => null}</Loaded>
      </Screen>
    );
  }
  return loyalty.data?.points_mall ? <PointsProfile /> : <ProfilePage asTab />;
}
