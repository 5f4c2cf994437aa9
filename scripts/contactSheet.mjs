/**
 * Lays out pictures side by side, each under its name:
 * `node scripts/contactSheet.mjs SHEET.png PICTURE…`
 */
import { Buffer } from 'node:buffer';
import { basename } from 'node:path';

import sharp from 'sharp';

/**
 * The sheet's path comes first; the remaining arguments are pictures, placed in the order given.
 */
const [sheet, ...files] = process.argv.slice(2);
const [width, height, caption, gap] = [280, 606, 18, 6];
const columns = Math.min(files.length, 8);

const cells = files.map(async (file, index) => {
  // Cells fill row by row. With 8 columns, index 9 lands in column 1 of row 1: left 286, top 624.
  const left = (index % columns) * (width + gap);
  const top = Math.floor(index / columns) * (height + caption);
  const name = `<svg width="${width}" height="${caption}"><text y="13" font-size="12" font-family="sans-serif">${basename(file, '.png')}</text></svg>`;
  // `inside` keeps the proportions, so a picture may be smaller than its cell but never spills
  // into the next.
  const picture = await sharp(file).resize(width, height, { fit: 'inside' }).toBuffer();
  return [
    { input: Buffer.from(name), left, top },
    { input: picture, left, top: top + caption },
  ];
});

const size = {
  width: columns * (width + gap),
  height: Math.ceil(files.length / columns) * (height + caption),
};
await sharp({ create: { ...size, channels: 3, background: '#fff' } })
  .composite((await Promise.all(cells)).flat())
  .toFile(sheet);
