/** Browsers render SVG elements natively, which keeps react-native-svg out of the web bundle. */
export const [G, Path, Svg] = ['g', 'path', 'svg'];
