/*
 * Wraps a pop-up's content in a dimmed, full-screen layer that fades in and makes room for the
 * keyboard. The overlay gets the back action and the button gets the close action, which are the
 * same unless the caller separates them. The layer keeps no open state of its own: the parent has
 * to stop rendering it in response to these callbacks.
 */
import { type ReactNode } from 'react';
import { Animated, KeyboardAvoidingView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { Overlay } from '@/components/Overlay';
import { colors, hp, wp } from '@/components/theme';
import { useEntrance } from '@/components/useEntrance';
import { useTexts } from '@/i18n/useTexts';

interface Props {
  children: ReactNode;
  onClose: () => void;
  /** Handles the system back action. Defaults to `onClose`. */
  onBack?: () => void;
}

/** The layer around a home pop-up: a dark backdrop that fades in, with a close button below. */
export function PopupLayer({ children, onClose, onBack = onClose }: Props) {
  const { label, t } = useTexts();
  // One value drives the opacity of the whole layer, so the backdrop, the content and the close
  // button fade in together.
  const shown = useEntrance(250);
  const { top, bottom } = useSafeAreaInsets();
  return (
    <Overlay label={t('tip')} dim={false} onBack={onBack}>
      <Animated.View
        style={[
          styles.layer,
          { opacity: shown, paddingBottom: bottom + hp(8), paddingTop: top + hp(16) },
        ]}
      >
        <KeyboardAvoidingView behavior="padding" style={styles.column}>
          {children}
          <IconButton
            label={label('close')}
            picture={images.closeIcon}
            size={24}
            onPress={onClose}
          />
        </KeyboardAvoidingView>
      </Animated.View>
    </Overlay>
  );
}

/** The card around a form. */
export const PopupCard = ({ children }: { children: ReactNode }) => (
  <View style={styles.card}>{children}</View>
);

/**
 * `flexShrink` lets a tall card give up height, which leaves room for the close button below it.
 */
const styles = StyleSheet.create({
  layer: { backgroundColor: 'rgba(0, 0, 0, 0.8)', flex: 1 },
  column: { alignItems: 'center', flex: 1, gap: hp(14), justifyContent: 'center' },
  card: {
    backgroundColor: colors.raised,
    borderColor: colors.line,
    borderRadius: wp(18),
    borderWidth: 1,
    flexShrink: 1,
    padding: wp(20),
    width: '88%',
  },
});
