import { StyleSheet, View } from 'react-native';
import { encode } from 'uqr';

import { useTexts } from '@/i18n/useTexts';
import { Path, Svg } from '@/platform/drawing';

import { wp } from './theme';

interface Props {
  value: string;
  /** The side length in design units, including the margin that scanners need. */
  size?: number;
}

/** A QR code, black on white. */
export function QrCode({ value, size = 100 }: Props) {
  const { t } = useTexts();
  const code = encode(value, { ecc: 'M', boostEcc: false, border: 4 });
  return (
    <View accessible role="img" aria-label={t('camera.qrcode')} style={styles.paper}>
      <Svg width={wp(size)} height={wp(size)} viewBox={`0 0 ${code.size} ${code.size}`}>
        <Path d={outline(code.data)} fill="black" />
      </Svg>
    </View>
  );
}

/** Builds one SVG path with a rectangle per run of dark squares. It renders fast, without seams. */
const outline = (rows: boolean[][]): string =>
  rows
    .flatMap((row, y) =>
      row.map((dark, x) => {
        if (!dark || row[x - 1]) return '';
        const end = row.indexOf(false, x);
        return `M${x} ${y}h${(end < 0 ? row.length : end) - x}v1H${x}z`;
      }),
    )
    .join('');

const styles = StyleSheet.create({
  paper: { backgroundColor: 'white', borderRadius: wp(8), overflow: 'hidden' },
});
