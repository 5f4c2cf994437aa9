import { Dimensions } from 'react-native';

/** The screen for which lengths are written down. */
const design = { width: 375, height: 812 };

/** Where the window is wider than a phone, the app stands in it as a column of this width. */
export const columnWidth = 480;

const window = Dimensions.get('window');
const frame = { width: Math.min(window.width, columnWidth), height: window.height };

export const between = (low: number, value: number, high: number) =>
  Math.min(high, Math.max(low, value));
const tall = between(0.9, frame.height / design.height, 1.15);
const wide = between(0.84, frame.width / design.width, 1.3);

/** A vertical length or a font size of the design, on this screen. */
export const hp = (length: number) => Math.round(length * tall * 2) / 2;

/** A horizontal length or a corner radius of the design, on this screen. */
export const wp = (length: number) => Math.round(length * wide * 2) / 2;

/** No touch target is smaller than this. */
export const minTouchSize = 44;

/** Orange is for what is current, chosen or asks for attention; grey for what is not. */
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
  /** Around a camera's picture. */
  camera: '#000000',
  error: '#ff6b57',
} as const;

/** The accent, letting what lies behind it through: for a glow, a tint, a faint outline. */
export const accentAt = (opacity: number) => `rgba(255, 165, 0, ${opacity})`;

/** Lifts a control off a light ground, such as a map. */
export const floatingShadow = '0 2px 8px rgba(0, 0, 0, 0.28)';

/** No text is smaller than this, on however small a screen. */
export const smallestText = 12;

/** Texts follow the phone's setting up to so many times their size. */
export const largestScale = 2;

/** Words in a bar or a narrow tile follow it only so far: they must leave room for the page. */
export const tightScale = 1.4;

const size = (length: number) => ({ fontSize: Math.max(smallestText, hp(length)) });

/** Type sizes, by what they are for. */
export const type = {
  tiny: size(12),
  small: size(13),
  note: size(14),
  body: size(16),
  lead: size(18),
  title: size(20),
  headline: size(24),
  display: size(28),
} as const;
