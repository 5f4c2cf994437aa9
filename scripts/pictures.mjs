// Makes the app's picture files from their drawings.
//   npm run pictures                      all files
//   npm run pictures -- --sheet out.png   and all of them on one sheet, to look at
import { Buffer } from 'node:buffer';
import { mkdir, stat, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

import sharp from 'sharp';

import { pictures } from '../assets/drawings/pictures.mjs';

const folder = fileURLToPath(new URL('../assets/images/', import.meta.url));

// Phones have up to three pixels per point. Pictures without fine detail can use a lower scale.
const svg = ({ width, height, content, scale = 3 }) =>
  Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${Math.round(width * scale)}" height="${Math.round(height * scale)}" viewBox="0 0 ${width} ${height}">${content}</svg>`,
  );

/**
 * Chooses the format by file extension. A drawing may set its own background, colour count and
 * dithering.
 */
function encode(file, drawing) {
  const image = sharp(svg(drawing));
  if (file.endsWith('.jpg')) {
    // JPEG has no transparency, so the drawing needs a solid ground.
    return image
      .flatten({ background: drawing.ground ?? '#000000' })
      .jpeg({ quality: 88, chromaSubsampling: '4:4:4', mozjpeg: true });
  }
  return image.png({
    palette: true,
    colours: drawing.colours ?? 32,
    dither: drawing.dither ?? 0,
    effort: 10,
    compressionLevel: 9,
  });
}

/**
 * Places tiles from left to right and starts a new row when one doesn't fit. It reads the finished
 * image files, not the drawings, so the sheet shows what the app will show.
 */
async function drawSheet(target) {
  const columns = 1500;
  const tiles = [];
  let [x, y, rowHeight] = [20, 20, 0];
  // Sorting by height puts similar tiles in one row, which wastes less space.
  for (const [file, drawing] of Object.entries(pictures).sort(
    ([, a], [, b]) => a.height - b.height,
  )) {
    // Limits the width to 300 points, then enlarges by 1.5: a drawing 400 wide becomes 450 pixels,
    // one 100 wide becomes 150.
    const scale = Math.min(1, 300 / drawing.width) * 1.5;
    const [width, height] = [Math.round(drawing.width * scale), Math.round(drawing.height * scale)];
    // Narrow pictures still get 96 pixels, to leave room for the label.
    const cell = Math.max(width, 96) + 14;
    // A cell of 110 at x = 1420 would end at 1530, past 1500, so it moves to x = 20 below the
    // tallest tile of the row.
    if (x + cell > columns) [x, y, rowHeight] = [20, y + rowHeight + 34, 0];
    // The app shows all-dark pictures on orange, so the sheet does too.
    const dark = !/#(?!000000|1b1b1e|333333)[0-9a-f]{6}/.test(drawing.content);
    // A drawing counts as dark if its only six-digit colours are the three in the pattern, such as
    // `#333333`; a single `#ffa500` is enough to rule that out.
    const image = await sharp(join(folder, file))
      .resize(width, height, { fit: 'fill' })
      .flatten(dark ? { background: '#ffa500' } : false)
      .png()
      .toBuffer();
    tiles.push({ input: image, left: x, top: y });
    const label = file.split('/').pop().slice(0, 18);
    tiles.push({
      input: Buffer.from(
        `<svg xmlns="http://www.w3.org/2000/svg" width="${cell}" height="14"><text y="10" font-family="sans-serif" font-size="10" fill="#9a9a9a">${label}</text></svg>`,
      ),
      left: x,
      top: y + height + 4,
    });
    x += cell;
    rowHeight = Math.max(rowHeight, height);
  }
  // The height is known only now, after the last row is placed.
  await sharp({
    create: { width: columns, height: y + rowHeight + 40, channels: 3, background: '#17171a' },
  })
    .composite(tiles)
    .png()
    .toFile(target);
}

const sizes = await Promise.all(
  Object.entries(pictures).map(async ([file, drawing]) => {
    const target = join(folder, file);
    // File names may contain subfolders; `recursive` also accepts folders that exist already.
    await mkdir(dirname(target), { recursive: true });
    await writeFile(target, await encode(file, drawing).toBuffer());
    return (await stat(target)).size;
  }),
);
console.log(
  `${sizes.length} pictures, ${Math.round(sizes.reduce((sum, size) => sum + size) / 1024)} kB`,
);

const sheet = process.argv.indexOf('--sheet');
// Must run after all files are written, because the sheet is made from them.
if (sheet > 0) await drawSheet(process.argv[sheet + 1]);
