/*
 * Draws a value as a coloured arc on top of a full-length track, with the children laid out
 * beneath. Positions along the arc are angles: point turns an angle into drawing coordinates, arc
 * joins two points into a path, and the component chooses the angles.
 */
import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { between, colors, type, wp } from '@/components/theme';
import { Path, Svg } from '@/platform/drawing';

interface Props {
  /** From 0 to 1. */
  filled: number;
  color: string;
  /** Rendered under the arc. */
  children: ReactNode;
}

/**
 * Units of the viewBox. Only the outer size goes through wp, so the path geometry needs no scaling
 * of its own.
 */
const [width, height, radius] = [310, 146, 148];

/** Angles are radians, clockwise from twelve o'clock. */
const maxAngle = 0.46 * Math.PI;
/**
 * Start angles from right to left, about 0.70, -0.05 and -0.79. With the tick length added, the
 * middle tick straddles twelve o'clock.
 */
const ticks = [1, 2, 3].map((place) => maxAngle - place * (0.23 * Math.PI + 0.023));
const tickLength = 0.1;
const track = '#2F2F2F';

/** An arc-shaped gauge labelled from 0 to infinity, with three tick marks. */
export function Gauge({ filled, color, children }: Props) {
  // Maps 0 to 1 onto the sweep from -maxAngle to maxAngle. For 0.5 the end is 0, the top of the
  // arc, and the two ticks that start before it take the colour.
  const end = maxAngle * (2 * between(0, filled, 1) - 1);
  return (
    <View style={styles.gauge}>
      <View aria-hidden style={styles.drawing}>
        <Svg width={wp(width)} height={wp(height)} viewBox={`0 0 ${width} ${height}`} fill="none">
          <Path d={arc(-maxAngle, maxAngle)} stroke={track} strokeWidth={4} strokeLinecap="round" />
          {filled > 0 && (
            <Path d={arc(-maxAngle, end)} stroke={color} strokeWidth={4} strokeLinecap="round" />
          )}
          {ticks.map((start) => (
            <Path
              key={start}
              d={arc(start, start + tickLength)}
              stroke={start < end ? color : track}
              strokeWidth={15}
            />
          ))}
        </Svg>
        <View style={styles.ends}>
          <Text style={styles.end}>0</Text>
          <Text style={styles.end}>∞</Text>
        </View>
      </View>
      {children}
    </View>
  );
}

/**
 * The circle's centre is at 155, 156, so angle 0 gives the point 155, 8. Those 8 units leave room
 * above the arc for half of a tick's stroke of 15.
 */
const point = (angle: number) =>
  `${width / 2 + radius * Math.sin(angle)} ${radius + 8 - radius * Math.cos(angle)}`;

/**
 * The flags ask for the shorter arc, drawn clockwise, so from must be the smaller angle. The full
 * sweep is 0.92 pi, less than half a circle, so the shorter arc is the right one.
 */
const arc = (from: number, to: number) => `M${point(from)}A${radius} ${radius} 0 0 1 ${point(to)}`;

const styles = StyleSheet.create({
  gauge: {
    alignItems: 'center',
    alignSelf: 'center',
    minHeight: wp(height + 26),
    paddingHorizontal: wp(44),
    paddingTop: wp(54),
    width: wp(width),
  },
  drawing: { left: 0, position: 'absolute', top: 0 },
  ends: { flexDirection: 'row', justifyContent: 'space-between' },
  end: { ...type.note, color: colors.faint, minWidth: wp(16), textAlign: 'center' },
});
