import { type RouteProp, useRoute } from '@react-navigation/native';

import { Screen } from '@/components/Screen';
import { WebPage } from '@/platform/webPage';
import { type RouteParams } from '@/services/routes';

/** A page of the web in the app. Back always leaves it, however far its links were followed. */
export default function WebPageScreen() {
  const { params } = useRoute<RouteProp<RouteParams, 'WebView'>>();
  return (
    <Screen scroll={false}>
      <WebPage url={params?.url} title={params?.url} />
    </Screen>
  );
}
