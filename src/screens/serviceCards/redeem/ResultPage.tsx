/*
 * Lays out the outcome of a scan, for success and failure alike. Return starts the next scan
 * straight from here; once a code is read, scanAndRedeem goes home first, so results don't pile up
 * on the stack. Return is the main button unless the page passes one of its own.
 */
import { type ReactNode } from 'react';
import { type ImageSourcePropType, StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { colors, hp, type } from '@/components/theme';

import { scanAndRedeem } from './scanAndRedeem';

interface Props {
  picture: ImageSourcePropType;
  heading: string;
  /**
   * Each line also serves as its React key, so the lines of one page must differ.
   */
  lines: string[];
  /** Rendered above the button that scans the next card. */
  button?: ReactNode;
}

/** The layout for the result of scanning a card. */
export const ResultPage = ({ picture, heading, lines, button }: Props) => (
  <Screen
    title="Verification"
    footer={
      <>
        {button}
        <Button kind={button ? 'quiet' : 'main'} title="Return" onPress={scanAndRedeem} />
      </>
    }
  >
    <View role="status" style={styles.result}>
      <Icon source={picture} size={150} style={styles.picture} />
      <Text style={[styles.line, styles.heading]}>{heading}</Text>
      {lines.map((line) => (
        <Text key={line} style={styles.line}>
          {line}
        </Text>
      ))}
    </View>
  </Screen>
);

/**
 * The heading takes both line and heading styles; heading comes later in the array, so its colour
 * replaces the soft one.
 */
const styles = StyleSheet.create({
  result: {
    alignItems: 'center',
    flexGrow: 1,
    gap: hp(10),
    justifyContent: 'center',
    paddingBottom: hp(60),
  },
  picture: { marginBottom: hp(20) },
  line: { color: colors.soft, maxWidth: '88%', textAlign: 'center' },
  heading: { ...type.title, color: colors.text, fontWeight: '600' },
});
