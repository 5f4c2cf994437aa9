/** Shapes that stay sharp at any size. */
export { G, Path, Svg } from 'react-native-svg';
