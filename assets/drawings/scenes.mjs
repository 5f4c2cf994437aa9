// The large pictures: backgrounds, the car from above, pop-up artwork, the prize wheel.
import { glyph } from './parts.mjs';
import {
  arc, at, box, fill, glow, ink, letter, picture, polar, rays, ring, shade, stroke, treads, wheel, wordmark, wordmarkWidth,
} from './shapes.mjs';

const rect = (width, height, paint, more = '') => `<rect width="${width}" height="${height}" fill="${paint}" ${more}/>`;
const phone = [390, 844];
const backdrop = { scale: 2, colours: 96, dither: 0.6 };

/** The background of most pages: a tyre track. */
export const trackPage = () =>
  picture(...phone, `<defs>${shade('night', [[0, '#1c1c20'], [0.45, '#131316'], [1, '#0c0c0e']])}
    ${shade('fade', [[0, '#fff', 0.075], [0.75, '#fff', 0.02], [1, '#fff', 0]])}</defs>
    ${rect(...phone, 'url(#night)')}
    <g transform="rotate(24 390 0)">
      ${treads(215, -80, 84, 1000, 30, 'url(#fade)', 13)}${treads(309, -95, 84, 1000, 30, 'url(#fade)', 13)}
    </g>`, backdrop);

/** The background of the home, sign-in and result pages: a tyre's side wall. */
export const flankPage = () => {
  // The centre lies 10 beyond the right edge of the 390 wide page, so the tyre's radius of 340
  // reaches left to x = 60 and its right half stays outside.
  const [x, y] = [400, 700];
  return picture(...phone, `<defs>${shade('night', [[0, '#1b1b1f'], [0.5, '#121215'], [1, '#0b0b0d']])}
</defs>
    ${rect(...phone, 'url(#night)')}
    ${fill(ring(x, y, 340), '#0d0d0f')}
    ${stroke(rays(x, y, 318, 338, 88), '#1d1d21', 9)}
    ${stroke(ring(x, y, 300), '#1a1a1e', 2)}${stroke(ring(x, y, 286), '#1a1a1e', 1.5)}
    ${fill(ring(x, y, 215), '#141417')}${stroke(ring(x, y, 215), '#242429', 3)}
    ${stroke(arc(x, y, 293, 276, 322), ink.orange, 2.5, 'opacity="0.22"')}`, backdrop);
};

