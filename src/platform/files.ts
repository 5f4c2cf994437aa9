/** Adds a file of the device to a form that is sent to the service. */
export async function filePart(form: FormData, field: string, uri: string, name: string) {
  // React Native reads the file itself when it is told where it lies.
  form.append(field, { uri, name, type: 'image/png' } as unknown as Blob);
}
