import { type ImageSourcePropType, StyleSheet } from 'react-native';

import { Icon } from './Icon';
import { minTouchSize } from './theme';
import { Touchable, type TouchableProps } from './Touchable';

interface Props extends TouchableProps {
  picture: ImageSourcePropType;
  /** The picture's, as of an `Icon`. */
  size?: number;
  height?: number;
  /** Another colour than the picture's own. */
  tint?: string;
}

/** A button that shows a picture and no words, with room for a thumb. */
export const IconButton = ({
  picture,
  size = 20,
  height,
  tint,
  style,
  children,
  ...props
}: Props) => (
  <Touchable {...props} style={[styles.button, style]}>
    <Icon source={picture} size={size} height={height} tint={tint} />
    {children}
  </Touchable>
);

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    // Seen around the picture when it is reached by keyboard.
    borderRadius: minTouchSize / 2,
    justifyContent: 'center',
    minHeight: minTouchSize,
    minWidth: minTouchSize,
  },
});
