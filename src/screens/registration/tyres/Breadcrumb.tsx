/*
 * Draws a wrapping row of numbered, pressable steps with a separator before each one but the
 * first. It keeps no state: the parent passes the open step as `current` and learns of a press
 * through `onChange`.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';
import { colors, minTouchSize, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';

interface Props {
  /**
   * The names also serve as React keys, so they must differ from each other.
   */
  steps: string[];
  /** Index of the open step. */
  current: number;
  /**
   * Gets the index, starting at 0, although the bubble shows it plus one. Any step can be pressed,
   * including later ones and the open one, so the parent must do any check that should hold the
   * user back.
   */
  onChange: (step: number) => void;
}

/** The numbered steps of a multi-step form. Pressing a step opens it. */
export const Breadcrumb = ({ steps, current, onChange }: Props) => (
  <View style={styles.crumbs}>
    {steps.map((name, index) => {
      // Steps before and after the open one look the same; there is no mark for completed steps.
      const color = index === current ? colors.accent : colors.grey;
      return (
        <View key={name} style={styles.crumb}>
          {index > 0 && <Text style={styles.separator}>{'>'}</Text>}
          <Touchable
            label={name}

            aria-selected={index === current}
            onPress={() => onChange(index)}
            style={styles.crumb}
          >
            <View style={[styles.bubble, { backgroundColor: color }]}>
              <Text style={styles.number}>{index + 1}</Text>
            </View>
            <Text style={[styles.name, index === current && styles.open]}>{name}</Text>
          </Touchable>
        </View>
      );
    })}
  </View>
);

/**
 * Shared by the bubble's height, width and radius, which makes it a circle, and by the number's
 * line height, which centres the digit vertically.
 */
const dot = wp(20);

const styles = StyleSheet.create({
  name: { ...type.small, color: colors.soft, textAlign: 'center' },
  open: { color: colors.accent },
  crumbs: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  crumb: { alignItems: 'center', flexDirection: 'row', gap: wp(5), minHeight: minTouchSize },
  separator: { ...type.small, color: colors.grey, paddingLeft: wp(5) },
  bubble: { alignItems: 'center', borderRadius: dot / 2, height: dot, width: dot },
  number: { ...type.small, color: colors.onAccent, fontWeight: '600', lineHeight: dot },
});
