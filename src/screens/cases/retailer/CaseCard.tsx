import { type ReactNode } from 'react';
import { type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';

import { Card } from '@/components/Card';
import { Text } from '@/components/Text';
import { colors, hp, minTouchSize, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { useTexts } from '@/i18n/useTexts';

import { type StatusDisplay, statusName } from '../caseStatus';

interface Props {
  title: string;
  icon?: ImageSourcePropType;
  statusDisplay: StatusDisplay;
  lines: (string | undefined)[];
  onPress: () => void;
  /** A separate button, to the right of the lines. */
  beside?: ReactNode;
  /** Rendered below the lines. */
  children?: ReactNode;
}

/**
 * A case in a retailer's list. A tap anywhere opens it. Accessible buttons can't be nested, so
 * keyboards and screen readers use the text lines as the button instead of the whole card.
 */
export function CaseCard({ title, icon, statusDisplay, lines, onPress, beside, children }: Props) {
  const status = statusName(useTexts(), statusDisplay.code);
  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={onPress}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <Card title={title} icon={icon} aside={status} dim={!statusDisplay.highlighted}>
        <View style={styles.body}>
          <Touchable
            label={[title, status, ...lines].filter(Boolean).join(', ')}
            onPress={onPress}
            style={styles.lines}
          >
            {lines.map((line, place) => line && <CardLine key={place}>{line}</CardLine>)}
          </Touchable>
          {beside}
        </View>
        {children}
      </Card>
    </Pressable>
  );
}

/** A line of text that is only as wide as its content, so that something fits beside it. */
export const CardLine = ({ children }: { children: string }) => (
  <Text style={styles.line}>{children}</Text>
);

const styles = StyleSheet.create({
  pressed: { opacity: 0.6 },
  // A button with a long label wraps below the lines, so that their numbers don't break.
  body: {
    alignItems: 'center',
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: wp(8),
    justifyContent: 'flex-end',
  },
  line: { ...type.note, color: colors.soft, flexShrink: 1 },
  // Extends the touch target over the card's header, because a single line is too small to tap.
  lines: {
    flexGrow: 1,
    flexShrink: 1,
    gap: hp(6),
    marginTop: -minTouchSize,
    paddingTop: minTouchSize,
  },
});
