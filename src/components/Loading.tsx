import { useEffect, useLayoutEffect, useState } from 'react';
import { Animated, Easing, Keyboard, Platform, StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';

import { useBackAction } from './backActions';
import { images } from './images';
import { Text } from './Text';
import { colors, hp, type, wp } from './theme';

export function Spinner({ size = 41 }: { size?: number }) {
  const [turn] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const endless = Animated.loop(
      Animated.timing(turn, {
        toValue: 1,
        duration: 1200,
        easing: Easing.linear,
        // In a browser, lists would draw no further rows while it turns.
        isInteraction: false,
        useNativeDriver: Platform.OS !== 'web',
      }),
    );
    endless.start();
    return () => endless.stop();
  }, [turn]);
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  return (
    <Animated.Image
      source={images.loadingIcon}
      alt=""
      style={{ height: wp(size), transform: [{ rotate }], width: wp(size) }}
    />
  );
}

/** A spinner that covers the window while the user has to wait. */
export const LoadingOverlay = ({ blocking }: { blocking?: boolean }) => {
  const { t } = useTexts();
  // On a phone the keyboard would stay open, and change a form that is being checked or sent.
  useLayoutEffect(() => {
    if (Platform.OS !== 'web') Keyboard.dismiss();
  }, []);
  return (
    <View role="progressbar" aria-label={t('loading')} style={styles.layer}>
      <View style={styles.box}>
        <Spinner />
        <Text style={styles.caption}>{t('loading')}</Text>
        {blocking && <Sending />}
      </View>
    </View>
  );
};

/** Blocks going back while a submit is pending, and explains the wait after 30 seconds. */
function Sending() {
  const { label } = useTexts();
  const [long, setLong] = useState(false);
  useBackAction(() => undefined, 'blocking');
  useEffect(() => {
    const timer = setTimeout(() => setLong(true), 30_000);
    return () => clearTimeout(timer);
  }, []);
  if (!long) return null;
  return (
    <Text role="alert" style={styles.long}>
      {label('takesLonger')}
    </Text>
  );
}

/** A list's footer while a page is loading. */
export const LoadingTip = () => {
  const { t } = useTexts();
  return (
    <View style={styles.row}>
      <Spinner size={20} />
      <Text style={styles.caption}>{t('loading')}</Text>
    </View>
  );
};

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    backgroundColor: colors.shade,
    justifyContent: 'center',
    paddingBottom: '10%',
    // Or the second click of a double click would select the next page's texts.
    userSelect: 'none',
  },
  box: {
    alignItems: 'center',
    backgroundColor: colors.box,
    borderRadius: wp(14),
    gap: hp(10),
    justifyContent: 'center',
    minHeight: wp(110),
    minWidth: wp(110),
    padding: wp(14),
  },
  caption: { ...type.note, color: colors.soft },
  long: { ...type.body, maxWidth: wp(250), textAlign: 'center' },
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: wp(10),
    justifyContent: 'center',
    paddingVertical: hp(12),
  },
});
