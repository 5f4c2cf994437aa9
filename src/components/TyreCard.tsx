/*
 * Turns a tyre record into the rows of a `Card`, with round photos as the card's children. Most
 * rows are built from the result of `factsOf`, but the reason in the last one comes straight from
 * `tyre`. Other card props pass through unchanged.
 */
import { Image, StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';
import { market } from '@/services/markets';
import { dotText, factsOf, sizeText, type TyreRecord } from '@/services/tyreFacts';

import { Card, type CardProps } from './Card';
import { images } from './images';
import { joinWithSpaces, labelled } from './joinText';
import { colors, wp } from './theme';

interface Props extends Omit<CardProps, 'rows' | 'children'> {
  tyre: TyreRecord & { removeReason?: string | null; programName?: string | null };
  /** The case's evidence photos. The example is shown for a photo that hasn't been taken yet. */
  photos?: { imageUrl?: string | null; examplePhoto?: string | null }[];
}

/** A card with a case's tyre and its photos. */
export function TyreCard({ tyre, photos = [], ...card }: Props) {
  const { t } = useTexts();
  const facts = factsOf(tyre);
  // With `||` an empty `removeReason` falls back to `programName` too, which `??` would not do.
  const reason = tyre.removeReason || tyre.programName;
  // A photo without an `imageUrl` shows its example, faded and with a grey ring. With neither, the
  // `uri` is undefined and only the ring remains.
  return (
    <Card
      {...card}
      rows={[
        { icon: images.serialNumberYellowIcon, text: text(facts.serialNumber) },
        { icon: images.DOTIcon, text: dotText(facts, market().showsDotWeek) },
        {
          icon: images.tyrePatternYellowIcon,
          text: joinWithSpaces(text(facts.pattern), sizeText(facts)),
        },
        { text: labelled(t('upload_images.remove_reason.title'), reason) },
      ]}
    >
      {photos.length > 0 && (
        <View style={styles.photos}>
          {photos.map(({ imageUrl, examplePhoto }, place) => (
            <Image
              key={place}
              source={{ uri: imageUrl || examplePhoto || undefined }}
              alt=""
              style={[styles.photo, !imageUrl && styles.example]}
            />
          ))}
        </View>
      )}
    </Card>
  );
}

/**
 * A 0 stays "0", and only null and undefined become an empty string. `String` alone would print
 * them as words.
 */
const text = (value: string | number | null | undefined) => String(value ?? '');

const styles = StyleSheet.create({
  photos: { flexDirection: 'row', flexWrap: 'wrap', gap: wp(10) },
  photo: {
    borderColor: colors.accent,
    borderRadius: wp(25),
    borderWidth: 2,
    height: wp(50),
    width: wp(50),
  },
  example: { borderColor: colors.grey, opacity: 0.6 },
});
