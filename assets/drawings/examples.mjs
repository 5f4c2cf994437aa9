// Examples of the photos that a registration asks for: what to photograph, with the part that
// matters in orange.
import { at, arc, box, fill, glow, ink, letter, picture, polar, rays, ring, stroke, wordmark } from './shapes.mjs';

/**
 * Positions in the drawings are absolute, so they don't follow a change of this size.
 */
const [width, height] = [300, 200];

/**
 * Draws each character as strokes, 24 units apart before scaling. The ten digits of the serial
 * number at scale 0.57 take 13.68 each, so from x 83 they end near 220, inside their frame, which
 * ends at 226. Check this sum when a text or scale changes.
 */
const line = (text, x, y, scale, colour, weight = 3) =>
  at(x, y, scale, [...text].map((character, i) => at(i * 24, 0, 1, letter(character, colour, weight))).join(''));

/**
 * The arc ends at 495 because that is the start of 225 plus the ticks' sweep of 270, so these
 * values change together. A needle has to lie between 225 and 495: 262 stands 37 degrees above the
 * start. Its length of 36 stops short of the ticks, which begin at 40, and the hub is painted last
 * to cover its foot.
 */
const gauge = (x, y, needle) =>
  stroke(arc(x, y, 50, 225, 495), ink.dim, 2) +
  stroke(rays(x, y, 40, 47, 10, { start: 225, sweep: 270 }), ink.light, 2) +
  stroke(rays(x, y, 43, 47, 37, { start: 225, sweep: 270 }), ink.grey, 1) +
  stroke(`M${x} ${y}L${polar(x, y, 36, needle)}`, ink.white, 3) +
  fill(ring(x, y, 6), ink.light);

/** A dashboard whose odometer reads 13,910 km, to match the caption in the app. */
export const mileageExample = () =>
  picture(width, height, `<defs>${glow('dash', [[0, '#2a2a2e'], [1, '#0e0e10']])}</defs>
    ${fill(box(0, 0, width, height, 0), ink.night)}${fill(box(10, 14, 280, 172, 44), 'url(#dash)')}
    ${stroke(box(10, 14, 280, 172, 44), ink.dim, 2)}
    ${gauge(78, 80, 262)}${gauge(222, 80, 238)}
    ${fill(box(82, 138, 144, 36, 6), ink.black)}${stroke(box(82, 138, 144, 36, 6), ink.orange, 2)}
    ${line('13', 92, 147, 0.78, ink.white)}${fill('M131.5 163h3l-2.5 6h-2z', ink.white)}${line('910', 137, 147, 0.78, ink.white)}
    ${at(194, 152, 1, stroke('M0 0v13M6.5 4l-6 5 6 4.5M11 13v-9M11 6.5c2-3.5 5.5-3 5.5 0v6.5M16.5 6.5c2-3.5 5.5-3 5.5 0v6.5', ink.light, 1.8))}`);

/** The label on a tyre's side wall: its bar code and the ten digits below. */
export const serialNumberExample = () => {
  // Widths of bars and gaps in turn. There are 37, an odd number, so the code begins and ends with
  // a bar. They add up to 64 units, which at 1.95 each take 124.8 and end near x 209, inside the
  // label that ends at 232.
  const bars = [...'3121311221132112311213211231121321123'];
  // The left edge of the next bar or gap. The callback below moves it along, so the widths must be
  // handled in order.
  let x = 84;
  const code = bars
    .map((bar, i) => {
      // Odd positions are gaps and draw nothing, but still move `x`. The first width, 3, draws a
      // bar 5.25 wide at 84 and moves `x` to 89.85; the gap of 1 then moves it to 91.8. Bars use
      // 1.75 per unit and steps 1.95, which leaves a sliver of white after each bar.
      const drawn = i % 2 ? '' : `M${x} 78h${bar * 1.75}v40H${x}z`;
      // Has to follow the line that builds `drawn`, which needs the old `x`. The width is still a
      // text character here, and the multiplication turns it into a number, so `x` is added to and
      // not joined as text.
      x += bar * 1.95;
      return drawn;
    })
    .join('');
  // The tyre's circle is centred at y 330, below the canvas, so only its top shows, from y 14
  // down. The label, bars and digits come later in the text and therefore lie over it.
  return picture(width, height, `<defs>${glow('wall', [[0.6, '#1d1d20'], [0.85, '#37373c'], [1, '#1b1b1e']])}</defs>
    ${fill(box(0, 0, width, height, 0), ink.night)}<circle cx="150" cy="330" r="316" fill="url(#wall)"/>
    ${stroke(rays(150, 330, 306, 322, 120), '#2a2a2e', 10)}${stroke(ring(150, 330, 286), '#4a4a50', 1.5)}
    ${fill(box(68, 62, 164, 92, 6), '#f2f2f2')}${fill(code, ink.black)}
    ${stroke(box(74, 122, 152, 26, 4), ink.orange, 2)}${line('4827160935', 83, 128, 0.57, ink.dark)}`, { colours: 64 });
};

/** An invoice on which shop, date, product, quantity and total can be read. */
export const purchaseProofExample = () => {
  // `text` is a length, not words: 62 draws a grey line from x 92 to 154 in place of a product's
  // name. `sum` is drawn as digits from x 186, and two of them still fit in the orange frame,
  // which ends at 210.
  const row = (y, text, sum) =>
    stroke(`M92 ${y + 5}h${text}`, ink.grey, 3) + line(sum, 186, y, 0.42, ink.dark, 3.4);
  // Everything on the paper sits in one group turned by 3 degrees, so its coordinates can be
  // written as if it were upright. The torn lower edge has 16 steps of 9.5, which add up to the
  // paper's width of 152; change them together.
  return picture(width, height, `${fill(box(0, 0, width, height, 0), ink.dark)}
    <g transform="rotate(-3 150 100)">${fill('M74 10h152v180l-9.5-7-9.5 7-9.5-7-9.5 7-9.5-7-9.5 7-9.5-7-9.5 7-9.5-7-9.5 7-9.5-7-9.5 7-9.5-7-9.5 7-9.5-7-9.5 7z', '#f2f2f2')}
    ${at(92, 22, 0.5, wordmark(ink.dark))}${stroke('M92 46h116', ink.light, 1.5)}
    ${line('12', 92, 56, 0.42, ink.dark, 3.4)}${line('06', 118, 56, 0.42, ink.dark, 3.4)}${line('2025', 144, 56, 0.42, ink.dark, 3.4)}
    ${stroke('M114.5 57l-3 9M140.5 57l-3 9', ink.dark, 1.5)}${stroke(box(86, 51, 102, 20, 4), ink.orange, 2)}
    ${row(84, 62, '4')}${row(102, 74, '4')}${stroke(box(86, 78, 124, 38, 4), ink.orange, 2)}
    ${stroke('M92 128h116', ink.light, 1.5)}${stroke('M92 143h40', ink.dark, 4)}${line('680', 172, 136, 0.6, ink.dark, 3.6)}</g>`);
};
