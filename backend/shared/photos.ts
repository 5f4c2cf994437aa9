import { randomUUID } from 'node:crypto';

import { type Context, Hono } from 'hono';

import { type Open, perMarket, type Programme } from './programme';
import { invalid } from './replies';

export const maxUploadBytes = 20 * 1024 * 1024;

export interface Photo {
  bytes: Buffer;
  type: string;
}

/** The magic bytes of each image type. The content type sent by the client can't be trusted. */
const signatures: [type: string, offset: number, start: string][] = [
  ['image/jpeg', 0, '\xff\xd8\xff'],
  ['image/png', 0, '\x89PNG\r\n\x1a\n'],
  ['image/gif', 0, 'GIF8'],
  ['image/webp', 8, 'WEBP'],
  ['image/heic', 4, 'ftyphei'],
  ['image/heic', 4, 'ftypmif1'],
];

/** Reads the photo of a multipart request. `wantedSize` is the requested size in kilobytes. */
export async function photoOf(c: Context): Promise<Photo & { wantedSize?: number }> {
  const { file, compress, compressionLevel } = await c.req.parseBody();
  if (!file || typeof file === 'string') throw invalid('Expected a file.');
  const bytes = Buffer.from(await file.arrayBuffer());
  const found = signatures.find(
    ([, offset, start]) => bytes.toString('latin1', offset, offset + start.length) === start,
  );
  if (!found) {
    throw invalid({
      en: 'This file is not a photo.',
      ja: 'このファイルは写真ではありません。',
      ko: '사진 파일이 아닙니다.',
      th: 'ไฟล์นี้ไม่ใช่รูปภาพ',
      zh: '此檔案不是照片。',
    });
  }
  return {
    bytes,
    type: found[0],
    wantedSize: compress === 'true' ? Number(compressionLevel) : undefined,
  };
}

/** Scales a photo down towards `kilobytes`. Returns it unchanged if `sharp` is missing or fails. */
export async function shrink(photo: Photo, kilobytes: number): Promise<Photo> {
  const fits = (bytes: Buffer) => bytes.length <= kilobytes * 1024;
  if (fits(photo.bytes) || photo.type === 'image/gif') return photo;
  try {
    const { default: sharp } = await import('sharp');
    let bytes = photo.bytes;
    for (const side of [2400, 1600, 1100]) {
      bytes = await sharp(photo.bytes)
        .rotate()
        .resize(side, side, { fit: 'inside', withoutEnlargement: true })
        .flatten({ background: '#ffffff' })
        .jpeg({ quality: 78 })
        .toBuffer();
      if (fits(bytes)) break;
    }
    return bytes.length < photo.bytes.length ? { bytes, type: 'image/jpeg' } : photo;
  } catch {
    return photo;
  }
}

const stored = perMarket(() => new Map<string, Photo>());

/** Stores a photo and returns its URL on `host`. */
export function storePhoto(programme: Programme, host: string, photo: Photo): string {
  const name = `${randomUUID()}.${photo.type.split('/')[1]}`;
  stored(programme).set(name, photo);
  return new URL(`/files/${name}`, host).href;
}

/** Whether a URL was returned by `storePhoto`. */
export const isStored = (programme: Programme, address: string): boolean =>
  stored(programme).has(address.split('/files/')[1] ?? '');

export const files = new Hono<Open>().get('/files/:name', (c) => {
  const photo = stored(c.var.programme).get(c.req.param('name'));
  if (!photo) return c.notFound();
  return c.body(new Uint8Array(photo.bytes), 200, {
    'Content-Type': photo.type,
    'Content-Security-Policy': "default-src 'none'; sandbox",
    'X-Content-Type-Options': 'nosniff',
    'Cross-Origin-Resource-Policy': 'cross-origin',
    'Cache-Control': 'private, max-age=31536000, immutable',
  });
});
