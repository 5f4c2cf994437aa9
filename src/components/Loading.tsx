import { useEffect, useState } from 'react';
import { Animated, Easing, Platform, StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';

import { images } from './images';
import { Text } from './Text';
import { colors, hp, type, wp } from './theme';

/** A wheel that turns for as long as it is shown: once in 1.2 seconds. */
export function Spinner({ size = 41 }: { size?: number }) {
  const [turn] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const endless = Animated.loop(
      Animated.timing(turn, {
        toValue: 1,
        duration: 1200,
        easing: Easing.linear,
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

/** Covers the window while something runs that the user has to wait for. */
export const LoadingOverlay = () => {
  const { t } = useTexts();
  return (
    <View role="progressbar" aria-label={t('loading')} style={styles.layer}>
      <View style={styles.box}>
        <Spinner />
        <Text style={styles.caption}>{t('loading')}</Text>
      </View>
    </View>
  );
};

/** The foot of a list whose next page is on its way. */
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
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: wp(10),
    justifyContent: 'center',
    paddingVertical: hp(12),
  },
});
