import { create } from 'zustand';

import { type ScannedCode } from '@/contract/camera';
import { t } from '@/i18n';

import { currentScreen, rootNavigation } from './navigation';
import { pageRequests } from './pageRequests';
import { showPrompt } from './prompt';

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
export function scanCode(): Promise<ScannedCode | undefined> {
  if (!rootNavigation.isReady()) showPrompt({ message: t('common.error_messages.scan_error') });
  return scanRequests.open('MyScan', {});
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

export const photoRequests = pageRequests<PhotoOptions, Photo>();
export const scanRequests = pageRequests<object, ScannedCode>();
