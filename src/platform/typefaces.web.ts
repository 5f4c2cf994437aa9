/// <reference lib="dom.iterable" />

/** In the browser build a font file is its address. */
export async function loadTypefaces(files: Record<string, string>): Promise<void> {
  const faces = Object.entries(files).map(([family, file]) =>
    new FontFace(family, `url("${file}")`).load(),
  );
  for (const face of await Promise.all(faces)) document.fonts.add(face);
}
