/**
 * In the browser build a font file is its address. The fonts are declared in a style sheet, not with
 * `FontFace`: `savePicture` lays out a copy of the page, which gets the style sheets only.
 */
export async function loadFonts(files: Record<string, string>): Promise<void> {
  const sheet = document.createElement('style');
  sheet.textContent = Object.entries(files)
    .map(([family, file]) => `@font-face { font-family: "${family}"; src: url("${file}"); }`)
    .join('\n');
  document.head.append(sheet);
  await Promise.all(Object.keys(files).map((family) => document.fonts.load(`1em "${family}"`)));
}
