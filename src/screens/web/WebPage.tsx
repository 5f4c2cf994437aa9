import { Screen } from '@/components/Screen';
import { WebPage } from '@/platform/webPage';
import { type RouteProps } from '@/services/routes';

/** Shows a web page in the app. Back always closes the screen, even after following links. */
export default function WebPageScreen({ route }: RouteProps<'WebView'>) {
  const { params } = route;
  return (
    <Screen scroll={false}>
      <WebPage url={params?.url} title={params?.url} />
    </Screen>
  );
}
