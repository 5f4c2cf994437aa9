/** Appends an image (a blob or data URL) to the form data of an upload. */
export async function filePart(form: FormData, field: string, uri: string, name: string) {
  const blob = await (await fetch(uri)).blob();
  // Phones send "Image/png", but browsers always lower-case the type.
  form.append(field, new File([blob], name, { type: 'image/png' }));
}
