import { useState } from 'react';
import { Image, type ImageSourcePropType, ScrollView, StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';

import { IconButton } from '../IconButton';
import { images } from '../images';
import { Overlay } from '../Overlay';
import { Text } from '../Text';
import { colors, hp, thumb, type, wp } from '../theme';
import { Touchable } from '../Touchable';

export interface TipProps {
  title?: string;
  /** An example: one of the app's own pictures, or an address. */
  imageUrl?: ImageSourcePropType | string;
  /** Says what the picture shows. */
  description?: string;
  notice?: readonly string[];
  /** Data that belongs to the explanation, such as the patterns that can't be registered. */
  lines?: readonly string[];
}

/** The "?" beside a label, and the explanation that it opens. */
export function TipBadge(tip: TipProps) {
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

/** A touch beside it doesn't close it: a stray one must not end the reading. */
const TipPopUp = ({
  title,
  imageUrl,
  description,
  notice = [],
  lines = [],
  onClose,
}: TipProps & { onClose: () => void }) => {
  const { label, t } = useTexts();
  return (
    <Overlay onBack={onClose}>
      <View style={styles.layer}>
        <View style={styles.card}>
          <ScrollView contentContainerStyle={styles.content}>
            <View style={styles.heading}>
              <Text role="heading" style={styles.title}>
                {title}
              </Text>
              <View style={styles.bar} />
            </View>
            {imageUrl && (
              <View style={styles.example}>
                <Image
                  source={typeof imageUrl === 'string' ? { uri: imageUrl } : imageUrl}
                  alt={description || title}
                  resizeMode="cover"
                  style={styles.picture}
                />
                {description !== '' && <Text style={styles.words}>{description}</Text>}
              </View>
            )}
            {notice.length > 0 && (
              <View style={styles.notice}>
                <Text style={styles.words}>{t('notice')}:</Text>
                {notice.map((line) => (
                  <Text key={line} style={styles.words}>
                    {line}
                  </Text>
                ))}
              </View>
            )}
            {lines.length > 0 && (
              <ScrollView
                nestedScrollEnabled
                style={styles.lines}
                contentContainerStyle={styles.notice}
              >
                {lines.map((line, position) => (
                  <Text key={position} style={styles.words}>
                    {line}
                  </Text>
                ))}
              </ScrollView>
            )}
          </ScrollView>
        </View>
        <IconButton label={label('close')} picture={images.XIcon} onPress={onClose} />
      </View>
    </Overlay>
  );
};

const badgeSize = 20;

const styles = StyleSheet.create({
  // As large as a thumb, without making the line taller or pushing its neighbours away.
  target: {
    alignItems: 'center',
    borderRadius: thumb / 2,
    height: thumb,
    justifyContent: 'center',
    marginHorizontal: -(thumb - badgeSize) / 2,
    marginVertical: -(thumb - badgeSize) / 2,
    width: thumb,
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
  layer: {
    alignItems: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
    flex: 1,
    gap: hp(16),
    justifyContent: 'center',
    padding: wp(20),
  },
  card: {
    backgroundColor: colors.box,
    borderRadius: wp(14),
    flexShrink: 1,
    maxWidth: wp(335),
    width: '100%',
  },
  content: { gap: hp(22), paddingHorizontal: wp(20), paddingVertical: hp(26) },
  heading: { alignItems: 'center', gap: hp(10) },
  title: { ...type.lead, color: colors.accent, fontWeight: '600', textAlign: 'center' },
  bar: { backgroundColor: colors.accent, borderRadius: 2, height: 3, width: wp(20) },
  example: { gap: hp(12) },
  picture: { aspectRatio: 3 / 2, borderRadius: wp(8), height: 'auto', width: '100%' },
  notice: { gap: hp(8) },
  words: { ...type.note, color: colors.soft },
  lines: { flexGrow: 0, maxHeight: hp(220) },
});
