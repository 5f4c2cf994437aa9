import { File } from 'expo-file-system';

/** Appends a local file to the form data of an upload. */
export async function filePart(form: FormData, field: string, uri: string, name: string) {
  const file = new File(uri);
  // Expo's `fetch` needs a part with a name, a type and `bytes`; it rejects a plain `{ uri }`.
  // The service expects this spelling of the type, whatever the image's real format.
  const part = { name, type: 'Image/png', bytes: () => file.bytes() };
  form.append(field, part as unknown as Blob);
}
