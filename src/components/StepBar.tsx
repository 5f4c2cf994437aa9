import { useEffect, useRef } from 'react';
import { StyleSheet, type TextProps, View } from 'react-native';

import { moveFocusTo } from './focus';
import { Icon } from './Icon';
import { widgetPictures } from './images';
import { Text, useLargeText } from './Text';
import { colors, hp, type, wp } from './theme';

interface Props {
  /** The names of the steps, in their order. */
  steps: string[];
  /** The zero-based index of the current step. */
  current: number;
}

/** A wizard's progress bar. Steps reached so far are ticked, and the current one is orange. */
export const StepBar = ({ steps, current }: Props) => {
  // With large text the names don't fit side by side, so only the current step's is shown.
  const large = useLargeText();
  return (
    <View style={styles.whole}>
      <View role="list" style={styles.bar}>
        {steps.map((name, index) => {
          const color = index === current ? colors.accent : colors.grey;
          const Name = index === current ? StepHeading : Text;
          return (
            <View
              key={name}
              role="listitem"
              aria-label={large ? name : undefined}
              aria-current={index === current ? 'step' : undefined}
              style={styles.step}
            >
              {index > 0 && <View style={styles.line} />}
              <View style={[styles.dot, { backgroundColor: color }]}>
                {index <= current && <Icon source={widgetPictures.stepDone} size={12} />}
              </View>
              {!large && (
                <Name numberOfLines={2} style={[styles.name, index === current && styles.open]}>
                  {name}
                </Name>
              )}
            </View>
          );
        })}
      </View>
      {large && (
        <StepHeading key={current} style={[styles.name, styles.open]}>
          {steps[current]}
        </StepHeading>
      )}
    </View>
  );
};

/** The current step's name. It takes the focus so that screen readers announce each new step. */
function StepHeading(props: TextProps) {
  const heading = useRef<View>(null);
  useEffect(() => moveFocusTo(heading.current), []);
  return (
    <View ref={heading} accessible role="heading" tabIndex={-1} style={styles.heading}>
      <Text {...props} />
    </View>
  );
}

const dot = wp(20);

const styles = StyleSheet.create({
  whole: { width: '100%' },
  bar: { flexDirection: 'row', width: '100%' },
  step: { alignItems: 'center', flex: 1, gap: hp(5), paddingHorizontal: 2 },
  // Joins two dots. It renders on top of the previous step, so it must stop short of that dot.
  line: {
    backgroundColor: colors.grey,
    height: 1,
    left: '-50%',
    marginHorizontal: dot / 2 + wp(3),
    position: 'absolute',
    right: '50%',
    top: dot / 2,
  },
  dot: {
    alignItems: 'center',
    borderRadius: dot / 2,
    height: dot,
    justifyContent: 'center',
    width: dot,
    zIndex: 1,
  },
  name: { ...type.small, color: colors.soft, textAlign: 'center' },
  open: { color: colors.accent },
  heading: { maxWidth: '100%', outlineStyle: 'solid', outlineWidth: 0 },
});