/** The detailed wheel for large pictures, lit from the left and with a brake behind the spokes. */
export const shownWheel = () => {
  // Repeats a shape drawn at the top of the wheel five times, 72 degrees apart, around 0,0. A
  // different number of spokes also needs the same change in the list that places the small
  // circles near the hub.
  const around = (content) => [0, 72, 144, 216, 288].map((turn) => `<g transform="rotate(${turn})">${content}</g>`).join('');
  const spoke = 'M-4.2 -6L-10.8 -32.5A34 34 0 0 1 -3.4 -34L-1 -9zM4.2 -6L10.8 -32.5A34 34 0 0 0 3.4 -34L1 -9z';
  const name = [...'MARVEK']
    .map((character, i) => {
      // Subtracting 2.5 centres the six letters on the top: they stand 7.4 degrees apart, from
      // -18.5 to 18.5.
      const [x, y] = polar(0, 0, 42, (i - 2.5) * 7.4);
      // The transforms apply from right to left. A letter is 20 by 24, so moving it by -10 -12
      // first puts its middle on 0,0, and scaling and turning then leave that middle in place.
      return `<g transform="translate(${x} ${y}) rotate(${(i - 2.5) * 7.4}) scale(0.19) translate(-10 -12)">${letter(character, '#d5d6d8', 4.6)}</g>`;
    })
    .join('');
  // Returns bare SVG around 0,0, about 50 in radius, to be placed with `at`. Its definitions
  // travel with it, so a picture that contains it must not use the ids `rubber`, `metal`, `barrel`
  // or `spokes` for anything else. The mask cuts one metal disc into rim, hub and spokes, so a
  // single gradient runs across them and the brake painted earlier shows through the gaps.
  return `<defs>
      ${glow('rubber', [[0.7, '#101012'], [0.8, '#2f2f34'], [0.93, '#26262a'], [1, '#111113']])}
      ${shade('metal', [[0, '#ffffff'], [0.45, '#b9bbbd'], [1, '#66686c']], 'x1="0" y1="0" x2="1" y2="1"')}
      ${shade('barrel', [[0, '#060607'], [1, '#1f1f22']])}
      <mask id="spokes">${around(fill(spoke, '#fff'))}${fill(ring(0, 0, 11), '#fff')}${stroke(ring(0, 0, 34.5), '#fff', 2.4)}</mask>
    </defs>
    ${stroke(rays(0, 0, 47, 48.8, 60), '#2a2a2e', 3)}<circle r="48" fill="url(#rubber)"/>
    ${stroke(rays(0, 0, 46.2, 48.6, 60, { start: 3 }), '#0b0b0d', 0.8)}
    ${stroke(arc(0, 0, 42, 30, 150) + arc(0, 0, 42, 210, 330), ink.orange, 1.3)}
    ${name}<g transform="rotate(180)">${name}</g>
    <circle r="36" fill="url(#barrel)"/>
    ${fill(ring(0, 0, 25), '#3d3e42')}${stroke(ring(0, 0, 21) + ring(0, 0, 17.5), '#2c2d30', 0.8)}
    ${stroke(rays(0, 0, 19, 23, 24), '#1d1d20', 0.9)}
    <path d="${arc(0, 0, 23.5, 238, 292)}" fill="none" stroke="${ink.orange}" stroke-width="7"/>
    <circle r="36" fill="url(#metal)" mask="url(#spokes)"/>
    ${around(stroke('M-4.4 -11L-9.8 -31M4.4 -11L9.8 -31', '#ffffff', 0.5, 'opacity="0.5"'))}
    ${fill([0, 72, 144, 216, 288].map((turn) => ring(...polar(0, 0, 8.6, turn + 36), 0.9)).join(''), '#3d3e42')}
    ${fill(ring(0, 0, 6.2), ink.dark)}${stroke('M-2.6 -.5l2.3 3 3.6-5.5', ink.orange, 1.6)}`;
};

/** The start page's picture: a wheel at speed on a night road. */
export const splash = () =>
  picture(...phone, `<defs>${shade('night', [[0, '#1a1a1d'], [0.55, '#101012'], [1, '#060607']])}
    ${glow('dawn', [[0, ink.orange, 0.5], [0.5, ink.ember, 0.16], [1, ink.ember, 0]])}
    ${shade('ground', [[0, '#060607', 0], [0.55, '#060607', 0.88], [1, '#060607', 1]])}
    ${shade('side', [[0, '#060607', 0.55], [0.5, '#060607', 0.08], [1, '#060607', 0]], 'x1="0" y1="0.6" x2="1" y2="0.3"')}
    ${shade('trail', [[0, ink.orange, 0], [1, ink.orange, 0.95]], 'x1="0" y1="0" x2="1" y2="0"')}</defs>
    ${rect(...phone, 'url(#night)')}
    <ellipse cx="310" cy="420" rx="330" ry="330" fill="url(#dawn)"/>
    ${at(292, 430, 4.5, shownWheel())}
    ${fill(ring(292, 430, 222), 'url(#side)')}
    <rect y="520" width="390" height="324" fill="url(#ground)"/>
    <g fill="none" stroke="url(#trail)" stroke-linecap="round">
      <path d="M-20 640C120 655 260 640 420 585" stroke-width="16" opacity="0.14"/>
      <path d="M-20 640C120 655 260 640 420 585" stroke-width="3"/>
      <path d="M-20 662C140 680 280 662 420 612" stroke-width="1.6" opacity="0.7"/>
      <path d="M-20 618C100 628 240 616 420 560" stroke-width="1.2" opacity="0.5"/>
    </g>
`, { scale: 3, colours: 128, dither: 0.5 });

/** The app's logo: a wheel with a tick on its hub. */
const mark = (size, share) => at(size / 2, size / 2, (size * share) / 100, shownWheel());

/**
 * `share` is the part of the icon's width that the wheel takes. The wheel is about 100 wide, so
 * size 200 with share 0.8 gives a scale of 1.6 and a wheel of about 160. Without `ground` no
 * backing is drawn behind it.
 */
