/*
 * Checks which photos get shrunk and to what width, using a mocked compressor that returns the
 * requested width as the file name.
 */
import { compressPhoto } from '@/platform/compressPhoto';

import { shrinkPhoto } from './shrinkPhoto';

jest.mock('@/platform/compressPhoto', () => ({
  compressPhoto: jest.fn(async (_uri, _quality, width) => `smaller:${width}`),
}));

const mb = 1_000_000;

// The width scales with the square root of the share: a 4000 x 3000 scan needs 250,000 of its
// 12,000,000 pixels, so 4000 x 0.1443 is rounded down to 577. An upload of unknown size has share
// 0, hence width 0.
test.each([
  ['scan', 4000, 3000, 5 * mb, 'smaller:577'],
  ['scan', 1000, 1000, undefined, 'smaller:500'],
  ['scan', 400, 300, 5 * mb, 'picked'],
  ['upload', 4000, 3000, 2.4 * mb, 'smaller:2000'],
  ['upload', 4000, 3000, 0.5 * mb, 'picked'],
  ['upload', 4000, 3000, undefined, 'smaller:0'],
  ['upload', 0, 3000, 5 * mb, 'picked'],
] as const)(
  'for a %s, %i x %i pixels of %s bytes become %s',
  async (purpose, width, height, fileSize, file) => {
    expect(await shrinkPhoto({ uri: 'picked', width, height, fileSize }, purpose)).toBe(file);
  },
);

test('the original photo is used if compression fails', async () => {
  jest.mocked(compressPhoto).mockRejectedValueOnce(new Error('unknown format'));
  const photo = { uri: 'picked', width: 4000, height: 3000, fileSize: 9 * mb };
  expect(await shrinkPhoto(photo, 'upload')).toBe('picked');
});
