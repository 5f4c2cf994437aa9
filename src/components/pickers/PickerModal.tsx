import { type ReactNode } from 'react';
import { Animated, KeyboardAvoidingView, StyleSheet, useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useTexts } from '@/i18n/useTexts';

import { Overlay } from '../Overlay';
import { colors, hp, wp } from '../theme';
import { Touchable } from '../Touchable';
import { useEntrance } from '../useEntrance';

interface Props {
  children: ReactNode;
  onClose: () => void;
  /** A short list covers the lower part of the screen, and a touch above it closes it. */
  sheet?: boolean;
}

/** Where pickers show their lists: it slides up, over the whole page or its lower part. */
export function PickerModal({ children, onClose, sheet = false }: Props) {
  const { label } = useTexts();
  const insets = useSafeAreaInsets();
  const { height } = useWindowDimensions();
  const rise = useEntrance(220);
  const translateY = rise.interpolate({ inputRange: [0, 1], outputRange: [height / 2, 0] });

  return (
    <Overlay onBack={onClose} dim={sheet}>
      {sheet && <Touchable label={label('close')} onPress={onClose} style={styles.above} />}
      <Animated.View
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

const styles = StyleSheet.create({
  above: { flex: 1 },
  sheet: {
    backgroundColor: colors.box,
    borderTopLeftRadius: wp(25),
    borderTopRightRadius: wp(25),
    maxHeight: '45%',
    overflow: 'hidden',
    paddingTop: hp(20),
  },
  page: { backgroundColor: colors.page, flex: 1 },
  fill: { flex: 1 },
  fit: { flexShrink: 1 },
});