export const appIcon = (size, { share = 0.8, ground = true, scale = 1 } = {}) =>
  picture(size, size, `<defs>${shade('sky', [[0, '#26262a'], [1, '#0e0e10']])}</defs>
    ${ground ? rect(size, size, 'url(#sky)') : ''}${mark(size, share)}`, { scale, colours: 128, dither: 0.4 });

/** The favicon, reduced to a tyre and a tick. */
export const favicon = () =>
  picture(48, 48, fill(ring(24, 24, 24), ink.dark) + stroke(ring(24, 24, 19.5), ink.orange, 6) +
    stroke('M15.5 24.5l6 6.5L33 17.5', ink.white, 5), { scale: 2 });

/** The icon for Android's status bar, which uses only its shape and tints it. */
export const notificationMark = () =>
  picture(24, 24, stroke(ring(12, 12, 9.5), ink.white, 2.5) + stroke('M7.8 12.3l3 3L16.2 9', ink.white, 2.5), {
    scale: 4,
  });

/**
 * The layout is 34 units high. A height of 68 doubles everything: the picture is 324 wide and the
 * name starts at 12,14. The 7 units above the name make room for its tick, which rises to y = -5.
 */
export const logo = (height) =>
  picture((wordmarkWidth + 10) * (height / 34), height, at(6 * (height / 34), 7 * (height / 34), height / 34, wordmark()));

/**
 * The name is 152 * 1.55, about 236, wide. Exact centring would start it at 82; starting at 86
 * offsets the slant, which pulls the letters' feet to the left.
 */
export const splashMark = () => picture(400, 400, at(200, 160, 2.2, shownWheel()) + at(86, 310, 1.55, wordmark()), { scale: 2 });

/** The car in the tyre diagram, seen from above. Its wheels are separate pictures. */
export const carFromAbove = () => {
  // The left half of the outline, from the middle of the front to the middle of the back. It stays
  // open so that stroking it draws no seam down the car. The fill closes it at x = 48, half a unit
  // past the middle, so the two halves overlap and leave no gap.
  const half = `M47.5 3.5C31 3.5 21.5 6 17 13.5C13 21 12.5 32 12.5 46V150C12.5 168 14 179 19 185C25 191 37 191.5 47.5 191.5`;
  const details =
    stroke('M29 13.5C26 27 25.5 40 27 54', ink.grey, 1.2) + // bonnet
    stroke('M12.5 67L6.5 69.5Q3.5 71 4.2 74.5L12.5 76', ink.light, 1.6) + // mirror
    fill('M18 76.5L24 95V115.5H18zM18 120H24V143L18 156.5z', '#0e0e10') + // side windows
    stroke('M17.5 24C19.5 17.5 23.5 13.5 28.5 11.5', ink.white, 2.4) + // headlight
    stroke('M17.5 178C20 182.5 24 185 29 186', ink.orange, 2.4); // tail light
  // Adds a copy reflected across x = 47.5: x becomes 95 - x, so the wing mirror at 6.5 also
  // appears at 88.5. Shapes that cross the middle, such as the windscreen, are drawn once without
  // it.
  const mirrored = (content) => `${content}<g transform="translate(95 0) scale(-1 1)">${content}</g>`;
  return picture(95, 195, `<defs>${shade('paint', [[0, '#4a4a4f'], [0.5, '#38383c'], [1, '#2c2c30']])}</defs>
    ${mirrored(fill(`${half}H48V3.5z`, 'url(#paint)'))}
    ${mirrored(stroke(half, ink.light, 1.8))}
    ${fill('M20 68.5C31 59 64 59 75 68.5L68.5 90C59 85.5 36 85.5 26.5 90z', '#0e0e10')}
    ${fill('M26.5 146C36 150 59 150 68.5 146L74.5 164C63 170.5 32 170.5 20.5 164z', '#0e0e10')}
    ${stroke('M25 80C34 72 42 70 50 70', '#5a5a60', 1.6)}
    ${mirrored(details)}`);
};

/** The background of a dialog card. */
export const panel = (width, height, { accent = false } = {}) =>
  picture(width, height, `<defs>${shade('card', [[0, '#303035'], [1, '#1e1e21']])}
    ${shade('fade', [[0, '#fff', 0.06], [0.6, '#fff', 0]])}</defs>
    ${rect(width, height, 'url(#card)')}
    <g transform="rotate(24 ${width} 0)">${treads(width - 110, -60, 62, height, 23, 'url(#fade)', 10)}${treads(width - 40, -70, 62, height, 23, 'url(#fade)', 10)}</g>
    ${accent ? stroke(`M0 1.5H${width}`, ink.orange, 3) : ''}`, { scale: 2, colours: 48, dither: 0.5 });

