/*
 * Shows a full-screen camera view with a scan frame, a light switch and a back button laid over
 * it, and passes on a single code. Codes from the viewfinder go through a type filter and a
 * one-time latch before they reach the caller. Once the camera reports that it is ready, the light
 * switch appears if there is a light, and timed reminders begin. Those reminders are cleared when
 * the component unmounts.
 */
import { useNavigation } from '@react-navigation/native';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { IconButton } from '@/components/IconButton';
import { widgetPictures } from '@/components/images';
import { colors, hp, wp } from '@/components/theme';
import { type ScannedCode } from '@/contract/camera';
import { useTexts } from '@/i18n/useTexts';
import { showPrompt } from '@/services/prompt';

import { ScanFrame } from './ScanFrame';
import { useCamera } from './useCamera';
import { Viewfinder } from './Viewfinder';

interface Props {
  /** Filters codes by type. All types are accepted by default. */
  accept?: (type: string) => boolean;
  /** Called once, with the first accepted code. */
  onCode: (code: ScannedCode) => void;
  /** Shown in the middle of the frame. */
  caption?: ReactNode;
  /** Shown at the bottom of the screen. */
  children?: ReactNode;
}

/** Seconds after which the user is reminded that a code can also be typed. */
const reminderSeconds = [10, 30, 60, 100, 150];

/** Reads one code with the camera. */
export function CodeScanner({ accept, onCode, caption, children }: Props) {
  const { label } = useTexts();
  const navigation = useNavigation();
  const insets = useSafeAreaInsets();
  const access = useCamera();
  // Starts as false, so the light button stays hidden until the camera has reported what it can
  // do.
  const [hasLight, setHasLight] = useState(false);
  const [light, setLight] = useState(false);
  // A ref takes effect at once, whereas state would change only with the next render, and a second
  // code could be read before that. It is never reset, so scanning again needs a newly mounted
  // scanner.
  const taken = useRef(false);
  const remind = useReminders();

  const read = (code: ScannedCode) => {
    // Compares with false because accept is optional: without a filter the call gives undefined,
    // and the code passes. A rejected code leaves the latch open, so scanning goes on.
    if (taken.current || accept?.(code.type) === false) return;
    // Set before the callback runs, so a code that arrives during onCode is already ignored.
    taken.current = true;
    onCode(code);
  };

  return (
    <View style={styles.page}>
      <Viewfinder
        access={access}
        flash={light ? 'torch' : 'off'}
        onCode={read}
        onReady={(can) => {
          // Reminders count from the moment the camera is ready, so time spent on a permission
          // question does not use them up.
          setHasLight(can.light);
          remind();
        }}
      />
      <View style={styles.middle}>
        <ScanFrame running={access === 'granted'}>
          {caption}
          {hasLight && (
            <IconButton
              label={label('light')}
              aria-pressed={light}
              picture={widgetPictures.scanLight}
              size={32}
              onPress={() => setLight(!light)}
              style={[styles.light, !light && styles.off]}
            />
          )}
        </ScanFrame>
      </View>
      <IconButton
        label={label('back')}
        picture={widgetPictures.scanBack}
        size={36}
        onPress={navigation.goBack}
        style={[styles.back, { top: insets.top + hp(12) }]}
      />
      <View style={[styles.foot, { bottom: insets.bottom + hp(24) }]}>{children}</View>
    </View>
  );
}

/** Returns a function that schedules the reminders. They are cancelled on unmount. */
function useReminders() {
  const { t } = useTexts();
  const navigation = useNavigation();
  const timers = useRef<ReturnType<typeof setTimeout>[]>([]);
  useEffect(() => {
    // Holds the same array that the returned function pushes to, so the cleanup also reaches
    // timers added after this effect ran. Replacing the array instead of pushing to it would leave
    // those timers running.
    const started = timers.current;
    return () => started.forEach(clearTimeout);
  }, []);
  return () => {
    for (const seconds of reminderSeconds) {
      // Checks focus when the timer fires, not when it is set. A reminder that comes due while
      // another screen is on top is dropped, and the later ones still get their turn.
      const remind = () =>
        navigation.isFocused() && showPrompt({ message: t('QRcode_scan_timeout_tip') });
      // The delays all run from the same moment instead of following one another: 10 gives 10,000
      // ms and 30 gives 30,000 ms, so the second reminder comes 20 seconds after the first.
      timers.current.push(setTimeout(remind, seconds * 1000));
    }
  };
}

/**
 * The middle layer covers the whole screen. Its 'box-none' setting lets touches outside its
 * children pass to what lies beneath, while the light button inside it can still be pressed.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: colors.camera, flex: 1, justifyContent: 'center' },
  middle: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    pointerEvents: 'box-none',
  },
  light: { alignSelf: 'center', bottom: 8, position: 'absolute' },
  off: { opacity: 0.7 },
  back: { left: wp(14), position: 'absolute' },
  foot: { alignItems: 'center', left: 0, position: 'absolute', right: 0 },
});
