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
  /** A button of its own, at the right of the lines. */
  beside?: ReactNode;
  /** Below the lines. */
  children?: ReactNode;
}

/**
 * A case in a retailer's list. A finger opens it anywhere. A button can't hold other buttons, so for
 * keyboards and screen readers its lines are the one that does.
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

/** As wide as its words and no wider, so that something can stand beside it. */
export const CardLine = ({ children }: { children: string }) => (
  <Text style={styles.line}>{children}</Text>
);

const styles = StyleSheet.create({
  pressed: { opacity: 0.6 },
  // A button with long words goes below the lines, rather than breaking their numbers.
  body: {
    alignItems: 'center',
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: wp(8),
    justifyContent: 'flex-end',
  },
  line: { ...type.note, color: colors.soft, flexShrink: 1 },
  // It reaches up over the card's head: a single line is too low for a button.
  lines: {
    flexGrow: 1,
    flexShrink: 1,
    gap: hp(6),
    marginTop: -minTouchSize,
    paddingTop: minTouchSize,
  },
});
