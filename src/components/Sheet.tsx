/*
 * Lays out a titled panel at the bottom of an `Overlay`. The header row and the footer stay
 * outside `FormScroll`, so only `children` scroll. The close button and the overlay's `onBack`
 * both end in `onClose`. The sheet keeps no open state of its own, so the parent has to stop
 * rendering it.
 */
import { type ReactNode } from 'react';
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useTexts } from '@/i18n/useTexts';

import { FormScroll } from './forms/FormScroll';
import { IconButton } from './IconButton';
import { images } from './images';
import { Overlay } from './Overlay';
import { Text } from './Text';
import { colors, hp, type, wp } from './theme';

interface Props {
  title: string;
  children: ReactNode;
  actions?: ReactNode;
  /**
   * Without it, the padded box around it isn't rendered either.
   */
  footer?: ReactNode;
  onClose: () => void;
}

/** A bottom sheet with a scrolling form and a fixed footer. */
export function Sheet({ title, children, actions, footer, onClose }: Props) {
  const { label } = useTexts();
  // The top inset pads the layer, which keeps a tall sheet below it. The bottom inset pads the
  // sheet itself, so the sheet's background extends behind it.
  const insets = useSafeAreaInsets();
  return (
    <Overlay label={title} onBack={onClose}>
      <KeyboardAvoidingView
        behavior="padding"
        style={[styles.layer, { paddingTop: insets.top + hp(20) }]}
      >
        <View style={[styles.sheet, { paddingBottom: insets.bottom + hp(4) }]}>
          <View style={styles.header}>
            <Text role="heading" style={styles.title}>
              {title}
            </Text>
            {actions}
            <IconButton label={label('close')} picture={images.XIcon} size={18} onPress={onClose} />
          </View>
          <FormScroll contentContainerStyle={styles.content}>{children}</FormScroll>
          {footer && <View style={styles.footer}>{footer}</View>}
        </View>
      </KeyboardAvoidingView>
    </Overlay>
  );
}

/**
 * The sheet is as tall as its content until the layer is full. Then `flexShrink` makes it give
 * way, and the form scrolls.
 */
const styles = StyleSheet.create({
  layer: { flex: 1, justifyContent: 'flex-end' },
  sheet: {
    backgroundColor: colors.raised,
    borderTopLeftRadius: wp(24),
    borderTopRightRadius: wp(24),
    flexShrink: 1,
    overflow: 'hidden',
  },
  header: {
    alignItems: 'center',
    flexDirection: 'row',
    paddingLeft: wp(20),
    paddingRight: wp(8),
    paddingTop: hp(10),
  },
  title: { ...type.title, flex: 1, fontWeight: '600' },
  content: { gap: hp(16), paddingHorizontal: wp(20), paddingVertical: hp(10) },
  footer: { paddingBottom: hp(10), paddingHorizontal: wp(20), paddingTop: hp(6) },
});
