import { Image } from 'react-native';

import { images } from '@/components/images';
import { type RouteName } from '@/services/routes';
import { login } from '@/services/session';

import { homeRoute, routeTable } from './routeTable';

const whenIdle = globalThis.requestIdleCallback ?? ((run: () => void) => setTimeout(run));

const homePictures = [
  images.imageBg,
  images.homeTabFoucsIcon,
  images.locationTabIcon,
  images.profileTabIcon,
  images.tyreIcon,
  images.caseIcon,
  images.pltIcon,
  images.ttIcon,
  images.enterIcon,
  images.bellIcon,
  images.mailBoxIcon,
  images.subAccountIcon,
];

/** Without this, a browser would load the home screen's images only after its data has arrived. */
const fetchPictures = () => {
  for (const picture of homePictures) {
    // On phones the images are bundled and are numbers, so there is nothing to fetch.
    if (typeof picture === 'object' && 'uri' in picture && picture.uri) {
      Image.prefetch(picture.uri).catch(() => undefined);
    }
  }
};

/** Prefetches the code of the most likely next screens while the first page is shown. */
export function prefetchNextScreens() {
  const fetch = () => {
    const next: RouteName[] = ['Navigation', homeRoute()];
    if (!login()) next.unshift('ConsumerLogin');
    next.forEach((name) => routeTable[name].preload().catch(() => undefined));
    fetchPictures();
  };
  // Wait, so that the first page's own images load first.
  setTimeout(() => whenIdle(fetch), 1000);
}