/** The header of the upgrade card: a road before sunrise. */
export const upgradeHeader = () =>
  picture(300, 130, `<defs>${shade('dawn', [[0, '#2a2a2e'], [0.35, '#7a4a08'], [0.66, ink.orange]])}
    ${glow('sun', [[0, '#fff1cf'], [0.4, '#ffd27a'], [1, ink.orange, 0]])}${shade('road', [[0, '#4a4a50'], [1, '#26262a']])}</defs>
    ${rect(300, 130, 'url(#dawn)')}<circle cx="150" cy="84" r="46" fill="url(#sun)"/>
    ${fill('M0 66C26 62 48 74 74 74C100 74 118 84 150 84C186 84 196 68 226 68C252 68 270 58 300 62V130H0z', '#1b1b1e')}
    ${fill('M147.5 84H152.5L236 130H64z', 'url(#road)')}
    ${stroke('M147.5 85L66 130M152.5 85L234 130', ink.orange, 1.5)}
    ${fill('M149.6 88h.8l.3 4h-1.4zM149.2 96h1.6l.6 7h-2.8zM148.4 108h3.2l1.4 14h-6z', ink.white)}`, { scale: 3, colours: 96, dither: 0.5 });

export const rocket = () =>
  picture(84, 120, `<defs>${shade('flame', [[0, '#fff2cc'], [0.4, ink.orange], [1, ink.ember, 0]])}</defs>
    ${fill('M30 84C28 100 36 108 42 119C48 108 56 100 54 84z', 'url(#flame)')}
    ${fill('M24 52L8 70V90L27 80zM60 52L76 70V90L57 80z', ink.orange)}
    ${fill('M42 3C58 16 64 34 62 54L57 84H27L22 54C20 34 26 16 42 3z', '#f4f4f4')}
    ${fill('M42 3C58 16 64 34 62 54L57 84H42z', ink.light, 'opacity="0.55"')}
    ${fill('M42 3C47.5 7.5 52 12.5 55 18.5H29C32 12.5 36.5 7.5 42 3z', ink.orange)}
    ${at(42, 42, 0.24, wheel())}${stroke('M29 76h26', ink.grey, 2)}`);

/** The background of the notice pop-up: an open envelope. */
export const envelope = () =>
  picture(335, 420, `<defs>${shade('card', [[0, '#333338'], [1, '#1e1e21']])}</defs>${rect(335, 420, 'url(#card)')}
    ${fill('M0 420V300L167.5 385L335 300V420z', '#29292d')}
    ${stroke('M0 300L167.5 385L335 300', ink.dim, 1.5)}${stroke('M0 420L120 361M335 420L215 361', ink.dim, 1.5)}`, { scale: 2, colours: 48, dither: 0.5 });

/** The background of a notice that has no picture: a card with a bell. */
export const letterCard = () =>
  picture(375, 467, `<defs>${shade('card', [[0, '#36363b'], [1, '#1e1e21']])}</defs>
    ${fill(box(22, 46, 331, 415, 14), 'url(#card)')}${stroke(box(22, 46, 331, 415, 14), ink.dim, 1.2)}
    ${stroke('M60 92H128M247 92H315', ink.orange, 2, 'opacity="0.6"')}
    ${fill(ring(187.5, 46, 44), ink.dark)}${fill(ring(187.5, 46, 38), ink.orange)}
    ${at(163.5, 22, 2, glyph('bell', 48, ink.dark))}`, { scale: 2, colours: 64, dither: 0.5 });

