/*
 * Draws the rows of both message lists. `NotificationCard` and `FeedbackRow` read the current
 * message through `useMessage`, choose a layout and pass the message to the matching open function
 * when pressed. The layouts share two parts: `Opener` makes the whole card one button with a
 * spoken label, and `Lines` stacks the title, preview and time. Read status changes the title
 * style, the label and the red dot together.
 */
import { type ReactNode } from 'react';
import {
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { Text, useLargeText } from '@/components/Text';
import { colors, hp, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { CardKind, type Message, MessageKind } from '@/contract/messages';
import { useTexts } from '@/i18n/useTexts';
import { formatMoment } from '@/services/dates';

import { type Row, useMessage } from '../rowChanges';
import { openMessage, openNotification } from './open';

export function NotificationCard({ row }: { row: Row }) {
  const message = useMessage(row);
  // Without a notification, or with one that has no `listConfig`, the card takes its title,
  // content and images from the message itself. `list` is then possibly undefined, which selects
  // the classic card below.
  const { list, listConfig = message } = message.notification ?? {};
  // `images` can be a single value or an array, and the card shows only the first. 'a' becomes
  // ['a'] and gives 'a', ['a', 'b'] is flattened and also gives 'a', and a missing value gives
  // undefined, so no picture is drawn.
  const { title, content, images: pictures } = listConfig;
  const { createDate, readStatus } = message;
  const Card = list === CardKind.bigImage ? BigImageCard : ClassicCard;
  return (
    <Card
      {...{ title, content, createDate, readStatus }}
      image={[pictures].flat()[0]}
      onPress={() => openNotification(message)}
    />
  );
}

const kindIcons: Partial<Record<number, ImageSourcePropType>> = {
  [MessageKind.feedback]: images.notificationIcon.feedback,
  [MessageKind.coupon]: images.notificationIcon.campaign,
  [MessageKind.caseFeedback]: images.notificationIcon.caseFeedback,
  [MessageKind.pointsMall]: images.notificationIcon.pointsMall,
};

export function FeedbackRow({ row }: { row: Row }) {
  const message = useMessage(row);
  // A message without a type looks up the key NaN, which has no entry, so it gets the app icon
  // just like a type that is not in the table.
  const icon = kindIcons[message.templateType ?? NaN] ?? images.marvekRalloAppIcon;
  return (
    <Opener {...message} onPress={() => openMessage(message)} style={[styles.card, styles.beside]}>
      <View>
        <Icon source={icon} size={iconSize} style={styles.round} />
        {!message.readStatus && <View style={styles.dot} />}
      </View>
      <Lines {...message} />
    </Opener>
  );
}

type Summary = Pick<Message, 'title' | 'content' | 'createDate' | 'readStatus'>;

/**
 * Both cards take the same props, so `NotificationCard` can render either one. `ClassicCard`
 * accepts `image` but does not draw it.
 */
interface CardProps extends Summary {
  image?: string;
  onPress: () => void;
}

const ClassicCard = (card: CardProps) => (
  <Opener {...card} style={[styles.card, styles.beside]}>
    <Icon source={images.marvekRalloAppIcon} size={iconSize} style={styles.square} />
    <Lines {...card} />
    {!card.readStatus && <View style={[styles.dot, styles.corner]} />}
  </Opener>
);

const BigImageCard = (card: CardProps) => (
  <Opener {...card} style={styles.card}>
    <Lines {...card}>
      {card.image && <Image source={{ uri: card.image }} alt="" style={styles.picture} />}
    </Lines>
    {!card.readStatus && <View style={[styles.dot, styles.corner]} />}
  </Opener>
);

interface OpenerProps extends CardProps {
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

function Opener({ title, content, createDate, readStatus, onPress, style, children }: OpenerProps) {
  const { label } = useTexts();
  // The label replaces the separate texts for screen readers, and the red dot has no text of its
  // own, so 'unread' is said here. Parts that are empty or false are dropped before joining: a
  // read message titled 'Bulge' without content gives just the title and the time.
  const labelParts = [
    title,
    !readStatus && label('unread'),
    inOneLine(content),
    formatMoment(createDate),
  ];
  return (
    <Touchable label={labelParts.filter(Boolean).join(', ')} onPress={onPress} style={style}>
      {children}
    </Touchable>
  );
}

/**
 * Children go between the preview and the time, which is where `BigImageCard` puts its picture.
 */
function Lines({
  title,
  content,
  createDate,
  readStatus,
  children,
}: Summary & { children?: ReactNode }) {
  // With large text, one line would hold too few words, so the preview may take two.
  const large = useLargeText();
  return (
    <View style={styles.lines}>
      <Text style={readStatus ? styles.read : styles.unread}>{title}</Text>
      <Text testID="preview" numberOfLines={large ? 2 : 1} style={styles.content}>
        {inOneLine(content)}
      </Text>
      {children}
      <Text style={styles.time}>{formatMoment(createDate)}</Text>
    </View>
  );
}

/**
 * A run of pipes and line breaks becomes one space, so 'a|\n|b' gives 'a b'. Missing content gives
 * an empty string.
 */
const inOneLine = (content = '') => content.replace(/[|\n]+/g, ' ');

/**
 * Also sets the radius of `round`: half of 50 is 25, which turns the square icon into a circle.
 * Change the size here so that both stay in step.
 */
const iconSize = 50;

const styles = StyleSheet.create({
  card: {
    backgroundColor: colors.raised,
    borderRadius: wp(14),
    flexDirection: 'row',
    padding: wp(14),
  },
  beside: { alignItems: 'center', flexDirection: 'row', gap: wp(14) },
  round: { borderRadius: wp(iconSize / 2) },
  square: { borderRadius: wp(10) },
  lines: { flex: 1, gap: hp(3) },
  unread: { fontWeight: '600', paddingRight: wp(12) },
  read: { color: colors.soft, paddingRight: wp(12) },
  content: { ...type.note, color: colors.soft },
  time: { ...type.tiny, color: colors.faint },
  picture: {
    backgroundColor: colors.shade,
    borderRadius: wp(10),
    height: wp(140),
    marginVertical: hp(6),
    width: '100%',
  },
  dot: {
    backgroundColor: '#e0312b',
    borderRadius: 5,
    height: 10,
    position: 'absolute',
    right: 1,
    top: 1,
    width: 10,
  },
  corner: { right: wp(12), top: wp(12) },
});
