import { type ReactNode, useEffect, useState } from 'react';
import {
  Animated,
  KeyboardAvoidingView,
  Platform,
  Pressable,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useTexts } from '@/i18n/useTexts';

import { Overlay } from '../Overlay';
import { Text } from '../Text';
import { colors, hp, minTouchSize, tightScale, type, wp } from '../theme';
import { Touchable } from '../Touchable';
import { useEntrance } from '../useEntrance';

interface Props {
  /** The field's label. */
  title?: string;
  children: ReactNode;
  onClose: () => void;
  /** Shows a bottom sheet instead of a full page. A tap above the sheet closes it. */
  sheet?: boolean;
}

/** The overlay for a picker's list. It slides up as a full page or a bottom sheet. */
export function PickerModal({ title, children, onClose, sheet = false }: Props) {
  const insets = useSafeAreaInsets();
  const { height } = useWindowDimensions();
  const rise = useEntrance(220);
  const translateY = rise.interpolate({ inputRange: [0, 1], outputRange: [height / 2, 0] });
  // In a browser, a click during the slide-in would be lost or hit the wrong row, so it is blocked.
  const [rising, setRising] = useState(Platform.OS === 'web');
  useEffect(() => {
    const listener = rise.addListener(({ value }) => value > 0.99 && setRising(false));
    return () => rise.removeListener(listener);
  }, [rise]);

  return (
    <Overlay label={title} onBack={onClose} dim={sheet}>
      {sheet && <Outside onPress={onClose} style={styles.above} />}
      <Animated.View
        pointerEvents={rising ? 'none' : 'auto'}
        style={[
          sheet ? styles.sheet : [styles.page, { paddingTop: insets.top + hp(8) }],
          { opacity: rise, transform: [{ translateY }] },
        ]}
      >
        <KeyboardAvoidingView behavior="padding" style={sheet ? styles.fit : styles.fill}>
          {children}
        </KeyboardAvoidingView>
      </Animated.View>
    </Overlay>
  );
}

/** A picker's header: a title or custom content, and the cancel button. */
export function PickerTop({ children, onCancel }: { children?: ReactNode; onCancel: () => void }) {
  const { t } = useTexts();
  return (
    <View style={styles.top}>
      {typeof children === 'string' ? (
        <Text role="heading" maxFontSizeMultiplier={tightScale} style={styles.title}>
          {children}
        </Text>
      ) : (
        <View style={styles.fill}>{children}</View>
      )}
      <Touchable label={t('cancel')} onPress={onCancel} style={styles.cancel}>
        <Text maxFontSizeMultiplier={tightScale} style={styles.cancelText}>
          {t('cancel')}
        </Text>
      </Touchable>
    </View>
  );
}

/** The area outside a sheet, which closes it on a tap. Keyboards and screen readers skip it. */
export const Outside = (props: { onPress: () => void; style: StyleProp<ViewStyle> }) => (
  <Pressable {...props} aria-hidden accessible={false} tabIndex={-1} />
);

const styles = StyleSheet.create({
  above: { flex: 1 },
  sheet: {
    backgroundColor: colors.box,
    borderTopLeftRadius: wp(25),
    borderTopRightRadius: wp(25),
    maxHeight: '55%',
    overflow: 'hidden',
    paddingTop: hp(4),
  },
  page: { backgroundColor: colors.page, flex: 1 },
  fill: { flex: 1 },
  top: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: wp(6),
    paddingLeft: wp(20),
    paddingRight: wp(12),
    paddingVertical: wp(12),
  },
  title: { ...type.lead, flex: 1, fontWeight: '600' },
  cancel: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: minTouchSize,
    minWidth: minTouchSize,
    paddingHorizontal: wp(8),
  },
  cancelText: { ...type.body, color: colors.accent },
  fit: { flexShrink: 1 },
});
