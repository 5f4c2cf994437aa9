import { create } from 'zustand';

const usualSize = 16;

const measure = () => parseFloat(getComputedStyle(document.documentElement).fontSize) / usualSize;

/** The scale from the browser's font size setting, which doesn't affect pixel sizes by itself. */
export const useSystemFontScale = create(measure);
export const useManualFontScale = useSystemFontScale;

// There is no event for a changed font size setting, so measure again when the window is focused.
addEventListener('focus', () => useSystemFontScale.setState(measure(), true));
