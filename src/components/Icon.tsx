import { Image, type ImageSourcePropType, type ImageStyle, type StyleProp } from 'react-native';

import { wp } from './theme';

interface Props {
  source: ImageSourcePropType;
  /** The width in design units, and also the height unless `height` is given. */
  size: number;
  height?: number;
  /** Overrides the picture's colour. */
  tint?: string;
  style?: StyleProp<ImageStyle>;
}

/** A decorative picture, hidden from screen readers. */
export const Icon = ({ source, size, height = size, tint, style }: Props) => (
  <Image
    source={source}
    alt=""
    aria-hidden
    tintColor={tint}
    resizeMode="contain"
    style={[{ width: wp(size), height: wp(height) }, style]}
  />
);
