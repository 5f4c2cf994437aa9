import { Suspense, useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';

import { openOutside } from '@/services/outside';

import { lazily } from '../lazily';
import { Text } from '../Text';
import { colors, hp, type, wp } from '../theme';
import { type Block, readHtml, type Span } from './readHtml';

const WebPage = lazily(async () => ({ default: (await import('@/platform/webPage')).WebPage }));

/** What the service has written as HTML, drawn with the app's own texts and pictures. */
export const RichText = ({ html }: { html: string }) => (
  <View style={styles.texts}>
    {readHtml(html).map((block, place) =>
      block.kind === 'text' ? (
        <Paragraph key={place} {...block} />
      ) : block.kind === 'picture' ? (
        <Picture key={place} {...block} />
      ) : (
        <View key={place} style={[styles.page, { aspectRatio: block.ratio ?? 16 / 9 }]}>
          <Suspense>
            <WebPage url={block.url} title={block.name} />
          </Suspense>
        </View>
      ),
    )}
  </View>
);

const Paragraph = ({ spans, heading, depth, mark }: Extract<Block, { kind: 'text' }>) => (
  <View style={[styles.paragraph, { paddingLeft: wp(16) * Math.max(0, depth - 1) }]}>
    {depth > 0 && <Text style={[styles.text, styles.mark]}>{mark}</Text>}
    <Text role={heading ? 'heading' : undefined} style={[styles.text, heading && styles.heading]}>
      {spans.map((span, place) => (
        <Words key={place} {...span} heading={heading} />
      ))}
    </Text>
  </View>
);

const Words = ({ text, bold, italic, link, heading }: Span & { heading: boolean }) => (
  <Text
    {...(link && { role: 'link', onPress: () => openOutside(link) })}
    style={[
      heading ? styles.heading : styles.text,
      bold && styles.bold,
      italic && styles.italic,
      link && styles.link,
    ]}
  >
    {text}
  </Text>
);

/** As wide as the text. How high, its file says where the service doesn't. */
function Picture({ url, name, ratio }: { url: string; name: string; ratio?: number }) {
  const [own, setOwn] = useState<number>();
  useEffect(() => {
    if (ratio) return;
    Image.getSize(
      url,
      (width, height) => setOwn(width / height),
      () => undefined,
    );
  }, [ratio, url]);
  const aspectRatio = ratio ?? own;
  return aspectRatio ? (
    <Image source={{ uri: url }} alt={name} style={[styles.picture, { aspectRatio }]} />
  ) : null;
}

const styles = StyleSheet.create({
  texts: { gap: hp(12) },
  paragraph: { flexDirection: 'row' },
  text: { ...type.body, color: colors.soft, flexShrink: 1 },
  mark: { color: colors.accent, minWidth: wp(20) },
  heading: { ...type.lead, color: colors.text, flexShrink: 1, fontWeight: '600' },
  bold: { color: colors.text, fontWeight: '700' },
  italic: { fontStyle: 'italic' },
  link: { color: colors.accent, textDecorationLine: 'underline' },
  picture: { borderRadius: wp(10), width: '100%' },
  page: { borderRadius: wp(10), overflow: 'hidden', width: '100%' },
});
