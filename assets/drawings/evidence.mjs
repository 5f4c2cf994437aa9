// Examples of the photos that a case needs, served by the stand-in.
import { shownWheel } from './scenes.mjs';
import { arc, at, box, fill, glow, ink, letter, picture, rays, ring, shade, stroke } from './shapes.mjs';

const [width, height] = [300, 200];

const example = (content) => picture(width, height, fill(box(0, 0, width, height, 0), ink.night) + content, { scale: 2 });

/** The corner marks of a camera's viewfinder. */
const corners = (x, y, w, h) =>
  stroke(`M${x} ${y + 16}v-16h16M${x + w - 16} ${y}h16v16M${x + w} ${y + h - 16}v16h-16M${x + 16} ${y + h}h-16v-16`, ink.orange, 2.5);

/** A part of a tyre's side wall, from its tread down to the rim. */
const sideWall = `<defs>${glow('wall', [[0.55, '#1a1a1d'], [0.8, '#3c3c42'], [1, '#1d1d20']])}</defs>
  <circle cx="150" cy="330" r="300" fill="url(#wall)"/>${stroke(rays(150, 330, 292, 306, 100), '#2a2a2e', 12)}
  ${stroke(ring(150, 330, 272) + ring(150, 330, 176), '#4a4a50', 1.5)}
  ${fill(ring(150, 330, 160), ink.night)}${stroke(ring(150, 330, 158), ink.light, 4)}`;

export const wholeTyreExample = () =>
  example(`<defs>${glow('light', [[0, '#45454b'], [1, ink.night]])}</defs><ellipse cx="150" cy="100" rx="170" ry="130" fill="url(#light)"/>
    ${at(150, 100, 1.62, shownWheel())}${corners(60, 12, 180, 176)}`);

export const damageExample = () =>
  example(`${sideWall}
    ${fill('M116 116l16-14 8 3 13-13 9 2 24-14-15 19-9 0-12 13-9-2z', ink.black)}
    ${stroke('M116 116l16-14 8 3 13-13 9 2 24-14', ink.grey, 1.4)}${stroke('M138 108l3 5M149 99l4 6M160 95l3 4', ink.light, 1)}
    ${stroke(ring(150, 99, 50), ink.orange, 2.5)}`);

/** A depth gauge in the middle groove, reading 5.5 mm. */
export const treadDepthExample = () => {
  const ribs = [14, 84, 158, 228].map((x) => fill(box(x, 128, 58, 90, 6), 'url(#rib)') + stroke(`M${x + 8} 156l42 8M${x + 8} 182l42 8`, ink.night, 2.5));
  return example(`<defs>${shade('rib', [[0, '#4a4a50'], [1, '#222226']])}</defs>
    ${fill(box(6, 160, 288, 60, 10), '#18181b')}${ribs.join('')}
    ${stroke('M150 120v40', ink.orange, 4)}${fill(box(104, 118, 92, 10, 3), ink.light)}${fill(box(142, 80, 16, 40, 0), ink.grey)}
    ${fill(box(104, 22, 92, 62, 12), ink.light)}${fill(box(114, 33, 72, 40, 5), ink.black)}${stroke(box(114, 33, 72, 40, 5), ink.orange, 2)}
    ${at(124, 41, 1, letter('5', ink.white, 3))}${fill(ring(150, 62, 2), ink.white)}${at(156, 41, 1, letter('5', ink.white, 3))}`);
};

/** A tyre that can't be fitted again: its side wall is cut through. */
export const scrappedExample = () =>
  example(`${sideWall}${stroke('M118 66l64 72M182 66l-64 72', ink.black, 9)}${stroke('M115 68l64 72M179 64l-64 72', ink.grey, 1.2)}
    ${stroke(arc(150, 330, 222, 322, 340) + arc(150, 330, 222, 20, 38), ink.dim, 6)}${corners(96, 50, 108, 104)}`);
