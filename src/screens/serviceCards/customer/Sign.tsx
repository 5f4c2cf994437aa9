/*
 * Draws one of three signs as a single-colour vector shape, scaled to the screen and hidden from
 * screen readers, so the text beside it must carry the meaning.
 */
import { colors, wp } from '@/components/theme';
import { Path, Svg } from '@/platform/drawing';

/**
 * Paths on a 24 by 24 grid, matching the `viewBox`. In `attention` and `warning` the inner shapes
 * are the exclamation mark, which `evenodd` cuts out as holes.
 */
const outlines = {
  star: 'M12 1.5l3.2 6.8 7.3 1-5.3 5.1 1.3 7.4-6.5-3.6-6.5 3.6 1.3-7.4L1.5 9.3l7.3-1z',
  attention: 'M12 1a11 11 0 100 22 11 11 0 000-22zm-1.2 5h2.4v8h-2.4zm0 10h2.4v2.4h-2.4z',
  warning: 'M12 2L.5 22h23zm-1.1 7h2.2v7h-2.2zm0 8.5h2.2v2.2h-2.2z',
};

interface Props {
  name: keyof typeof outlines;
  size?: number;
  color?: string;
}

export const Sign = ({ name, size = 16, color = colors.accent }: Props) => (
  <Svg aria-hidden width={wp(size)} height={wp(size)} viewBox="0 0 24 24">
    <Path d={outlines[name]} fill={color} fillRule="evenodd" />
  </Svg>
);
