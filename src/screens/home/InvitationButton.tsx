import { useState } from 'react';
import { Animated, Dimensions, PanResponder, Platform, StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { Text } from '@/components/Text';
import { accentAt, between, colors, columnWidth, hp, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { type Id } from '@/contract/read';
import { useTexts } from '@/i18n/useTexts';
import { goTo } from '@/services/navigation';

const disc = hp(56);
const size = { width: hp(128), height: disc + 14 };
/** The button's initial distance from the tab bar. */
const fromBottom = 6;
/** Its initial distance from the edge. Any closer, it would cover a tile's arrow on a short phone. */
const fromRight = wp(12);
const tabs = 80;

interface Props {
  campaignId: Id;
}

/** Opens the screen where the customer invites friends. */
export function InvitationButton({ campaignId }: Props) {
  const { t } = useTexts();
  return (
    <Button
      title={t('invitation.float.title')}
      icon={images.invitation.floatIcon}
      onPress={() => goTo('InviteFriends', { campaignId })}
    />
  );
}

/** Like `InvitationButton`, but floats over the home screen and can be dragged aside. */
export function FloatingInvitation({ campaignId }: Props) {
  const { t } = useTexts();
  const [drag] = useState(startDrag);
  return (
    <Animated.View
      {...drag.handlers}
      style={[styles.button, { transform: drag.offset.getTranslateTransform() }]}
    >
      <Touchable
        label={t('invitation.float.title')}
        onPress={() => !drag.wasDragged() && goTo('InviteFriends', { campaignId })}
        style={styles.press}
      >
        <View style={styles.disc}>
          <Icon source={images.invitation.floatIcon} size={34} />
        </View>
        <Text numberOfLines={1} maxFontSizeMultiplier={1.2} style={styles.title}>
          {t('invitation.float.title')}
        </Text>
      </Touchable>
    </Animated.View>
  );
}

/** How far a pointer must move before it counts as a drag. */
const dragThreshold = 4;

/** Creates the drag handlers, and the button's offset, which is kept within the window. */
function startDrag() {
  const offset = new Animated.ValueXY();
  let [from, now] = [
    { x: 0, y: 0 },
    { x: 0, y: 0 },
  ];
  let dragged = false;
  const { panHandlers } = PanResponder.create({
    // On web, capture at once: a fast mouse leaves the button before the first move event. Clicks
    // still reach the button.
    onStartShouldSetPanResponderCapture: () => Platform.OS === 'web',
    onMoveShouldSetPanResponderCapture: (_, { dx, dy }) => Math.hypot(dx, dy) > dragThreshold,
    onPanResponderGrant: () => {
      dragged = Platform.OS !== 'web';
      from = now;
    },
    onPanResponderMove: (_, { dx, dy }) => {
      dragged ||= Math.hypot(dx, dy) > dragThreshold;
      if (!dragged) return;
      const window = Dimensions.get('window');
      const [width, height] = [Math.min(window.width, columnWidth), window.height];
      now = {
        x: between(size.width + fromRight - width, from.x + dx, fromRight),
        y: between(fromBottom + size.height + tabs - height, from.y + dy, fromBottom),
      };
      offset.setValue(now);
    },
    // Reset later: on web a click follows the release, and must be ignored after a drag.
    onPanResponderRelease: () => void setTimeout(() => (dragged = false)),
    onPanResponderTerminationRequest: () => false,
  });
  return { offset, handlers: panHandlers, wasDragged: () => dragged };
}

const styles = StyleSheet.create({
  button: {
    ...size,
    bottom: fromBottom,
    position: 'absolute',
    right: fromRight,
    userSelect: 'none',
    zIndex: 1000,
  },
  press: { alignItems: 'center' },
  disc: {
    alignItems: 'center',
    backgroundColor: colors.accent,
    // The border keeps the button visible over a tile of the same colour.
    borderColor: colors.onAccent,
    borderRadius: disc / 2,
    borderWidth: 1,
    boxShadow: `0 0 16px ${accentAt(0.55)}`,
    height: disc,
    justifyContent: 'center',
    width: disc,
  },
  title: {
    ...type.tiny,
    backgroundColor: colors.accent,
    borderColor: colors.onAccent,
    borderRadius: wp(10),
    borderWidth: 1,
    color: colors.onAccent,
    fontWeight: '600',
    marginTop: hp(-10),
    overflow: 'hidden',
    paddingHorizontal: wp(7),
    paddingVertical: hp(2),
  },
});
