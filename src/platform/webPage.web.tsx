import { isWebAddress } from './webAddress';
import { type WebPageProps } from './webPage';

export const WebPage = ({ url, title = '' }: WebPageProps) => (
  <iframe
    title={title}
    src={isWebAddress(url) ? url : 'about:blank'}
    sandbox={`allow-scripts allow-forms allow-popups ${ownStorage(url)}`}
    style={{ backgroundColor: 'white', border: 0, flex: 1, width: '100%' }}
  />
);

/** A page keeps what it stores, unless it comes from the app's own address, where the session lies. */
const ownStorage = (url?: string) =>
  isWebAddress(url) && URL.canParse(url) && new URL(url).origin !== location.origin
    ? 'allow-same-origin'
    : '';
