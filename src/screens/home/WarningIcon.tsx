import { colors } from '@/components/theme';
import { G, Path, Svg } from '@/platform/drawing';

import { type Warned } from './strikes';

const disc = 'M512 53a459 459 0 1 0 0 918a459 459 0 1 0 0-918z';
const mark =
  'M450 312a62 62 0 0 1 124 0l-25 262a37 37 0 0 1-74 0zM512 670a52 52 0 1 0 0 104a52 52 0 1 0 0-104z';
const cross =
  'M512 455.400L643.7 323.700A40 40 0 0 1 700.3 380.300L568.6 512L700.3 643.700A40 40 0 0 1 643.7 700.300L512 568.600L380.3 700.300A40 40 0 0 1 323.7 643.700L455.4 512L323.7 380.300A40 40 0 0 1 380.3 323.700z';

/** The icon for each state. The glyph is cut out of the disc, then filled if `colour` is set. */
const signs: Record<Warned, { glyph: string; disc: string; colour?: string }> = {
  'first-strike': { glyph: mark, disc: colors.accent },
  'escalating-strike': { glyph: mark, disc: '#ff4d4f', colour: 'white' },
  'final-strike': { glyph: cross, disc: 'rgba(255, 255, 255, 0.8)' },
};

/** The round warning icon for a retailer's strike state. */
export function WarningIcon({ state, size }: { state: Warned; size: number }) {
  const { glyph, disc: discColour, colour } = signs[state];
  return (
    <Svg width={size} height={size} viewBox="0 0 1024 1024">
      <Path d={disc + glyph} fill={discColour} fillRule="evenodd" />
      {colour && (
        <G transform="translate(512 512) scale(1.1) translate(-512 -512)">
          <Path d={glyph} fill={colour} />
        </G>
      )}
    </Svg>
  );
}
