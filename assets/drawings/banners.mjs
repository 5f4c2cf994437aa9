// The backgrounds of the stand-in's home banners. The left side is darkened for the text.
import { shownWheel } from './scenes.mjs';
import { at, fill, glow, ink, picture, ring, shade, stroke, treads } from './shapes.mjs';

/**
 * The drawings below use fixed coordinates made for this size, so a change here crops or extends
 * them but doesn't rescale them.
 */
const [width, height] = [360, 168];
/**
 * SVG paints in document order, so the darkening comes after the content. It fades from 0.92 at
 * the left edge through 0.62 at x 151 (0.42 of 360) to nothing at x 270, which is why the subjects
 * sit on the right. The content must not define another gradient with the id `words`.
 */
const banner = (content) =>
  picture(width, height, `<defs>
      ${shade('words', [[0, '#0b0b0d', 0.92], [0.42, '#0b0b0d', 0.62], [0.75, '#0b0b0d', 0]], 'x1="0" y1="0" x2="1" y2="0"')}
    </defs>${content}<rect width="${width}" height="${height}" fill="url(#words)"/>`);

/**
 * Covers the whole canvas, so it has to come before the other shapes of a banner.
 */
const ground = (paint) => `<rect width="${width}" height="${height}" fill="${paint}"/>`;

/** A new wheel, lit from behind. */
export const newWheel = () =>
  banner(`<defs>
      ${shade('night', [[0, '#26262b'], [1, '#0c0c0e']])}
      ${glow('light', [[0, ink.orange, 0.75], [0.55, ink.ember, 0.3], [1, ink.ember, 0]])}
      ${shade('trail', [[0, ink.orange, 0], [1, ink.orange, 0.95]], 'x1="0" y1="0" x2="1" y2="0"')}
    </defs>
    ${ground('url(#night)')}<ellipse cx="292" cy="78" rx="170" ry="128" fill="url(#light)"/>
    ${at(300, 90, 1.9, shownWheel())}
    <g fill="none" stroke="url(#trail)" stroke-linecap="round">
      <path d="M40 158C150 166 270 160 380 128" stroke-width="9" opacity="0.16"/>
      <path d="M40 158C150 166 270 160 380 128" stroke-width="2"/>
    </g>`);

/** A tyre track in the rain. */
export const wetTrack = () => {
  // The drops are computed from their index, not at random, so every run draws the same picture.
  // They are joined into one path and drawn with a single stroke.
  const drops = Array.from({ length: 46 }, (_, i) => {
    // The remainders scatter the drops over 400 by 190, a little more than the canvas, so that
    // some are cut off at the edges. Drop 5 gets x 415 % 400 = 15 and y 235 % 190 = 45.
    const [x, y] = [(i * 83) % 400, (i * 47) % 190];
    // Each drop starts 12 higher than its y, so some enter from above the top edge. It leans 2 to
    // 4 to the left and falls 9 to 21: drop 5 becomes `M15 33l-4 13`.
    return `M${x} ${y - 12}l-${2 + (i % 3)} ${9 + (i % 4) * 4}`;
  }).join('');
  // The rain is drawn last, in front of the track. The dark band runs from y -60 to 260, far past
  // the canvas, so that its ends stay out of sight after the rotation by 22 degrees.
  return banner(`<defs>
      ${shade('storm', [[0, '#39424d'], [0.5, '#20262d'], [1, '#0e1013']])}
      ${glow('lamp', [[0, '#ffd27a', 0.85], [0.3, ink.orange, 0.4], [1, ink.ember, 0]])}
      ${shade('shine', [[0, '#ffd9a0', 0.05], [0.6, '#ffbe55', 0.5], [1, '#ffa500', 0.85]])}
    </defs>
    ${ground('url(#storm)')}<ellipse cx="292" cy="18" rx="170" ry="120" fill="url(#lamp)"/>
    <g transform="rotate(22 300 84)">
      ${fill('M238 -60h124v320h-124z', '#0d0f12', 'opacity="0.55"')}
      ${treads(244, -70, 54, 330, 17, 'url(#shine)', 6.5)}${treads(302, -78, 54, 330, 17, 'url(#shine)', 6.5)}
    </g>
    ${stroke(drops, '#dfe9f2', 1.1, 'opacity="0.4"')}`);
};

/** The road ahead, before sunrise. */
export const openRoad = () =>
  banner(`<defs>
      ${shade('dawn', [[0, '#202027'], [0.32, '#6b420c'], [0.62, ink.orange]])}
      ${glow('sun', [[0, '#fff1cf'], [0.35, '#ffd27a'], [1, ink.orange, 0]])}
      ${shade('road', [[0, '#55555b'], [1, '#232327']])}
    </defs>
    ${ground('url(#dawn)')}${fill(ring(262, 100, 58), 'url(#sun)')}
    ${fill('M0 84C40 74 70 92 110 92C150 92 180 102 262 102C300 102 314 78 338 74L360 70V168H0z', '#17171a')}
    ${fill('M0 100C60 92 120 108 262 103L360 96V168H0z', '#1f1f23')}
    ${fill('M259 103H265L352 168H150z', 'url(#road)')}
    ${stroke('M258.5 104L152 168M265.5 104L350 168', ink.orange, 1.8)}
    ${fill('M261.7 107h.7l.2 5h-1.2zM261.3 117h1.5l.5 9h-2.6zM260.2 133h3.4l1.2 16h-6zM258.2 156h7.2l1.500 12h-10.4z', ink.white)}`);
