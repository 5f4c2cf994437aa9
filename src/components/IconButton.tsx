import { type ImageSourcePropType, StyleSheet } from 'react-native';

import { Icon } from './Icon';
import { minTouchSize } from './theme';
import { Touchable, type TouchableProps } from './Touchable';

interface Props extends TouchableProps {
  picture: ImageSourcePropType;
  /** The picture's size, as in `Icon`. */
  size?: number;
  height?: number;
  /** Overrides the picture's colour. */
  tint?: string;
}

/** An icon-only button with a full-size touch target. */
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
    // Makes the keyboard focus ring round.
    borderRadius: minTouchSize / 2,
    justifyContent: 'center',
    minHeight: minTouchSize,
    minWidth: minTouchSize,
  },
});
