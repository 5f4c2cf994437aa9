/*
 * Draws a small round "?" button that opens a dialog with an explanation. The badge owns one piece
 * of state, whether the dialog is open, and mounts the dialog only while that is true. Its
 * `onClose` clears the flag, which unmounts the content again. The same tip props are passed
 * straight through, and the dialog shows a section only when its data is present.
 */
import { useState } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';

import { Dialog } from '../Dialog';
import { ScrollArea } from '../ScrollArea';
import { Text } from '../Text';
import { colors, hp, minTouchSize, type, wp } from '../theme';
import { Touchable } from '../Touchable';

export interface TipProps {
  title?: string;
  /** An example picture: a bundled image or a URL. */
  imageUrl?: ImageSourcePropType | string;
  /** The picture's caption. */
  description?: string;
  /**
   * Each text is also its own React key, so the texts must differ from one another. `lines` is
   * keyed by position and may contain repeats.
   */
  notice?: readonly string[];
  /** A scrollable list below the explanation, such as the patterns that can't be registered. */
  lines?: readonly string[];
}

/** The "?" beside a label, and the explanation that it opens. */
export function TipBadge(tip: TipProps) {
  // The title is added to the spoken label, so that a screen reader can tell several "?" buttons
  // on one form apart.
  const { label } = useTexts();
  const [open, setOpen] = useState(false);
  return (
    <>
      <Touchable
        label={tip.title ? `${label('help')}: ${tip.title}` : label('help')}
        onPress={() => setOpen(true)}
        style={styles.target}
      >
        <View style={styles.badge}>
          <Text maxFontSizeMultiplier={1} style={styles.mark}>
            ?
          </Text>
        </View>
      </Touchable>
      {open && <TipPopUp {...tip} onClose={() => setOpen(false)} />}
    </>
  );
}

/**
 * Missing lists default to empty ones, so the length checks below skip their sections. The
 * description is part of the picture's section and therefore appears only together with
 * `imageUrl`.
 */
const TipPopUp = ({
  title,
  imageUrl,
  description,
  notice = [],
  lines = [],
  onClose,
}: TipProps & { onClose: () => void }) => {
  const { t } = useTexts();
  // A string is treated as an address and wrapped as `{ uri }`, while a bundled image is passed on
  // as it is. An empty description makes the title the picture's alternative text.
  return (
    <Dialog title={title} onClose={onClose}>
      {imageUrl && (
        <View style={styles.example}>
          <Image
            source={typeof imageUrl === 'string' ? { uri: imageUrl } : imageUrl}
            alt={description || title}
            resizeMode="cover"
            style={styles.picture}
          />
          {description !== '' && <Text style={styles.text}>{description}</Text>}
        </View>
      )}
      {notice.length > 0 && (
        <View style={styles.notice}>
          <Text style={styles.text}>{t('notice')}:</Text>
          {notice.map((line) => (
            <Text key={line} style={styles.text}>
              {line}
            </Text>
          ))}
        </View>
      )}
      {lines.length > 0 && (
        <ScrollArea nestedScrollEnabled style={styles.lines} contentContainerStyle={styles.notice}>
          {lines.map((line, position) => (
            <Text key={position} style={styles.text}>
              {line}
            </Text>
          ))}
        </ScrollArea>
      )}
    </Dialog>
  );
};

/**
 * The size that the badge takes up in the layout. With a touch size of 44, for example, the margin
 * is -(44 - 20) / 2 = -12 on each side, so the target occupies 44 - 24 = 20.
 */
const badgeSize = 20;

const styles = StyleSheet.create({
  // Negative margins give a full-size touch target without affecting the layout.
  target: {
    alignItems: 'center',
    borderRadius: minTouchSize / 2,
    height: minTouchSize,
    justifyContent: 'center',
    marginHorizontal: -(minTouchSize - badgeSize) / 2,
    marginVertical: -(minTouchSize - badgeSize) / 2,
    width: minTouchSize,
  },
  badge: {
    alignItems: 'center',
    backgroundColor: colors.accent,
    borderRadius: badgeSize / 2,
    height: badgeSize,
    justifyContent: 'center',
    width: badgeSize,
  },
  mark: { color: colors.onAccent, fontSize: 14, fontWeight: '600' },
  example: { gap: hp(12) },
  picture: { aspectRatio: 3 / 2, borderRadius: wp(8), height: 'auto', width: '100%' },
  notice: { gap: hp(8) },
  text: { ...type.note, color: colors.soft },
  lines: { flexGrow: 0, maxHeight: hp(220) },
});
