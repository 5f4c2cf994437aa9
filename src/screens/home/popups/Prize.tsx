/*
 * Draws a prize as a card with a round picture across its top edge. Both exported components map
 * their data to the same card: one shows a prize that is already known, the other a draw's result,
 * which may be a loss and grows into view.
 */
import { type ReactNode } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';

import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { ScrollArea } from '@/components/ScrollArea';
import { Text } from '@/components/Text';
import { colors, hp, type, wp } from '@/components/theme';
import { useEntrance } from '@/components/useEntrance';
import { type DrawnReward, isPrize, type RewardTexts } from '@/contract/rewards';

/** Shows a customer's prize with the campaign's texts. `reward` may be a coupon code. */
export const Prize = ({ name, title, reward, description }: RewardTexts) => (
  <PrizeCard lines={[name, title]} reward={reward} description={description} />
);

/** Shows the result of a draw. The card scales up from where the lucky wheel was. */
export function DrawnPrize(drawn: DrawnReward) {
  // A losing draw still gets a card, but with its title as the only line, no ribbons and the
  // no-prize picture. The name and the description are passed on in both cases.
  const won = isPrize(drawn);
  return (
    <Growing>
      <PrizeCard
        lines={won ? [drawn.title, drawn.subTitle] : [drawn.title]}
        reward={drawn.name}
        description={drawn.description}
        won={won}
      />
    </Growing>
  );
}

/**
 * `lines` may hold undefined entries, so callers can pass optional titles without filtering them.
 */
interface CardProps {
  lines: (string | undefined)[];
  reward?: string;
  description?: string;
  won?: boolean;
}

/**
 * The order of the children matters: the ribbons come first and lie behind the card, the disc
 * comes last and lies over it. A reward of 17 or more characters, such as a long coupon code,
 * switches to the title type style.
 */
const PrizeCard = ({ lines, reward, description, won = true }: CardProps) => (
  <View style={styles.place}>
    {won && (
      <Icon
        source={images.notificationPopup.decorations}
        size={375}
        height={233}
        style={styles.ribbons}
      />
    )}
    <View style={[styles.card, won && styles.won]}>
      <ScrollArea contentContainerStyle={styles.content}>
        {lines.map(
          (line, place) =>
            line && (
              <Text key={place} style={styles.line}>
                {line}
              </Text>
            ),
        )}
        {reward && (
          <Text selectable style={[styles.reward, reward.length > 16 && styles.longReward]}>
            {reward}
          </Text>
        )}
        {description && <Text style={styles.description}>{description}</Text>}
      </ScrollArea>
    </View>
    <Icon
      source={won ? images.campaign.prize : images.campaign.noPrize}
      size={disc}
      style={styles.disc}
    />
  </View>
);

/**
 * Eases out: the growth starts fast and slows down toward the full size.
 */
const growth = Easing.bezier(0, 0, 0.58, 1);

function Growing({ children }: { children: ReactNode }) {
  const scale = useEntrance(1500, 0, growth);
  return (
    <Animated.View style={[styles.growing, { transform: [{ scale }] }]}>{children}</Animated.View>
  );
}

/**
 * The card starts half a disc down, and its content gets the other half as extra padding. Where
 * `wp(88)` is 88, the disc covers 44 above the card's edge and 44 inside it, without hiding any
 * text.
 */
const disc = 88;

const styles = StyleSheet.create({
  growing: { alignItems: 'center', flexShrink: 1, width: '100%' },
  place: { alignItems: 'center', flexShrink: 1, paddingTop: wp(disc) / 2, width: '100%' },
  ribbons: { position: 'absolute', top: wp(-70) },
  disc: { position: 'absolute', top: 0 },
  card: {
    backgroundColor: colors.raised,
    borderColor: colors.line,
    borderRadius: wp(22),
    borderWidth: 1,
    flexShrink: 1,
    width: '78%',
  },
  won: { borderColor: colors.accent },
  content: {
    alignItems: 'center',
    gap: hp(10),
    paddingBottom: hp(28),
    paddingHorizontal: wp(20),
    paddingTop: wp(disc) / 2 + hp(20),
  },
  line: { ...type.lead, color: colors.accent, fontWeight: '600', textAlign: 'center' },
  reward: { ...type.display, fontWeight: '700', marginVertical: hp(8), textAlign: 'center' },
  longReward: type.title,
  description: { ...type.note, color: colors.soft, textAlign: 'center' },
});
