/*
 * Sends generated pictures through the parse route as a signed-in retailer and compares the
 * decoded text and code type.
 */
import { codePicture } from '../../e2e/codePicture';
import { createService } from '../app';
import { clientOf } from '../testClient';

test('the service reads bar codes and QR codes from a photo, and fails when there is none', async () => {
  const client = clientOf(createService(), 'AU');
  await client.signInAs('retailer');
  const parse = (photo: Buffer) => {
    const form = new FormData();
    form.append('file', new Blob([new Uint8Array(photo)]), 'image.jpg');
    return client.post('account/zxing/parse', form);
  };

  const bars = await parse(await codePicture('Code128', '2819004512'));
  expect(bars.data).toEqual({ data: '2819004512', type: 'code128' });
  // The query and the `ü` show that punctuation and text beyond ASCII survive the decoding.
  const squares = await parse(await codePicture('QRCode', 'https://tyre/1?a=ü'));
  expect(squares.data).toEqual({ data: 'https://tyre/1?a=ü', type: 'qr' });

  const nothing = Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
    'base64',
  );
  // Just these two fields are compared, so the error's code and message may change without
  // breaking the test.
  expect(await parse(nothing)).toMatchObject({ success: false, data: null });
});