/** Streamers and confetti around a notice's header picture. */
export const ribbons = () => {
  // Each entry is the centre of a piece, x then y, and its turn in degrees. Its colour goes by its
  // position in the list, so inserting a piece in the middle can recolour those after it.
  const confetti = [
    [38, 60, 20], [70, 26, 70], [112, 48, 10], [150, 18, 45], [196, 36, 80], [236, 14, 25], [272, 44, 60], [310, 24, 15],
    [344, 66, 50], [128, 84, 65], [252, 66, 30], [176, 64, 15], [214, 12, 55], [54, 22, 35], [326, 46, 10], [88, 10, 75], [290, 8, 40],
    [16, 112, 35], [360, 118, 75], [90, 72, 40], [292, 78, 5], [24, 186, 60], [352, 190, 20],
  ];
  const paints = [ink.orange, ink.white, ink.grey];
  const streamer =
    stroke('M4 4C30 16 34 34 18 50S8 84 24 96S30 130 14 142S8 168 18 178', ink.orange, 5) +
    stroke('M52 4C62 14 60 24 52 32S46 50 56 58', ink.white, 3.5);
  // A piece is 8 by 5, so subtracting 4 and 2.5 puts its middle on the listed point, around which
  // it also turns. The first has its corner at 34,57.5 before it turns 20 degrees around 38,60.
  return picture(375, 233, `${streamer}<g transform="translate(375 0) scale(-1 1)">${streamer}</g>
    ${confetti.map(([x, y, turn], i) => `<rect x="${x - 4}" y="${y - 2.5}" width="8" height="5" rx="1.5" fill="${paints[i % 3]}" transform="rotate(${turn} ${x} ${y})"/>`).join('')}`, { scale: 2 });
};

/** The rotating part of the prize wheel. At rest, a gift is at the top. */
export const prizeWheel = () => {
  const [c, r] = [165, 150];
  const slice = (i) => {
    // Shifting by half a slice centres slice 0 on the top, from -22.5 to 22.5. Slice 1 then runs
    // from 22.5 to 67.5.
    const [from, to] = [i * 45 - 22.5, i * 45 + 22.5];
    const even = i % 2 === 0;
    // Placed as for the top slice, 20 inside its outer edge and centred by -17, half of 34. The
    // group's rotation then carries it to slice `i`.
    const prize = at(-17, -r + 20, 34 / 24, glyph(even ? 'gift' : 'star', 34, even ? ink.dark : ink.orange));
    // `polar` returns two numbers, which the template joins with a comma, as SVG paths allow. The
    // large-arc flag can stay 0 because a slice spans 45 degrees, less than 180.
    return fill(`M${c} ${c}L${polar(c, c, r, from)}A${r} ${r} 0 0 1 ${polar(c, c, r, to)}z`, even ? ink.orange : '#2b2b2f') +
      `<g transform="translate(${c} ${c}) rotate(${i * 45})">${prize}</g>`;
  };
  // The lines from 156.5 to 156.51 have almost no length, so their round ends show as dots 5 wide.
  // Sixteen of them, starting at 11.25, give two dots to each slice and none on a border.
  return picture(330, 330, `${fill(ring(c, c, 165), ink.dark)}
    ${Array.from({ length: 8 }, (_, i) => slice(i)).join('')}
    ${stroke(rays(c, c, 156.5, 156.51, 16, { start: 11.25 }), ink.white, 5)}
    ${stroke(ring(c, c, 161), ink.orange, 3)}`, { scale: 2, colours: 32 });
};

/** The fixed pointer in the middle of the prize wheel. */
export const prizeHand = () =>
  picture(132, 132, `${fill('M66 0L83 32H49z', ink.white)}
    ${fill(ring(66, 66, 44), ink.white)}${fill(ring(66, 66, 38), ink.dark)}
    ${at(66, 66, 0.7, wheel())}`, { scale: 3, colours: 32 });

