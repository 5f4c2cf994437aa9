import { Image, type ImageSourcePropType, type ImageStyle, type StyleProp } from 'react-native';

import { wp } from './theme';

interface Props {
  source: ImageSourcePropType;
  /** Edge length in units of the design; a picture that isn't square gives `height` too. */
  size: number;
  height?: number;
  /** Another colour than the picture's own. */
  tint?: string;
  style?: StyleProp<ImageStyle>;
}

/** A picture that goes with words or a label of its own and says nothing by itself. */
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
