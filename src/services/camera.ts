import { create } from 'zustand';

import { type ScannedCode } from '@/contract/camera';
import { t } from '@/i18n';

import { currentScreen, rootNavigation } from './navigation';
import { pageRequests } from './pageRequests';
import { showPrompt } from './prompt';

export interface Photo {
  /** The photo's URI on this device. */
  localURL: string;
  /** The URL of the uploaded photo. Absent with `upload: false`. */
  httpURL?: string;
}

/** What a photo is for. The service stores each group separately. */
export type PhotoGroup = 'avatar' | 'case' | 'feedback' | 'registration';

export interface PhotoOptions {
  /** Defaults to "case". */
  group?: PhotoGroup;
  /** False for a picture that the caller sends later, with `uploadPhoto`. */
  upload?: boolean;
  /** The camera's image quality, from 0 to 1. The default is low enough for slow connections. */
  quality?: number;
  /** What to photograph, shown above the choice of camera or album. */
  title?: string;
}

/**
 * Lets the user take or pick a photo, and uploads it. Resolves when the camera screens have closed,
 * to undefined if the user cancelled.
 */
export async function takePhoto(options: PhotoOptions = {}): Promise<Photo | undefined> {
  const source = await chooseSource(options.title);
  return source && photoRequests.open(source, options);
}

/** Scans one code. Resolves when the scanner has closed, to undefined if the user cancelled. */
export function scanCode(): Promise<ScannedCode | undefined> {
  if (!rootNavigation.isReady()) showPrompt({ message: t('common.error_messages.scan_error') });
  return scanRequests.open('MyScan', {});
}

export type PhotoSource = 'MyCamera' | 'MyAlbum';

interface Choice {
  title?: string;
  /** Undefined while the sheet is closed. */
  answer?: (source?: PhotoSource) => void;
}

/** The state of the "camera or album?" sheet. */
export const useSourceChoice = create<Choice>(() => ({}));

function chooseSource(title?: string): Promise<PhotoSource | undefined> {
  useSourceChoice.getState().answer?.();
  return new Promise((resolve) => {
    const opener = currentScreen();
    const unsubscribe = rootNavigation.addListener(
      'state',
      () => currentScreen() !== opener && answer(),
    );
    const answer = (source?: PhotoSource) => {
      unsubscribe();
      useSourceChoice.setState({}, true);
      resolve(source);
    };
    useSourceChoice.setState({ title, answer }, true);
  });
}

export const photoRequests = pageRequests<PhotoOptions, Photo>();
export const scanRequests = pageRequests<object, ScannedCode>();
