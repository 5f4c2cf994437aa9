import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';

import { colors, hp, minTouchSize } from './theme';
import { Touchable } from './Touchable';
import { useReducedMotion } from './useReducedMotion';

interface Props {
  width: number;
  /** Defaults to the height of the tallest slide. */
  height?: number;
  /** Turns off auto-play, looping and the background panel. */
  manual?: boolean;
  /** Each slide receives whether it is visible, so hidden ones can stay out of the tab order. */
  slides: ((shown: boolean) => ReactNode)[];
}

/** How long each slide is shown. */
const slideDurationMs = 3000;
/** Scrolling counts as finished after this long without a scroll event. */
const scrollIdleMs = 120;

/**
 * Auto-playing, looping slides. A copy of the first slide follows the last one, and the view jumps
 * from that copy to the real slide without animation. The same happens in the other direction.
 */
export function Carousel({ width, height, manual, slides }: Props) {
  const count = slides.length;
  const loops = count > 1 && !manual;
  const around = loops ? [slides[count - 1], ...slides, slides[0]] : slides;

  const view = useRef<ScrollView>(null);
  const offset = useRef(0);
  const idleTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [current, setCurrent] = useState(0);
  const [scrollCount, setScrollCount] = useState(0);
  const focused = useIsFocused();
  const reducedMotion = useReducedMotion();
  const { interacting, handlers } = useInteraction();
  const autoPlays = loops && focused && !reducedMotion && !interacting;

  const show = (index: number, animated: boolean) =>
    view.current?.scrollTo({ x: (index + (loops ? 1 : 0)) * width, animated });

  useEffect(() => {
    if (loops) view.current?.scrollTo({ x: width, animated: false });
    return () => clearTimeout(idleTimer.current);
  }, [loops, width]);

  useEffect(() => {
    if (!autoPlays) return;
    const timer = setTimeout(
      () => view.current?.scrollTo({ x: (current + 2) * width, animated: true }),
      slideDurationMs,
    );
    return () => clearTimeout(timer);
  }, [autoPlays, current, scrollCount, width]);

  const settle = () => {
    const place = Math.round(offset.current / width) - (loops ? 1 : 0);
    const index = (place + count) % count;
    if (index !== place) show(index, false);
    setCurrent(index);
    setScrollCount((times) => times + 1);
  };

  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    offset.current = nativeEvent.contentOffset.x;
    clearTimeout(idleTimer.current);
    idleTimer.current = setTimeout(settle, scrollIdleMs);
  };

  return (
    <View {...handlers.around} style={styles.carousel}>
      <ScrollView
        ref={view}
        {...handlers.scrolling}
        tabIndex={count > 1 ? 0 : undefined}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={follow}
        contentOffset={{ x: loops ? width : 0, y: 0 }}
        style={[styles.view, !manual && styles.panel, { height, width }]}
      >
        {around.map((slide, index) => {
          const shown = index === current + (loops ? 1 : 0);
          return (
            <View key={index} collapsable={false} aria-hidden={!shown} style={{ height, width }}>
              {slide(shown)}
            </View>
          );
        })}
      </ScrollView>
      <View style={styles.dots}>
        {slides.map((_, index) => (
          <Touchable
            key={index}
            label={`${index + 1} / ${count}`}
            aria-selected={index === current}
            onPress={() => show(index, !reducedMotion)}
            style={styles.dot}
          >
            <View style={[styles.point, index === current && styles.here]} />
          </Touchable>
        ))}
      </View>
    </View>
  );
}

/** Tracks whether the user is touching, dragging, hovering over or focusing the slides. */
function useInteraction() {
  const [by, setBy] = useState({ touch: false, drag: false, mouse: false, focus: false });
  const track = (what: keyof typeof by, on: boolean) => () =>
    setBy((by) => ({ ...by, [what]: on }));
  return {
    interacting: Object.values(by).includes(true),
    handlers: {
      around: {
        onTouchStart: track('touch', true),
        onTouchEnd: track('touch', false),
        onTouchCancel: track('touch', false),
        onPointerEnter: track('mouse', true),
        onPointerLeave: track('mouse', false),
        onFocus: track('focus', true),
        onBlur: track('focus', false),
      },
      // Phones cancel the touch when a drag begins, so drags are tracked separately.
      scrolling: { onScrollBeginDrag: track('drag', true), onScrollEndDrag: track('drag', false) },
    },
  };
}

const styles = StyleSheet.create({
  carousel: { alignItems: 'center' },
  panel: { backgroundColor: colors.panel },
  view: { borderRadius: 10, flexGrow: 0, overflow: 'hidden' },
  // The negative margin gives the dots a full-size touch target without making the row taller.
  dots: { flexDirection: 'row', height: minTouchSize, marginVertical: (hp(28) - minTouchSize) / 2 },
  dot: { alignItems: 'center', justifyContent: 'center', width: minTouchSize },
  point: { backgroundColor: colors.grey, borderRadius: 3, height: 5, width: 5 },
  here: { backgroundColor: colors.accent, width: 12 },
});
