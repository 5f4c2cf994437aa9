/*
 * Lays out one conversation entry as a date, an optional text bubble and rows of photos. `userId`
 * selects the `left` or `right` style sheet, which sets the alignment and the bubble shape.
 * Pressing the text copies it and reports the result in a prompt, while pressing a photo opens it
 * in `ImageView`.
 */
import { Image, StyleSheet, View } from 'react-native';

import { images } from '@/components/images';
import { Text } from '@/components/Text';
import { colors, hp, minTouchSize, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { type ThreadEntry } from '@/contract/messages';
import { t } from '@/i18n';
import { useTexts } from '@/i18n/useTexts';
import { copyText } from '@/platform/clipboard';
import { formatDay } from '@/services/dates';
import { goTo } from '@/services/navigation';
import { showPrompt } from '@/services/prompt';

/** One message in a conversation: the programme's staff on the left, the user on the right. */
export function Entry({
  entry: { content, contentImages, createdAt, userId },
}: {
  entry: ThreadEntry;
}) {
  const { label } = useTexts();
  // Only entries from staff carry a `userId`. Undefined, null, '' and 0 all count as the user's
  // own message and go to the right.
  const side = userId ? left : right;
  return (
    <View testID={userId ? 'left' : 'right'} style={[styles.entry, side.entry]}>
      <Text style={styles.date}>{formatDay(createdAt)}</Text>
      {content !== '' && (
        <Touchable
          label={`${content}, ${label('copy')}`}
          onPress={() => void copy(content)}
          style={[styles.bubble, styles.textBubble, side.bubble]}
        >
          <Text style={styles.content}>{content}</Text>
        </Touchable>
      )}
      {inRows(contentImages).map((row, line) => (
        <View key={line} style={[styles.bubble, styles.pictures, side.bubble]}>
          {row.map((file, place) => (
            <Touchable
              key={place}
              label={`${label('showPhoto')} ${line * perRow + place + 1}`}
              onPress={() => goTo('ImageView', { file })}
            >
              <Image source={{ uri: file }} alt="" style={styles.picture} />
            </Touchable>
          ))}
        </View>
      ))}
    </View>
  );
}

/**
 * Copies the text as it was written, including line breaks. The prompt waits for the clipboard's
 * answer, because copying can fail.
 */
async function copy(content: string) {
  const { successfulIcon, failedIcon } = images.invitation;
  showPrompt(
    (await copyText(content))
      ? { message: t('feedback_page.feedback_copy_success'), icon: successfulIcon }
      : { message: t('feedback_page.feedback_copy_fail'), icon: failedIcon },
  );
}

/**
 * Also used to number the photo labels across rows: the third photo in the second row is 1 * 5 + 2
 * + 1 = 8.
 */
const perRow = 5;

/**
 * Seven files need ceil(7 / 5) = 2 rows, sliced as 0 to 5 and 5 to 10, which gives five and two
 * photos. An empty list gives no rows, so an entry without photos has no picture bubble.
 */
const inRows = (files: string[]) =>
  Array.from({ length: Math.ceil(files.length / perRow) }, (_, row) =>
    files.slice(row * perRow, (row + 1) * perRow),
  );

const corner = wp(14);
/**
 * The picture is the whole touch target, so it may not shrink below the minimum touch size on a
 * narrow screen.
 */
const edge = Math.max(minTouchSize, wp(52));

const styles = StyleSheet.create({
  entry: { gap: hp(6) },
  date: { ...type.tiny, color: colors.faint },
  bubble: { borderColor: colors.accent },
  textBubble: {
    justifyContent: 'center',
    maxWidth: '88%',
    minHeight: minTouchSize,
    paddingHorizontal: wp(14),
    paddingVertical: hp(10),
  },
  content: { fontSize: hp(15) },
  pictures: { flexDirection: 'row', gap: wp(5), padding: wp(7) },
  picture: { backgroundColor: colors.shade, borderRadius: wp(8), height: edge, width: edge },
});

/**
 * `left` and `right` must keep the same keys, since `Entry` reads `side.entry` and `side.bubble`
 * from either. They mirror each other: the accent border is on the outer edge and the rounded
 * corners face the middle.
 */
const left = StyleSheet.create({
  entry: { alignItems: 'flex-start' },
  bubble: {
    backgroundColor: '#47474f',
    borderBottomRightRadius: corner,
    borderLeftWidth: 3,
    borderTopRightRadius: corner,
  },
});

const right = StyleSheet.create({
  entry: { alignItems: 'flex-end' },
  bubble: {
    backgroundColor: '#2b2b30',
    borderBottomLeftRadius: corner,
    borderRightWidth: 3,
    borderTopLeftRadius: corner,
  },
});
