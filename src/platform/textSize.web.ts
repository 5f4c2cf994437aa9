import { create } from 'zustand';

const usualSize = 16;

const measure = () => parseFloat(getComputedStyle(document.documentElement).fontSize) / usualSize;

/** The font size in the browser's settings, which leaves sizes that are given in points alone. */
export const useSystemFontScale = create(measure);
export const useManualFontScale = useSystemFontScale;

// A browser doesn't tell of a new setting; whoever changes it comes back to the window afterwards.
addEventListener('focus', () => useSystemFontScale.setState(measure(), true));
