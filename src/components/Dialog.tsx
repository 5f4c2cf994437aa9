/*
 * Lays out a centred card over a shaded backdrop, with an optional picture, a title and the
 * caller's content inside a form scroller. It keeps no open or closed state of its own: the back
 * action and the close button both call `onClose`, and the caller then has to stop rendering it.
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
  title?: string;
  /** Shown above the title. */
  picture?: ReactNode;
  children: ReactNode;
  /**
   * Called for the back action as well as the close button, so it must be right for both.
   */
  onClose: () => void;
}

/** A modal card with a close button below it. A tap outside may be accidental, so it is ignored. */
export function Dialog({ title, picture, children, onClose }: Props) {
  const { label } = useTexts();
  // The insets become margins of the inner layer, not of the backdrop, so the shade still reaches
  // the screen's edges while the card and button stay inside the safe area.
  const { top, bottom } = useSafeAreaInsets();
  // The title also labels the overlay. The short accent bar under it is drawn only when there is
  // no picture.
  return (
    <Overlay label={title} onBack={onClose}>
      <KeyboardAvoidingView behavior="padding" style={styles.backdrop}>
        <View style={[styles.layer, { marginBottom: bottom, marginTop: top }]}>
          <View style={styles.card}>
            <FormScroll contentContainerStyle={styles.content}>
              <View style={styles.heading}>
                {picture}
                <Text role="heading" style={styles.title}>
                  {title}
                </Text>
                {!picture && <View style={styles.bar} />}
              </View>
              {children}
            </FormScroll>
          </View>
          <IconButton label={label('close')} picture={images.XIcon} onPress={onClose} />
        </View>
      </KeyboardAvoidingView>
    </Overlay>
  );
}

/**
 * `flexShrink` on the card makes a tall form give up height, so the close button below keeps its
 * place. The card takes the full width left by the padding, up to `wp(335)`.
 */
const styles = StyleSheet.create({
  backdrop: { backgroundColor: colors.deepShade, flex: 1 },
  layer: {
    alignItems: 'center',
    flex: 1,
    gap: hp(10),
    justifyContent: 'center',
    // Keeps the close button clear of the page's footer button, which a double tap would hit.
    paddingBottom: hp(66),
    paddingHorizontal: wp(20),
    paddingTop: hp(20),
  },
  card: {
    backgroundColor: colors.raised,
    borderRadius: wp(14),
    flexShrink: 1,
    maxWidth: wp(335),
    overflow: 'hidden',
    width: '100%',
  },
  content: { gap: hp(20), paddingHorizontal: wp(20), paddingVertical: hp(24) },
  heading: { alignItems: 'center', gap: hp(10) },
  title: { ...type.lead, color: colors.accent, fontWeight: '600', textAlign: 'center' },
  bar: { backgroundColor: colors.accent, borderRadius: 2, height: 3, width: wp(20) },
});