/** Shows where the DOT code is on a tyre. Only the code is highlighted, not the week after it. */
export const dotExample = () => {
  // The centre is 150 below the 200 high picture, so only the top of the tyre shows, with the
  // middle letters around y = 124.
  const [x, y, r] = [150, 350, 226];
  const text = [...'DOT MV4BXR7A 2324'];
  // The code is what stands between the first and last space: spaces at 3 and 12 give 4 to 11, the
  // eight characters `MV4BXR7A`.
  const [codeStart, codeEnd] = [text.indexOf(' ') + 1, text.lastIndexOf(' ') - 1];
  const step = 3.55;
  // Centres the text on the top: 17 characters have 16 gaps, so the first stands at -3.55 * 16 / 2
  // = -28.4 degrees and the last at 28.4.
  const first = (-step * (text.length - 1)) / 2;
  const angle = (i) => first + i * step;
  // A space takes up a step but draws nothing, because `letter` has no path for it. Other
  // characters without a path would vanish just as silently.
  const letters = text
    .map((character, i) => {
      const [left, top] = polar(x, y, r, angle(i));
      return `<g transform="translate(${left} ${top}) rotate(${angle(i)}) scale(0.54) translate(-10 -12)">${letter(character, i >= codeStart && i <= codeEnd ? ink.orange : '#d9dadb', 3.4)}</g>`;
    })
    .join('');
  // Widens the frame by 2.6 degrees at both ends, so it runs from -16.8 to 13.25 and clears the
  // code's first and last letters, which stand at -14.2 and 10.65.
  const [from, to] = [angle(codeStart) - 2.6, angle(codeEnd) + 2.6];
  // The frame is one outline: the outer arc, a line inwards, then the inner arc backwards. `arc`
  // starts with a move, so its `M` becomes `L`; otherwise `z` would close only the inner arc.
  return picture(300, 200, `<defs>${glow('rubber', [[0.55, '#1a1a1d'], [0.8, '#37373c'], [1, '#1d1d20']])}</defs>
    ${rect(300, 200, '#0e0e10')}
    <circle cx="${x}" cy="${y}" r="300" fill="url(#rubber)"/>
    ${stroke(rays(x, y, 292, 306, 100), '#2a2a2e', 12)}
    ${stroke(ring(x, y, 272), '#4a4a50', 1.5)}${stroke(ring(x, y, 184), '#4a4a50', 1.5)}
    ${fill(ring(x, y, 166), '#0e0e10')}${stroke(ring(x, y, 164), ink.light, 4)}${stroke(ring(x, y, 152), ink.dim, 2)}
    ${letters}
    ${stroke(`${arc(x, y, r + 17, from, to)}L${polar(x, y, r - 17, to)}${arc(x, y, r - 17, to, from).replace('M', 'L')}z`, ink.orange, 2)}`, { scale: 3 });
};

/** Pictures of the home page's tiles, on a grid of 56. */
export const tiles = {
  tyre: [ring(28, 28, 22) + rays(28, 28, 22, 25, 32) + ring(28, 28, 13) + rays(28, 28, 5, 13, 5), `${ring(28, 28, 4)}${arc(28, 28, 17.5, 25, 155)}`],
  caseFile: [`${box(9, 8, 38, 44, 4)}M20 4.5h16v7H20z${ring(28, 31, 11.5)}`, 'M22.5 31.5l4 4 7-8M18 47h20'],
  car: ['M6.5 39H5a3 3 0 0 1-3-3v-6a4.5 4.5 0 0 1 3.7-4.4L14 24l6.5-8.3A5 5 0 0 1 24.4 14h9.6a6 6 0 0 1 4.3 1.8L46 24l4.6 1A4.5 4.5 0 0 1 54 29.4V36a3 3 0 0 1-3 3h-.5M18.5 39h20M14 24h32M29 14v10', ring(12.5, 39, 6) + ring(44.5, 39, 6)],
  truck: ['M4.5 40H4a2 2 0 0 1-2-2V12a2 2 0 0 1 2-2h30a2 2 0 0 1 2 2v28H29.5M36 18h8a3 3 0 0 1 2.5 1.3L53 28.5a5 5 0 0 1 1 3V38a2 2 0 0 1-2 2h-.5M40 40h-4M41 18.5V28h11.5', ring(10, 41, 5.5) + ring(24, 41, 5.5) + ring(46, 41, 5.5)],
};

/**
 * A tile is a pair of paths, the first white and the second orange on top. A name that is not in
 * `tiles` throws here.
 */
export const tile = (name) => picture(56, 56, stroke(tiles[name][0], ink.white, 2) + stroke(tiles[name][1], ink.orange, 2));

/** The spinner. The component that shows it rotates it. */
export const spinner = () =>
  picture(41, 41, at(20.5, 20.5, 1,
    stroke(ring(0, 0, 16), ink.dim, 5) + stroke(rays(0, 0, 18.7, 19.3, 24), ink.dim, 2.2) +
    stroke(arc(0, 0, 16, -40, 70), ink.orange, 5) +
    stroke(ring(0, 0, 8.5), ink.light, 1.6) + stroke(rays(0, 0, 2.5, 8.5, 5), ink.light, 2)));
