/*
 * Draws a card type as a coloured panel and builds the store's list row from it. `MyCard` fixes
 * the layout and leaves three slots open, which `CardTypeRow` fills depending on whether cards of
 * the type have been issued. The slots overlap: `cover` lies over the title and `aside` but under
 * `foot`, so what goes into one slot limits what can be pressed in another.
 */
import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { DashLine } from '@/components/DashLine';
import { Icon } from '@/components/Icon';
import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { Text, useTextScale } from '@/components/Text';
import { hp, minTouchSize, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { type ServiceCardTemplate } from '@/contract/serviceCards';
import { useTexts } from '@/i18n/useTexts';

import { cardIcons, ColorEnum, textColorOn } from './cardDesigns';

interface Props extends Pick<ServiceCardTemplate, 'title' | 'icon' | 'color'> {
  /** Rendered to the right of the title. */
  aside?: ReactNode;
  /** Rendered below the dashed line. */
  foot?: ReactNode;
  /** A pressable layer over the card, underneath `foot`, because buttons can't be nested. */
  cover?: ReactNode;
}

/** Renders a card type with its colour, icon and title. */
export function MyCard({ title, icon = '', color = ColorEnum.GRAY, aside, foot, cover }: Props) {
  // An icon name that isn't in the map gives undefined, and the card is then drawn without a
  // picture.
  const picture = cardIcons.get(icon);
  // The title's minimum width. If less is left, as with large text, the counts wrap below it.
  const titleRoom = wp(90) * useTextScale();
  // The order of the children decides what can be pressed, as later siblings lie on top. `cover`
  // must stay after the title row and before `foot`. If it came last, it would take the presses
  // meant for the button in `foot`.
  return (
    <View style={[styles.card, { backgroundColor: color }]}>
      <View style={styles.top}>
        {picture && <Icon source={picture} size={44} />}
        <Text style={[styles.title, { color: textColorOn(color), flexBasis: titleRoom }]}>
          {title}
        </Text>
        {aside}
      </View>
      <DashLine color="rgba(0, 0, 0, 0.2)" />
      {cover}
      <View style={styles.foot}>{foot}</View>
    </View>
  );
}

interface RowProps {
  cardType: ServiceCardTemplate;
  onOpen: () => void;
  /**
   * Offered in both states of the row, unlike `onOpen` and `onDelete`, of which only one can be
   * reached at a time.
   */
  onIssue: () => void;
  onDelete: () => void;
}

/**
 * A card type in the store's list. A type without issued cards can be deleted. One with issued
 * cards opens their list.
 */
export function CardTypeRow({ cardType, onOpen, onIssue, onDelete }: RowProps) {
  const { label } = useTexts();
  // The default is needed here too, because `textColorOn` slices the string and would throw on
  // undefined. It must match the default in `MyCard`, or the text colour would be chosen for
  // another background.
  const { title, icon, color = ColorEnum.GRAY, issued, activated } = cardType;
  // For the grey '#B3B3B3', each channel is 179 / 255, or about 0.70, and 0.46 after the power of
  // 2.2. That is not below 0.18, so the text is black. For '#950275' the sum is about 0.08, so it
  // is white.
  const textColor = textColorOn(color);
  // Both tests of `issued > 0` must agree. The cover lies over `aside`, so a delete button beneath
  // it would get no presses. The cover has no text of its own, hence the label that repeats the
  // title and counts. The comparison also yields false instead of 0, which React Native would
  // reject as bare text in a View.
  return (
    <MyCard
      {...{ title, icon, color }}
      aside={
        issued > 0 ? (
          <View style={styles.counts}>
            <Count number={activated} name="Active" color={textColor} />
            <View style={[styles.divider, { backgroundColor: textColor }]} />
            <Count number={issued} name="Issued" color={textColor} />
          </View>
        ) : (
          <IconButton
            label={`${label('remove')}: ${title}`}
            picture={images.deleteCard}
            tint={textColor}
            size={22}
            onPress={onDelete}
          />
        )
      }
      foot={
        <Touchable label={`Issue: ${title}`} onPress={onIssue} style={styles.issue}>
          <Text style={styles.issueTitle}>Issue</Text>
        </Touchable>
      }
      cover={
        issued > 0 && (
          <Touchable
            label={`${title}: ${activated} Active, ${issued} Issued`}
            onPress={onOpen}
            style={styles.cover}
          />
        )
      }
    />
  );
}

const Count = ({ number, name, color }: { number: number; name: string; color: string }) => (
  <View style={styles.count}>
    <Text style={[styles.number, { color }]}>{number}</Text>
    <Text style={[type.tiny, { color }]}>{name}</Text>
  </View>
);

/**
 * `cover` fills the whole card including its padding, so it repeats the card's corner radius.
 * `box-none` on `foot` lets presses beside its button fall through to the cover.
 */
const styles = StyleSheet.create({
  card: { borderRadius: wp(16), gap: hp(12), padding: wp(14) },
  top: {
    alignItems: 'center',
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: wp(10),
    minHeight: wp(48),
  },
  title: { ...type.lead, flexGrow: 1, flexShrink: 1, fontWeight: '600' },
  counts: { alignItems: 'center', flexDirection: 'row', gap: wp(10) },
  foot: { alignItems: 'flex-end', minHeight: minTouchSize, pointerEvents: 'box-none' },
  cover: { ...StyleSheet.absoluteFill, borderRadius: wp(16) },
  count: { alignItems: 'center' },
  number: { ...type.lead, fontWeight: '600' },
  divider: { height: hp(30), opacity: 0.5, width: 1 },
  issue: {
    backgroundColor: 'black',
    borderRadius: minTouchSize / 2,
    justifyContent: 'center',
    minHeight: minTouchSize,
    paddingHorizontal: wp(28),
  },
  issueTitle: { color: 'rgba(193, 193, 193, 1)', fontWeight: '600' },
});
