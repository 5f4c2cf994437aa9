/*
 * Builds both arrows from one back picture, mirrored for forward and faded when disabled; label,
 * state and press handler pass straight through to `IconButton`.
 */
import { StyleSheet } from 'react-native';

import { IconButton } from './IconButton';
import { images } from './images';

interface Props {
  label: string;
  forward?: boolean;
  disabled: boolean;
  onPress: () => void;
}

/** A previous or next arrow, for paging through months or photos. */
export const ArrowButton = ({ forward, ...props }: Props) => (
  <IconButton
    {...props}
    picture={images.backIcon}
    size={18}
    height={14}
    style={[forward && styles.forward, props.disabled && styles.disabled]}
  />
);

/**
 * A horizontal scale of -1 flips the picture without changing its size.
 */
const styles = StyleSheet.create({
  forward: { transform: [{ scaleX: -1 }] },
  disabled: { opacity: 0.2 },
});
