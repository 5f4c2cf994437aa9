/*
 * Shows a bottom sheet for a pending choice of photo source. `useSourceChoice` supplies the title
 * and the `answer` callback, and without a callback nothing is drawn. The rows, the area above the
 * sheet and the back action all end in `answer`: with a source if one was chosen, and without an
 * argument if the user cancelled.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Overlay } from '@/components/Overlay';
import { Text } from '@/components/Text';
import { colors, hp, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { useTexts } from '@/i18n/useTexts';
import { openPickerEarly } from '@/platform/photoLibrary';
import { type PhotoSource, useSourceChoice } from '@/services/camera';

/**
 * Sets the order of the rows. Each entry is also part of its row's translation key, so a new one
 * needs a text too.
 */
const sources: PhotoSource[] = ['MyCamera', 'MyAlbum'];

/** The sheet in which `takePhoto` lets the user choose between the camera and the album. */
export default function SourceSheet() {
  const { label, t } = useTexts();
  const insets = useSafeAreaInsets();
  const { title, answer } = useSourceChoice();
  // Once set, it disables the rows, so a second row can't be pressed during the delay.
  const [pressed, setPressed] = useState<PhotoSource>();
  // Has to stay below the hooks, which must run on every render.
  if (!answer) return null;

  // The delay lets the user see the pressed row before the camera covers it.
  const choose = (source: PhotoSource) => {
    // Made during the press itself, not after the delay.
    if (source === 'MyAlbum') openPickerEarly();
    setPressed(source);
    setTimeout(() => answer(source), 200);
  };
  // The cancel row passes no `source`. The check for it is needed because undefined would equal
  // the initial `pressed` and highlight that row.
  const row = (text: string, onPress: () => void, source?: PhotoSource) => (
    <Touchable
      key={text}
      label={text}
      disabled={pressed !== undefined}
      onPress={onPress}
      style={[styles.row, source && source === pressed && styles.pressed]}
    >
      <Text style={styles.text}>{text}</Text>
    </Touchable>
  );

  return (
    <Overlay label={title ?? label('takePhoto')} onBack={() => answer()}>
      <Touchable
        label={label('close')}
        tabIndex={-1}
        onPress={() => answer()}
        style={styles.above}
      />
      <View style={[styles.sheet, { paddingBottom: insets.bottom + hp(14) }]}>
        {title && (
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
        )}
        {sources.map((source) =>
          row(t(`MyCameraButtons.${source}.name`), () => choose(source), source),
        )}
        {row(t('MyCameraButtons.close'), () => answer())}
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  above: { flex: 1 },
  sheet: {
    backgroundColor: colors.box,
    borderTopLeftRadius: wp(20),
    borderTopRightRadius: wp(20),
    overflow: 'hidden',
  },
  title: { ...type.note, color: colors.soft, paddingVertical: hp(14), textAlign: 'center' },
  row: {
    alignItems: 'center',
    borderTopColor: colors.line,
    borderTopWidth: StyleSheet.hairlineWidth,
    justifyContent: 'center',
    minHeight: hp(58),
  },
  pressed: { backgroundColor: '#444444' },
  text: { color: colors.soft },
});
