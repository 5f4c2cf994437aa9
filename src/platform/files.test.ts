/*
 * Checks that the part built by `filePart` survives the serialiser used for uploads on phones: the
 * part goes into a fake form, and the resulting bytes are searched for its headers and contents.
 */
import { filePart } from './files';

jest.mock('expo-file-system', () => ({
  File: function (uri: string) {
    return { bytes: async () => Buffer.from(`the bytes of ${uri}`) };
  },
}));

/** The function with which Expo's `fetch` serialises form data on phones. */
const { convertFormDataAsync } = jest.requireActual<{
  convertFormDataAsync: (form: object) => Promise<{ body: Uint8Array }>;
}>('expo/src/winter/fetch/convertFormData');

test('a local image is serialised correctly for upload from a phone', async () => {
  // The fake form hands back the very object that was appended, so the serialiser gets `bytes`
  // intact.
  const parts: [string, unknown][] = [];
  const append = (name: string, value: unknown) => parts.push([name, value]);
  const form = { append, entries: () => parts };
  await filePart(form as unknown as FormData, 'file', 'file:///photo.jpg', 'image.jpg');
  const sent = new TextDecoder().decode((await convertFormDataAsync(form)).body);
  expect(sent).toContain('form-data; name="file"; filename="image.jpg"');
  expect(sent).toContain('content-type: Image/png');
  expect(sent).toContain('the bytes of file:///photo.jpg');
});
