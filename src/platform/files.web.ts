/** Adds a picture of the page (a blob or data address) to a form that is sent to the service. */
export async function filePart(form: FormData, field: string, uri: string, name: string) {
  const blob = await (await fetch(uri)).blob();
  // Phones send "Image/png"; a browser always writes a type in lower case.
  form.append(field, new File([blob], name, { type: 'image/png' }));
}
