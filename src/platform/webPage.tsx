import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';

import { isWebAddress } from './webAddress';

export interface WebPageProps {
  url?: string;
  /** Names the page for those who don't see it. */
  title?: string;
}

/** A page of the web inside the app. Anything but a web address shows the empty page. */
export const WebPage = ({ url, title }: WebPageProps) => (
  <WebView
    accessibilityLabel={title}
    source={{ uri: isWebAddress(url) ? url : 'about:blank' }}
    setSupportMultipleWindows={false}
    style={styles.page}
  />
);

const styles = StyleSheet.create({ page: { backgroundColor: 'white', flex: 1 } });
