/*
 * Fills the preview frame according to the camera access: a spinner while it is pending, the live
 * camera once it is granted, or a message if it is refused or there is no camera. The camera is
 * mounted only while the screen has focus, and the spinner remains until it first reports ready.
 */
import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Spinner } from '@/components/Loading';
import { Text } from '@/components/Text';
import { colors } from '@/components/theme';
import { t } from '@/i18n';
import { useTexts } from '@/i18n/useTexts';
import { showAlert } from '@/platform/alert';
import { Camera, type CameraAccess, type CameraProps } from '@/platform/camera';

interface Props extends CameraProps {
  access: CameraAccess | 'pending';
}

/** The camera preview in 3:4 portrait format, or the reason why it is unavailable. */
export function Viewfinder({ access, onReady, ...camera }: Props) {
  const { label, t } = useTexts();
  // Not reset when the camera is unmounted, so the spinner covers only the first start.
  const [ready, setReady] = useState(false);
  // Release the camera while another screen is on top, since that screen may need it.
  const focused = useIsFocused();
  // `onError` and `onReady` come after the spread, so these handlers win. The caller's `onReady`
  // is called from the one here.
  return (
    <View style={styles.frame}>
      {access === 'granted' && focused && (
        <Camera
          {...camera}
          onError={showCameraError}
          onReady={(abilities) => {
            setReady(true);
            onReady?.(abilities);
          }}
        />
      )}
      {(access === 'pending' || (access === 'granted' && !ready)) && <Spinner />}
      {access === 'refused' && (
        <Text style={styles.message}>{t('common.error_messages.no_camera_permission')}</Text>
      )}
      {access === 'none' && <Text style={styles.message}>{label('noCamera')}</Text>}
    </View>
  );
}

/**
 * Uses the imported `t`, since the hook works only inside a component.
 */
const showCameraError = (reason: string) =>
  showAlert({
    title: t('camera.warning'),
    message: `Camera crash: ${reason}`,
    button: t('confirm'),
  });

const styles = StyleSheet.create({
  frame: {
    alignItems: 'center',
    aspectRatio: 3 / 4,
    backgroundColor: colors.camera,
    justifyContent: 'center',
    overflow: 'hidden',
    width: '100%',
  },
  // Narrow enough to fit inside `ScanFrame`.
  message: { color: colors.soft, maxWidth: 230, textAlign: 'center' },
});
