import { Dimensions } from 'react-native';

/** The reference screen size. `hp` and `wp` scale lengths from it. */
const design = { width: 375, height: 812 };

/** In a window wider than a phone, the app is displayed as a column of this width. */
export const columnWidth = 480;

const window = Dimensions.get('window');
const frame = { width: Math.min(window.width, columnWidth), height: window.height };

export const between = (low: number, value: number, high: number) =>
  Math.min(high, Math.max(low, value));
const tall = between(0.9, frame.height / design.height, 1.15);
const wide = between(0.84, frame.width / design.width, 1.3);

/** Scales a vertical length or font size from design units to this screen. */
export const hp = (length: number) => Math.round(length * tall * 2) / 2;

/** Scales a horizontal length or corner radius from design units to this screen. */
export const wp = (length: number) => Math.round(length * wide * 2) / 2;

/** No touch target is smaller than this. */
export const minTouchSize = 44;

/** Orange marks what is current, selected or needs attention. Grey marks what is inactive. */
export const colors = {
  accent: '#ffa500',
  onAccent: '#1c1306',
  page: '#141416',
  panel: 'rgba(45, 45, 51, 0.6)',
  /** Dialogs, sheets and pop-ups. */
  raised: '#26262a',
  box: '#333333',
  field: 'rgba(51, 51, 51, 0.9)',
  text: '#ffffff',
  soft: 'rgba(255, 255, 255, 0.8)',
  input: 'rgba(255, 255, 255, 0.9)',
  faint: 'rgba(255, 255, 255, 0.6)',
  grey: '#8a8a8a',
  line: 'rgba(255, 255, 255, 0.12)',
  shade: 'rgba(0, 0, 0, 0.5)',
  deepShade: 'rgba(0, 0, 0, 0.7)',
  /** The background around the camera preview. */
  camera: '#000000',
  error: '#ff6b57',
} as const;

/** The accent colour at the given opacity, for glows, tints and faint outlines. */
export const accentAt = (opacity: number) => `rgba(255, 165, 0, ${opacity})`;

/** A shadow for controls on a light background, such as a map. */
export const floatingShadow = '0 2px 8px rgba(0, 0, 0, 0.28)';

/** The minimum font size, even on the smallest screen. */
export const smallestText = 12;

/** The maximum font scale that the phone's text size setting can apply. */
export const largestScale = 2;

/** The maximum font scale in bars and narrow tiles, which must leave room for the page. */
export const tightScale = 1.4;

const size = (length: number) => ({ fontSize: Math.max(smallestText, hp(length)) });

/** Font sizes by purpose. */
export const type = {
  tiny: size(12),
  small: size(13),
  note: size(14),
  body: size(16),
  lead: size(18),
  title: size(20),
  headline: size(24),
  display: size(28),
  /** Safari on an iPhone zooms in on a field with smaller text, and doesn't zoom out again. */
  field: { fontSize: Math.max(16, hp(16)) },
} as const;
