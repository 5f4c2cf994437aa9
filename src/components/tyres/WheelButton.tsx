/*
 * Draws a round button with a wheel's name and an optional box or warning icon above it. The look
 * comes from highlighted, box and disabled, which are independent, so the parent must pass values
 * that agree. Other touch properties, such as the role and the press handler, go straight to the
 * touch area.
 */
import { StyleSheet, View } from 'react-native';

import { Icon } from '../Icon';
import { images, widgetPictures } from '../images';
import { Text } from '../Text';
import { colors, hp, tightScale, type, wp } from '../theme';
import { Touchable, type TouchableProps } from '../Touchable';

/**
 * The label, content and style are left out because the button builds them itself.
 */
interface Props extends Omit<TouchableProps, 'label' | 'children' | 'style'> {
  name: string;
  /** Extra text that screen readers announce after the name. */
  detail?: string;
  /**
   * Changes colours and the border, and picks the tick that goes on a filled box. It isn't
   * announced, so a checkbox also needs aria-checked.
   */
  highlighted?: boolean;
  /** A small box above the name, ticked or empty, or a warning in its place. */
  box?: 'ticked' | 'empty' | 'warning';
}

/** The round button beside a wheel of the car diagram. */
export const WheelButton = ({ name, detail, highlighted, box, disabled, ...props }: Props) => (
  <Touchable
    label={detail ? `${name}, ${detail}` : name}
    disabled={disabled}
    style={[styles.circle, highlighted && styles.highlighted, disabled && styles.disabled]}
    {...props}
  >
    {box === 'warning' && <Icon source={images.warningIcon} size={18} />}
    {(box === 'ticked' || box === 'empty') && (
      <View style={[styles.box, highlighted && styles.filled]}>
        {box === 'ticked' && (
          <Icon source={highlighted ? widgetPictures.stepDone : images.checkIcon} size={12} />
        )}
      </View>
    )}
    <Text
      maxFontSizeMultiplier={tightScale}
      style={[styles.name, highlighted && styles.highlightedName]}
    >
      {name}
    </Text>
  </Touchable>
);

/**
 * The corner radius of 47 is half the width and height of 94, which makes the button a circle.
 */
const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    backgroundColor: colors.panel,
    borderColor: colors.grey,
    borderRadius: wp(47),
    borderWidth: 1,
    gap: hp(5),
    height: wp(94),
    justifyContent: 'center',
    padding: wp(6),
    width: wp(94),
  },
  highlighted: { borderColor: colors.accent, borderWidth: 2 },
  disabled: { opacity: 0.3 },
  box: {
    alignItems: 'center',
    borderColor: colors.accent,
    borderRadius: wp(4),
    borderWidth: 1,
    height: wp(18),
    justifyContent: 'center',
    width: wp(18),
  },
  filled: { backgroundColor: colors.accent },
  name: { ...type.small, color: colors.soft, fontWeight: '600', textAlign: 'center' },
  highlightedName: { color: colors.accent },
});
