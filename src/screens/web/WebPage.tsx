import { Screen } from '@/components/Screen';
import { WebPage } from '@/platform/webPage';
import { type RouteProps } from '@/services/routes';

/** A page of the web in the app. Back always leaves it, however far its links were followed. */
export default function WebPageScreen({ route }: RouteProps<'WebView'>) {
  const { params } = route;
  return (
    <Screen scroll={false}>
      <WebPage url={params?.url} title={params?.url} />
    </Screen>
  );
}
