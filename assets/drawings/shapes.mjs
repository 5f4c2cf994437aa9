// The basics of every drawing: colours, path helpers and shared shapes. Lengths are in points.

export const ink = {
  white: '#ffffff',
  light: '#b2b3b4',
  grey: '#8a8a8a',
  dim: '#59595b',
  panel: '#333333',
  dark: '#1b1b1e',
  night: '#0e0e10',
  black: '#000000',
  orange: '#ffa500',
  ember: '#c96f00',
};

const n = (value) => Number(value.toFixed(2));

/** Path of a circle. */
export const ring = (x, y, r) =>
  `M${n(x - r)} ${n(y)}a${r} ${r} 0 1 0 ${n(2 * r)} 0a${r} ${r} 0 1 0 ${n(-2 * r)} 0z`;

/** Path of a rectangle with round corners. */
export const box = (x, y, w, h, r = 2) =>
  `M${n(x + r)} ${y}h${n(w - 2 * r)}a${r} ${r} 0 0 1 ${r} ${r}v${n(h - 2 * r)}a${r} ${r} 0 0 1 ${-r} ${r}` +
  `h${n(2 * r - w)}a${r} ${r} 0 0 1 ${-r} ${-r}v${n(2 * r - h)}a${r} ${r} 0 0 1 ${r} ${-r}z`;

export const polar = (x, y, r, degrees) => {
  const angle = ((degrees - 90) * Math.PI) / 180;
  return [n(x + r * Math.cos(angle)), n(y + r * Math.sin(angle))];
};

/** Short lines that point to the centre: spokes, treads, rays, ticks of a gauge. */
export const rays = (x, y, from, to, count, { start = 0, sweep = 360 } = {}) =>
  Array.from({ length: count }, (_, i) => {
    const degrees = start + (sweep * i) / (sweep === 360 ? count : count - 1);
    return `M${polar(x, y, from, degrees)}L${polar(x, y, to, degrees)}`;
  }).join('');

/** Path around a line, with round ends. */
export const capsule = (x1, y1, x2, y2, r) => {
  const length = Math.hypot(x2 - x1, y2 - y1);
  const [dx, dy] = [((y1 - y2) / length) * r, ((x2 - x1) / length) * r];
  return (
    `M${n(x1 + dx)} ${n(y1 + dy)}A${r} ${r} 0 0 1 ${n(x1 - dx)} ${n(y1 - dy)}` +
    `L${n(x2 - dx)} ${n(y2 - dy)}A${r} ${r} 0 0 1 ${n(x2 + dx)} ${n(y2 + dy)}z`
  );
};

export const arc = (x, y, r, from, to) =>
  `M${polar(x, y, r, from)}A${r} ${r} 0 ${Math.abs(to - from) > 180 ? 1 : 0} ${to > from ? 1 : 0} ${polar(x, y, r, to)}`;

/** A closed outline whose points alternate between two radii, such as a star or a rosette. */
export const zigzag = (x, y, outer, inner, points, start = 0) =>
  `M${Array.from({ length: points * 2 }, (_, i) =>
    polar(x, y, i % 2 ? inner : outer, start + (180 * i) / points).join(' '),
  ).join('L')}z`;

