import { Image, type ImageSourcePropType, type ImageStyle, type StyleProp } from 'react-native';

import { wp } from './theme';

interface Props {
  source: ImageSourcePropType;
  /** Edge length in units of the design; a picture that isn't square gives `height` too. */
  size: number;
  height?: number;
  style?: StyleProp<ImageStyle>;
}

/** A picture that goes with words or a label of its own and says nothing by itself. */
export const Icon = ({ source, size, height = size, style }: Props) => (
  <Image
    source={source}
    alt=""
    aria-hidden
    resizeMode="contain"
    style={[{ width: wp(size), height: wp(height) }, style]}
  />
);
