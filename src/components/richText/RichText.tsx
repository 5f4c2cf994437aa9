/*
 * Turns an HTML string into native components in one pass: the reader returns a list of blocks,
 * and a switch picks the component for each kind. Tables receive that same switch as a prop, so
 * their cells are rendered like the top level. Paragraphs split into spans, which carry style,
 * links and small inline icons. The embedded web page is imported only on demand.
 */
import { Suspense } from 'react';
import { Image, StyleSheet, type TextStyle, View } from 'react-native';

import { openExternalUrl } from '@/services/externalLinks';

import { lazyWithRetry } from '../lazyWithRetry';
import { Text } from '../Text';
import { colors, hp, type, wp } from '../theme';
import { type Block, readHtml, type Span, type TextBlock } from './readHtml';
import { RichPicture } from './RichPicture';
import { RichTable } from './RichTable';

/**
 * React's lazy components need a default export, so the named one is wrapped here.
 */
const WebPage = lazyWithRetry(async () => ({
  default: (await import('@/platform/webPage')).WebPage,
}));

/** Renders the service's HTML with the app's own components. */
export const RichText = ({ html }: { html: string }) => (
  <View style={styles.texts}>{readHtml(html).map(renderBlock)}</View>
);

function renderBlock(block: Block, index: number) {
  switch (block.kind) {
    case 'text':
      return <Paragraph key={index} {...block} />;
    case 'picture':
      // The url is part of the key, so a different picture in the same place starts afresh and
      // doesn't inherit the size or the failed state of the one before.
      return <RichPicture key={`${index} ${block.url}`} {...block} />;
    case 'table':
      return <RichTable key={index} rows={block.rows} renderBlock={renderBlock} />;
    case 'page':
      // The frame takes its height from the ratio, 16:9 if none is given, so the text below
      // doesn't jump when the page has loaded.
      return (
        <View key={index} style={[styles.page, { aspectRatio: block.ratio ?? 16 / 9 }]}>
          <Suspense>
            <WebPage url={block.url} title={block.name} />
          </Suspense>
        </View>
      );
  }
}

/**
 * Depth 0 is plain text. Depth 1 has a mark but no indentation, and depth 3 is indented by two
 * steps. In a list the mark's column is rendered even when the mark is absent, which keeps an
 * item's second paragraph aligned with its first.
 */
const Paragraph = ({ spans, heading, depth, mark }: TextBlock) => (
  <View style={[styles.paragraph, { paddingLeft: wp(16) * Math.max(0, depth - 1) }]}>
    {depth > 0 && <Text style={[styles.text, styles.mark]}>{mark}</Text>}
    <Text role={heading ? 'heading' : undefined} style={[styles.text, heading && styles.heading]}>
      {spans.map((span, place) => (
        <TextSpan key={place} {...span} heading={heading} />
      ))}
    </Text>
  </View>
);

/**
 * The order of the styles matters: later ones win, so a bold link keeps the link's colour.
 */
function TextSpan(span: Span & { heading: boolean }) {
  const { text, icon, bold, italic, script, link, heading } = span;
  return (
    <Text
      {...(link && { role: 'link', onPress: () => openExternalUrl(link) })}
      style={[
        heading ? styles.heading : styles.text,
        bold && styles.bold,
        italic && styles.italic,
        link && styles.link,
        { textDecorationLine: decorationOf(span) },
      ]}
    >
      {icon ? <InlineIcon {...icon} name={text || link} /> : script ? shift(text, script) : text}
    </Text>
  );
}

/**
 * Both lines belong to a single style property, so they are combined here. As two separate styles,
 * the later would erase the earlier on a struck link.
 */
function decorationOf({ link, underline, strike }: Span): TextStyle['textDecorationLine'] {
  if (link || underline) return strike ? 'underline line-through' : 'underline';
  return strike ? 'line-through' : undefined;
}

/**
 * The strings below must keep this order, because a character is replaced by the one at the same
 * position: "+" is at 10 and becomes "⁺". Letters stay as they are, so "1st" turns into "¹st".
 */
const plainDigits = '0123456789+-()';
const shiftedDigits = { sup: '⁰¹²³⁴⁵⁶⁷⁸⁹⁺⁻⁽⁾', sub: '₀₁₂₃₄₅₆₇₈₉₊₋₍₎' };

/** Phones have no superscript or subscript style, so this uses Unicode digits, as in "10²". */
const shift = (text: string, script: 'sup' | 'sub') =>
  text.replace(/[\d+\-()]/g, (digit) => shiftedDigits[script][plainDigits.indexOf(digit)]);

/**
 * Shrinks an icon to the font size but never enlarges it. At a font size of 16, one of 40 by 32 is
 * halved to 20 by 16.
 */
function InlineIcon({ url, width, height, name }: NonNullable<Span['icon']> & { name?: string }) {
  // Phones clip an inline picture that is taller than the text.
  const scale = Math.min(1, type.body.fontSize / height);
  return (
    <Image
      source={{ uri: url }}
      alt={name}
      aria-label={name}
      resizeMode="contain"
      style={{ height: height * scale, width: width * scale }}
    />
  );
}

/**
 * The text may shrink and the mark may not, so long text wraps beside the mark.
 */
const styles = StyleSheet.create({
  texts: { gap: hp(12) },
  paragraph: { flexDirection: 'row' },
  text: { ...type.body, color: colors.soft, flexShrink: 1 },
  mark: { color: colors.accent, flexShrink: 0, minWidth: wp(20), paddingRight: wp(4) },
  heading: { ...type.lead, color: colors.text, flexShrink: 1, fontWeight: '600' },
  bold: { color: colors.text, fontWeight: '700' },
  italic: { fontStyle: 'italic' },
  link: { color: colors.accent },
  page: { borderRadius: wp(10), overflow: 'hidden', width: '100%' },
});
