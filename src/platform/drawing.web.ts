/** A browser draws them itself; the library would weigh as much as several screens. */
export const [G, Path, Svg] = ['g', 'path', 'svg'];
