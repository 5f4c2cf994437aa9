import { CommonActions } from '@react-navigation/native';
import { create } from 'zustand';

import { type ScannedCode } from '@/contract/codes';
import { t } from '@/i18n';

import { currentScreen, rootNavigation } from './navigation';
import { showPrompt } from './prompt';
import { type RouteName } from './routes';

export interface Photo {
  /** The picture on this device. */
  localURL: string;
  /** Where the service keeps it; absent when it wasn't to be uploaded. */
  httpURL?: string;
}

/** What a picture is for: the service keeps each group apart. */
export type PhotoGroup = 'avatar' | 'case' | 'feedback' | 'registration';

export interface PhotoOptions {
  /** That of cases when left out. */
  group?: PhotoGroup;
  /** False for a picture that the caller sends later, with `uploadPhoto`. */
  upload?: boolean;
  /** Of the camera's picture, from 0 to 1; small enough for slow connections when left out. */
  quality?: number;
  /** What to photograph, shown above the choice of camera or album. */
  title?: string;
}

/**
 * Lets the user take a picture or choose one, and stores it at the service. Resolves when the
 * camera's screens have closed, with nothing when the user has left them without a picture.
 */
export async function takePhoto(options: PhotoOptions = {}): Promise<Photo | undefined> {
  const source = await chooseSource(options.title);
  return source && photoRequests.open(source, options);
}

/** Reads one code. Resolves when the scanner has closed, with nothing when the user has left it. */
export const scanCode = (): Promise<ScannedCode | undefined> => scanRequests.open('MyScan', {});

/**
 * Reads one code for a screen that takes it from its route: as `code` and `type`, in place of the
 * route's earlier parameters. For "Navigation" a new home screen opens with them.
 */
export async function openScan({ backPage }: { backPage: RouteName }): Promise<void> {
  await scanRequests.open('MyScan', { backPage });
}

export type PhotoSource = 'MyCamera' | 'MyAlbum';

interface Choice {
  title?: string;
  /** Absent while nothing is asked. */
  answer?: (source?: PhotoSource) => void;
}

/** The question "camera or album?", for the sheet that shows it. */
export const useSourceChoice = create<Choice>(() => ({}));

function chooseSource(title?: string): Promise<PhotoSource | undefined> {
  useSourceChoice.getState().answer?.();
  return new Promise((resolve) => {
    const asker = currentScreen();
    const unwatch = rootNavigation.addListener(
      'state',
      () => currentScreen() !== asker && answer(),
    );
    const answer = (source?: PhotoSource) => {
      unwatch();
      useSourceChoice.setState({}, true);
      resolve(source);
    };
    useSourceChoice.setState({ title, answer }, true);
  });
}

type CameraScreen = PhotoSource | 'MyScan';

let requests = 0;

/**
 * What the camera's screens were opened for. A route carries the name of its request only, and all
 * screens of one request close together.
 */
function cameraRequests<Ask extends { backPage?: RouteName }, Answer>(
  paramsOf: (answer: Answer) => object,
) {
  const open = new Map<string, { ask: Ask; answer?: Answer }>();
  return {
    async open(screen: CameraScreen, ask: Ask): Promise<Answer | undefined> {
      if (!rootNavigation.isReady()) {
        showPrompt({ message: t('common.error_messages.scan_error') });
        return undefined;
      }
      const request = String(++requests);
      const entry: { ask: Ask; answer?: Answer } = { ask };
      open.set(request, entry);
      rootNavigation.navigate(screen, { request });
      await closed(request);
      open.delete(request);
      return entry.answer;
    },

    ask: (request: string): Ask | undefined => open.get(request)?.ask,

    /** Closes the request's screens and gives the answer to the one who asked. Once. */
    finish(request: string, answer: Answer) {
      const entry = open.get(request);
      if (!entry || entry.answer || !isOpen(request)) return;
      entry.answer = answer;
      leave(request, entry.ask.backPage, paramsOf(answer));
    },
  };
}

export const photoRequests = cameraRequests<PhotoOptions & { backPage?: undefined }, Photo>(
  () => ({}),
);
export const scanRequests = cameraRequests<{ backPage?: RouteName }, ScannedCode>(
  ({ data, type }) => ({ code: data, type }),
);

const routes = () => rootNavigation.getRootState()?.routes ?? [];

const isOf = (request: string) => (route: { params?: object }) =>
  route.params !== undefined && 'request' in route.params && route.params.request === request;

const isOpen = (request: string) => routes().some(isOf(request));

/** However it comes about: an answer, the way back, or a session that has ended. */
const closed = (request: string) =>
  new Promise<void>((done) => {
    const unwatch = rootNavigation.addListener('state', () => {
      if (isOpen(request)) return;
      unwatch();
      done();
    });
  });

function leave(request: string, backPage: RouteName | undefined, params: object) {
  const stack = rootNavigation.getRootState();
  if (!stack) return;
  const below: { name: string; params?: object }[] = routes().slice(
    0,
    routes().findIndex(isOf(request)),
  );
  if (backPage) {
    const names = below.map(({ name }) => name);
    const place = backPage === 'Navigation' ? -1 : names.lastIndexOf(backPage);
    if (place < 0) below.push({ name: backPage, params });
    else below.splice(place, below.length, { ...below[place], params });
  }
  // The same stack, not a new one: only then do these pages leave the browser's history too.
  rootNavigation.dispatch(
    CommonActions.reset({ ...stack, index: below.length - 1, routes: below }),
  );
}
