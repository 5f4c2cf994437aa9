/*
 * Exports a table typed as `Patch` that overrides no text.
 */
import type { Patch } from './types';

const texts: Patch = {};

export default texts;
