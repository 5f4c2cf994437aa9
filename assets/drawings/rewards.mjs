// Pictures for the stand-in's campaigns and points mall.
import { encode } from 'uqr';

import { ribbons, shownWheel } from './scenes.mjs';
import { arc, at, box, fill, glow, ink, picture, rays, ring, shade, stroke, wordmark, zigzag } from './shapes.mjs';

/**
 * Wraps a prize's drawing in the shared 320 by 160 stage. `content` comes last, so it covers the
 * glow, and it may fill shapes with `url(#paint)`, which is defined here. The glow ends in the
 * ground's own colour, so the ellipse shows no edge.
 */
const lit = (content) =>
  picture(320, 160, `<defs>${glow('light', [[0, '#55452a'], [1, ink.dark]])}${shade('paint', [[0, ink.ember], [0.35, '#ffb733'], [1, ink.ember]], 'x1="0" y1="0" x2="1" y2="0"')}</defs>
    ${fill(box(0, 0, 320, 160, 0), ink.dark)}<ellipse cx="160" cy="80" rx="170" ry="120" fill="url(#light)"/>${content}`, { scale: 2 });

export const mug = () =>
  lit(`${fill('M126 42h68l-8 96q-1 6-7 6h-38q-6 0-7-6z', 'url(#paint)')}${fill('M129 74h62l-3 34h-56z', ink.night)}${at(136, 87, 0.32, wordmark())}
    ${fill(box(122, 30, 76, 13, 4), ink.light)}${fill(box(132, 20, 56, 11, 4), ink.grey)}`);

export const cap = () =>
  lit(`${fill('M100 104c-2-44 22-66 54-66s54 22 52 66z', 'url(#paint)')}${stroke('M154 38c-16 14-22 38-22 66M154 38c16 14 22 38 22 66', ink.ember, 1.5)}
    ${fill('M100 102h106c22 2 38 12 44 24c-30-8-56-8-78-8s-52-2-72-8z', ink.light)}${fill(ring(154, 37, 5), ink.light)}`);

/**
 * The handle comes first so that the dial covers its upper end. The needle runs 20 right and 20
 * up, which is 45 degrees, inside the orange arc from 20 to 90.
 */
export const gauge = () =>
  lit(`${fill(box(152, 108, 16, 38, 3), 'url(#paint)')}${fill(ring(160, 66, 48), ink.light)}${fill(ring(160, 66, 41), ink.night)}
    ${stroke(rays(160, 66, 30, 36, 12), ink.white, 2)}${stroke(arc(160, 66, 24, 20, 90), ink.orange, 3)}${stroke('M160 66l20-20', ink.orange, 3)}${fill(ring(160, 66, 5), ink.white)}`);

/**
 * Both side arcs have sweep flag 0, which bends them inwards and cuts the ticket's two notches of
 * radius 12.
 */
export const voucher = () =>
  lit(`${fill('M78 36h164v32a12 12 0 0 0 0 24v32H78V92a12 12 0 0 0 0-24z', 'url(#paint)')}${stroke('M202 42v78', ink.dark, 2, 'stroke-dasharray="4 6"')}
    ${stroke(ring(130, 66, 9) + ring(162, 94, 9) + 'M164 56l-36 48', ink.dark, 5)}`);

export const noLuck = () => lit(fill(zigzag(160, 84, 56, 24, 5), ink.light));

export function shipmentCode() {
  const { data, size } = encode('MR-48151623', { border: 3 });
  // A dark cell in row 2, column 5 becomes `M5 2h1v1h-1z`. Light cells become empty strings, so
  // joining leaves a single path of dark squares.
  const squares = data.flatMap((row, y) => row.map((dark, x) => (dark ? `M${x} ${y}h1v1h-1z` : '')));
  return picture(size, size, fill(squares.join(''), ink.black), { scale: 16, ground: ink.white });
}

/** The invitation's background. A card covers its lower two thirds. */
export const invitationPoster = () =>
  picture(375, 812, `<defs>${glow('dawn', [[0, '#8a5200'], [1, ink.night]])}</defs>${fill(box(0, 0, 375, 812, 0), ink.night)}
    <ellipse cx="187" cy="190" rx="340" ry="330" fill="url(#dawn)"/>${at(0, 50, 1, ribbons().content)}
    ${at(142, 186, 1.1, shownWheel())}${at(232, 186, 1.1, shownWheel())}`, { scale: 2 });
