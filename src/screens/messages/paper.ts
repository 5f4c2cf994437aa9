import { colors } from '@/components/theme';

/** What a message is written on: the background's bright arc must not cross its words. */
export const paper = colors.raised;
