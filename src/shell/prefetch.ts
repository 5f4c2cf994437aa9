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

/** A browser would ask for the home's pictures after its data, and wait for a slow service first. */
const fetchPictures = () => {
  for (const picture of homePictures) {
    // On phones they are part of the app, and numbers here.
    if (typeof picture === 'object' && 'uri' in picture && picture.uri) {
      Image.prefetch(picture.uri).catch(() => undefined);
    }
  }
};

/** While the user looks at the first page, fetches the code of those that most likely follow. */
export function prefetchNextScreens() {
  const fetch = () => {
    const next: RouteName[] = ['Navigation', homeRoute()];
    if (!login()) next.unshift('ConsumerLogin');
    next.forEach((name) => routeTable[name].preload().catch(() => undefined));
    fetchPictures();
  };
  // The page's own pictures come first.
  setTimeout(() => whenIdle(fetch), 1000);
}
