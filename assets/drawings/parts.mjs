// Reusable kinds of pictures: an icon, an icon on a disc, a wheel with a badge, and so on.
import { glyphs } from './glyphs.mjs';
import { at, box, fill, ink, letter, picture, ring, stroke, wheel, zigzag } from './shapes.mjs';

/** The stroke width for an icon size, chosen so that lines look equally heavy at every size. */
const weight = (size) => (size <= 14 ? 2.3 : size <= 18 ? 2.1 : size <= 26 ? 1.8 : size <= 34 ? 1.6 : 1.4);

export const glyph = (name, size, colour, accent = colour) => {
  const [main, detail] = glyphs[name];
  return stroke(main, colour, weight(size)) + (detail ? stroke(detail, accent, weight(size)) : '');
};

export const icon = (name, size, colour = ink.white, accent = colour) =>
  picture(size, size, at(0, 0, size / 24, glyph(name, size, colour, accent)));

/** An icon for menu rows and tiles: white with an orange detail. */
export const twoTone = (name, size = 24) => icon(name, size, ink.white, ink.orange);

export const onDisc = (name, size, disc, colour, accent = colour, share = 0.56) =>
  picture(
    size,
    size,
    fill(ring(size / 2, size / 2, size / 2), disc) +
      at((size * (1 - share)) / 2, (size * (1 - share)) / 2, (size * share) / 24, glyph(name, size * share, colour, accent)),
  );

/** A result icon: a bold symbol on a disc. */
export const verdict = (name, size, disc = ink.orange) =>
  picture(size, size, at(0, 0, size / 24,
    fill(ring(12, 12, 12), disc) + at(5.2, 5.2, 13.6 / 24, stroke(glyphs[name].join(''), ink.dark, 3.6))));

/** A chevron for drop-downs and collapsible sections. */
export const chevron = (direction, colour, width = 18, height = 10) =>
  picture(width, height, stroke(
    direction === 'up'
      ? `M2 ${height - 2}L${width / 2} 2L${width - 2} ${height - 2}`
      : `M2 2L${width / 2} ${height - 2}L${width - 2} 2`,
    colour, 2));

export const solid = (d, width, height, colour) => picture(width, height, fill(d, colour) + stroke(d, colour, 1.5));

/** A wheel with a round badge at its lower right, for a tyre's result or status. */
export const wheelWith = (name, size, { disc = ink.orange, colour = ink.dark, lit = ink.orange, metal = ink.light } = {}) => {
  const mark = 34;
  return picture(size, size, at(0, 0, size / 108,
    at(50, 50, 1, wheel({ lit, metal })) +
      fill(ring(84, 84, 22), ink.night) +
      fill(ring(84, 84, 19), disc) +
      at(84 - mark / 2 + 5, 84 - mark / 2 + 5, (mark - 10) / 24, stroke(glyphs[name].join(''), colour, 3))));
};

/** A tyre seen from above, beside the car of the tyre diagram. */
export const wheelMark = (rubber, groove) =>
  picture(13, 29,
    fill(box(0.5, 0.5, 12, 28, 3.5), rubber) +
      stroke('M3.3 6l3.2 2 3.2-2M3.3 11.3l3.2 2 3.2-2M3.3 16.6l3.2 2 3.2-2M3.3 21.9l3.2 2 3.2-2', groove, 1.3));

/** A close icon with its own background, so that it is visible over photos. */
export const closeMark = (size = 22) =>
  picture(size, size, at(0, 0, size / 24,
    fill(ring(12, 12, 11), ink.night, 'opacity="0.55"') + stroke(ring(12, 12, 10.8), ink.white, 1.5) +
      stroke('M8.2 8.2l7.6 7.6M15.8 8.2l-7.6 7.6', ink.white, 1.8)));

export const arrowBack = (width, height) => {
  const [middle, head] = [height / 2, height / 2 - 1.5];
  return picture(width, height, stroke(`M${width - 1.5} ${middle}H2M${2 + head} ${middle - head}L1.8 ${middle}L${2 + head} ${middle + head}`, ink.white, 1.9));
};

export const dot = (colour) => picture(8, 8, fill(ring(4, 4, 4), colour));

/** The programme's seal, shown after a retailer's name. */
export const rosette = (size, colour) =>
  picture(size, size, at(0, 0, size / 24,
    fill(zigzag(12, 12, 11, 9, 9), colour) + stroke(zigzag(12, 12, 11, 9, 9), colour, 1.6) + stroke('M7.3 12.4l3.2 3.2 6.2-6.6', ink.dark, 2.6)));

export const retailerBadge = () =>
  picture(40, 13, fill(box(0, 0, 40, 13, 6.5), ink.orange) + fill(zigzag(9, 6.8, 4.2, 1.9, 5), ink.dark) +
    at(17, 3, 0.3, letter('B', ink.dark, 5)) + at(25.5, 3, 0.3, letter('D', ink.dark, 5)));

export const shutter = () => picture(66, 66, stroke(ring(33, 33, 31), ink.white, 3) + fill(ring(33, 33, 26), ink.white));

export const appleButton = () =>
  picture(44, 44, fill(ring(22, 22, 22), ink.white) + at(10, 9, 1,
    fill('M12 7.2c1.5-1 3-1.3 4.3-.9 1.3.3 2.3 1 2.9 2-2.8 1.7-2.5 5.7.6 7-.8 2.4-2.3 4.9-4 4.9-1.3 0-1.8-.7-3.5-.7s-2.3.7-3.5.7C6.3 20.2 4 16.5 4 12.8 4 8.8 6.3 6.3 8.8 6.3c1.2 0 2.3.5 3.2.9zM12 5.6c-.1-2.2 1.6-4.1 3.7-4.3.2 2.2-1.6 4.2-3.7 4.3z', ink.black)));

/** A picture without transparency, for the dark panels of menus. */
export const onPanel = (drawn) => ({ ...drawn, ground: ink.panel });

export const service = (name) => onDisc(name, 40, ink.dark, ink.white, ink.orange, 0.6);
export const message = (name) => onDisc(name, 44, ink.panel, ink.white, ink.orange, 0.52);

/** The line of light that moves over a code during scanning. */
export const scanLine = () =>
  picture(260, 24, `<defs><linearGradient id="beam"><stop offset="0" stop-color="${ink.orange}" stop-opacity="0"/><stop offset="0.5" stop-color="${ink.orange}"/><stop offset="1" stop-color="${ink.orange}" stop-opacity="0"/></linearGradient></defs>
    <rect y="11" width="260" height="2" fill="url(#beam)"/><ellipse cx="130" cy="12" rx="120" ry="9" fill="url(#beam)" opacity="0.25"/>`, { scale: 2 });
