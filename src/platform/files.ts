import { File } from 'expo-file-system';

/** Adds a file of the device to a form that is sent to the service. */
export async function filePart(form: FormData, field: string, uri: string, name: string) {
  const file = new File(uri);
  // Expo's `fetch` sends what has a name, a type and bytes; a mere address it refuses.
  // The service expects this spelling of the type, whatever the picture's real format.
  const part = { name, type: 'Image/png', bytes: () => file.bytes() };
  form.append(field, part as unknown as Blob);
}
