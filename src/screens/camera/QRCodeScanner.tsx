/*
 * Runs the scanner in one of two modes, each accepting its own code types. The route's `codeType`
 * picks the first mode and the tabs switch it, which also shows a caption for a second. An
 * accepted code goes back to the screen named by `pathFrom`.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { colors, minTouchSize, tightScale, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { useTexts } from '@/i18n/useTexts';
import { returnResult } from '@/services/navigation';
import { type RouteProps } from '@/services/routes';

import { CodeScanner } from './CodeScanner';

/**
 * `kinds` must match the types that the scanner reports exactly. `name` is a translation key,
 * while `caption` is shown as it stands.
 */
const modes = {
  qr: { name: 'camera.qrcode', caption: 'QR code', kinds: ['qr'] },
  bar: {
    name: 'camera.barcode',
    caption: 'Bar code',
    kinds: ['itf14', 'interleaved2of5', 'code128'],
  },
} as const;

type Mode = keyof typeof modes;

/** Scans a QR code or barcode and returns it to the opening screen as `code` and `type` params. */
export default function QRCodeScanner({ route }: RouteProps<'QRCodeScanner'>) {
  const { t } = useTexts();
  const { pathFrom, codeType } = route.params;
  // Any `codeType` other than 'qr' starts in bar code mode.
  const [mode, setMode] = useState<Mode>(codeType === 'qr' ? 'qr' : 'bar');
  const [changed, setChanged] = useState(false);
  // `mode` is a dependency so that another switch restarts the full second. With switches at 0 and
  // 600 ms, the caption disappears at 1600 ms, not at 1000 ms.
  useEffect(() => {
    if (!changed) return;
    const timer = setTimeout(() => setChanged(false), 1000);
    return () => clearTimeout(timer);
  }, [changed, mode]);

  // Widened to strings, because `includes` on the literal types wouldn't accept a general string.
  const kinds: readonly string[] = modes[mode].kinds;
  return (
    <CodeScanner
      accept={(kind) => kinds.includes(kind)}
      onCode={({ data, type: kind }) => {
        const result = { code: data, type: kind };
        returnResult(pathFrom, result);
      }}
      caption={changed && <Text style={styles.caption}>{modes[mode].caption}</Text>}
    >
      <View role="tablist" style={styles.tabs}>
        {(['qr', 'bar'] as const).map((each) => (
          <Touchable
            key={each}
            role="tab"
            label={t(modes[each].name)}
            aria-selected={each === mode}
            disabled={each === mode}
            onPress={() => {
              setMode(each);
              setChanged(true);
            }}
            style={[styles.tab, each === mode && styles.chosen]}
          >
            <Text maxFontSizeMultiplier={tightScale}>{t(modes[each].name)}</Text>
          </Touchable>
        ))}
      </View>
    </CodeScanner>
  );
}

const styles = StyleSheet.create({
  caption: { ...type.display, textAlign: 'center' },
  tabs: { flexDirection: 'row', gap: wp(30) },
  tab: {
    alignItems: 'center',
    borderBottomWidth: 2,
    borderColor: 'transparent',
    justifyContent: 'center',
    minHeight: minTouchSize,
    minWidth: wp(110),
    opacity: 0.5,
  },
  chosen: { borderColor: colors.accent, opacity: 1 },
});
