import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Button } from '@/components/Button';
import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { LoadingTip } from '@/components/Loading';
import { Text, useLargeText } from '@/components/Text';
import { colors, hp, wp } from '@/components/theme';
import { useBusy } from '@/components/useBusy';
import { useTexts } from '@/i18n/useTexts';

interface Props {
  uri: string;
  /** The title of the button that discards the picture for another one. */
  again: string;
  onAgain: () => void;
  /** Leaves without a picture. Offered while it is being handed over, and if that has failed. */
  onClose: () => void;
  /** Resolves with an error message if the picture couldn't be handed over. */
  onDone: (uri: string) => Promise<string | undefined> | undefined;
  error?: string;
}

/** Shows a picture for the user to confirm. If `onDone` fails, it stays so that they can retry. */
export function PhotoReview({ uri, again, onAgain, onClose, onDone, error: earlier }: Props) {
  const { label, t } = useTexts();
  const insets = useSafeAreaInsets();
  const stacked = useLargeText();
  const share = !stacked && styles.button;
  const [error, setError] = useState(earlier);
  const [sending, send] = useBusy(async () => {
    setError(undefined);
    setError(await onDone(uri));
  });
  return (
    <View style={[styles.layer, { paddingTop: insets.top, paddingBottom: insets.bottom + hp(20) }]}>
      <Image source={{ uri }} alt="" resizeMode="contain" style={styles.photo} />
      {(sending || error) && (
        <IconButton
          label={label('close')}
          picture={images.deleteBtnIcon}
          size={26}
          onPress={onClose}
          style={[styles.close, { top: insets.top + wp(12) }]}
        />
      )}
      <View style={styles.room} />
      {error && (
        <Text role="alert" style={styles.error}>
          {error}
        </Text>
      )}
      {sending && <LoadingTip />}
      <View style={[styles.buttons, stacked && styles.stacked]}>
        <Button kind="quiet" title={again} disabled={sending} onPress={onAgain} style={share} />
        <Button title={error ? label('tryAgain') : t('camera.done')} onPress={send} style={share} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, backgroundColor: colors.camera, gap: hp(12) },
  // Matches the viewfinder's position, so that the picture doesn't jump.
  photo: { aspectRatio: 3 / 4, flexShrink: 1, width: '100%' },
  close: { backgroundColor: colors.shade, left: wp(12), position: 'absolute' },
  room: { flexGrow: 1 },
  error: { color: colors.error, paddingHorizontal: wp(24), textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: wp(14), paddingHorizontal: wp(20) },
  stacked: { flexDirection: 'column' },
  button: { flex: 1 },
});
