/**
 * In the browser build, a font asset is its URL. The fonts are declared in a style sheet, not with
 * `FontFace`, because `savePicture` renders a copy of the page that only gets the style sheets.
 */
export async function loadFonts(files: Record<string, string>): Promise<void> {
  const sheet = document.createElement('style');
  sheet.textContent = Object.entries(files)
    .map(([family, file]) => `@font-face { font-family: "${family}"; src: url("${file}"); }`)
    .join('\n');
  document.head.append(sheet);
  await Promise.all(Object.keys(files).map((family) => document.fonts.load(`1em "${family}"`)));
}