export const stroke = (d, colour, width, more = '') =>
  d &&
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`;

export const fill = (d, colour, more = '') => `<path d="${d}" fill="${colour}" ${more}/>`;

export const at = (x, y, scale, content) =>
  `<g transform="translate(${n(x)} ${n(y)}) scale(${n(scale)})">${content}</g>`;

export const shade = (id, stops, vector = 'x1="0" y1="0" x2="0" y2="1"') =>
  `<linearGradient id="${id}" ${vector}>${gradientStops(stops)}</linearGradient>`;

export const glow = (id, stops, place = 'cx="0.5" cy="0.5" r="0.5"') =>
  `<radialGradient id="${id}" ${place}>${gradientStops(stops)}</radialGradient>`;

const gradientStops = (stops) =>
  stops
    .map(([offset, colour, opacity = 1]) => `<stop offset="${offset}" stop-color="${colour}" stop-opacity="${opacity}"/>`)
    .join('');

/** Defines a picture by its size in points and its SVG content. */
export const picture = (width, height, content, options = {}) => ({ width, height, content, ...options });

// The maker's letters, each 20 wide and 24 high.
const letters = {
  A: 'M1 22 10 2l9 20M4.6 15.5h10.8',
  B: 'M2 12h9.5a5 5 0 0 1 0 10H2V2h8.5a5 5 0 0 1 0 10',
  D: 'M2 2v20h5.5a10 10 0 0 0 0-20z',
  E: 'M17 2H3v20h14M3 12h11',
  K: 'M3 2v20M17.5 2 3 14.5M8.5 10 18 22',
  M: 'M2 22V2l8 12.5L18 2v20',
  O: 'M10 2a8 10 0 0 0 0 20a8 10 0 0 0 0-20z',
  R: 'M3 22V2h8.5a6 6 0 0 1 0 12H3M11 14l7 8',
  T: 'M1.5 2h17M10 2v20',
  V: 'M1 2l9 20 9-20',
  X: 'M2 2l16 20M18 2 2 22',
  0: 'M10 2a7 10 0 0 0 0 20a7 10 0 0 0 0-20z',
  1: 'M5 6l6-4v20',
  2: 'M3 7a7 5.5 0 0 1 14 .5c0 4-5 7-14 14.5h14.5',
  3: 'M3 2h13l-7 8a6 6 0 1 1-6 8.5',
  4: 'M13.5 22V2L2 16.5h16',
  5: 'M16 2H5L4 11c5-3 13-1 13 5s-9 8-14 3',
  6: 'M14 2L5.2 12.2M10 9.5a6.2 6.2 0 1 0 0 12.5a6.2 6.2 0 1 0 0-12.5',
  7: 'M2.5 2H17.5L8 22',
  8: 'M10 2a5 4.6 0 1 0 0 9.2a5 4.6 0 1 0 0-9.2M10 11.2a6.2 5.4 0 1 0 0 10.8a6.2 5.4 0 1 0 0-10.8',
  9: 'M6 22l8.8-10.2M10 14.5a6.2 6.2 0 1 0 0-12.5a6.2 6.2 0 1 0 0 12.5',
};

export const letter = (character, colour, width) => stroke(letters[character] ?? '', colour, width);

/** The maker's name, 24 high, with a tick as its V. */
export const wordmark = (colour = ink.white) =>
  `<g transform="skewX(-10)">${[...'MARVEK']
    .map((character, i) => {
      const tick = character === 'V';
      const shape = tick ? stroke('M2 9l8 13L24-5', ink.orange, 4.6) : letter(character, colour, 4.2);
      return at(i * 25 + (i > 3 ? 3 : 0), 0, 1, shape);
    })
    .join('')}</g>`;
export const wordmarkWidth = 152;

/** A wheel from the front, radius 50 around 0,0: tread, side wall, rim of five spokes. */
export const wheel = ({ lit = ink.orange, metal = ink.light, rubber = '#2a2a2e' } = {}) => {
  const spoke =
    fill('M-4.5 -7L-10.5 -31.5A33 33 0 0 1 -3.2 -33L-1.3 -9zM4.5 -7L10.5 -31.5A33 33 0 0 0 3.2 -33L1.3 -9z', metal);
  return [
    fill(ring(0, 0, 47), rubber),
    stroke(rays(0, 0, 47.5, 48.5, 44), rubber, 3.4),
    stroke(ring(0, 0, 42.5), '#000000', 1, 'opacity="0.45"'),
    stroke(arc(0, 0, 40, 200, 340) + arc(0, 0, 40, 20, 160), lit, 1.8),
    fill(ring(0, 0, 36), ink.night),
    stroke(ring(0, 0, 34.5), metal, 2.6),
    ...[0, 72, 144, 216, 288].map((turn) => `<g transform="rotate(${turn})">${spoke}</g>`),
    fill(ring(0, 0, 10.5), metal),
    fill(ring(0, 0, 6.5), ink.dark),
    stroke('M-2.6 -.5l2.3 3 3.6-5.5', lit, 1.7),
  ].join('');
};

/** Chevron treads of a tyre that rolls upwards, between x and x + width. */
export const treads = (x, y, width, height, step, colour, strokeWidth) => {
  const middle = x + width / 2;
  const rise = width * 0.22;
  let d = '';
  for (let top = y; top < y + height; top += step) d += `M${n(x)} ${n(top)}L${n(middle)} ${n(top + rise)}L${n(x + width)} ${n(top)}`;
  return stroke(d, colour, strokeWidth);
};
