/*
 * Checks the HTML reader and the components that display its result. Most cases reduce the parsed
 * blocks to short strings, so that structure, list marks and refused addresses can be compared in
 * one line each. The others render the HTML and look at links, styles and pictures, with the
 * browser call mocked to record which address would open. The last one guards the parsing time for
 * broken input.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'react-native';

import { showUrl } from '@/platform/browser';

import { type Block, readHtml } from './readHtml';
import { RichText } from './RichText';

// Jest lifts this call above the imports, so the components already receive the mock. It returns a
// promise, as an async function would.
jest.mock('@/platform/browser', () => ({ showUrl: jest.fn(async () => undefined) }));

/** Reduces HTML to one string per block or table row, including list markers. */
const texts = (html: string) => readHtml(html).flatMap(textsOf);

/**
 * Calls itself for the blocks in a table's cells. An empty cell leaves nothing between the bars,
 * and several blocks in one cell are joined by commas when the row becomes a string.
 */
function textsOf(block: Block): string[] {
  if (block.kind === 'table') {
    return block.rows.map((row) => row.map(({ blocks }) => blocks.flatMap(textsOf)).join('|'));
  }
  // A refused address leaves the block without a url, which shows up here as "missing".
  if (block.kind !== 'text') return [`[${block.kind} ${block.url ?? 'missing'}]`];
  const text = block.spans.map(({ text, icon }) => (icon ? `[icon ${icon.width}]` : text)).join('');
  // Filtering drops an absent mark, so plain paragraphs get no leading space.
  return [[block.mark, text].filter(Boolean).join(' ')];
}

/**
 * A bitmap embedded in the address is accepted, unlike the SVG one in the cases below.
 */
const pasted = 'data:image/png;base64,iVBORw0KGgo=';

it('reads paragraphs, lists, line breaks, pictures and entities', () => {
  const html = `
    <h2>Ready&nbsp;for rain?</h2>
    <p>Tread <b>leads <i>water</i></b>
       away &amp; holds.<br/>Check it:</p>
    <ul><li>once a month</li><li><p>with a coin</p><p>or a gauge</p></li></ul>
    <ol><li>Park</li><li>Look</li></ol>
    <img src="https://pictures/tyre.jpg" width="300" height="200" alt="A tyre">`;
  // The line break and indentation in the source shrink to one space, while the explicit break
  // becomes a newline. Only the first paragraph of a list item gets the bullet.
  expect(texts(html)).toEqual([
    'Ready\u00a0for rain?',
    'Tread leads water away & holds.\nCheck it:',
    '• once a month',
    '• with a coin',
    'or a gauge',
    '1. Park',
    '2. Look',
    '[picture https://pictures/tyre.jpg]',
  ]);
  // A new span starts where the style changes, and the nested italic keeps the bold around it. The
  // match ignores extra fields but not extra spans, so the array must have exactly these six.
  expect(readHtml(html)[1]).toMatchObject({
    spans: [
      { text: 'Tread ' },
      { text: 'leads ', bold: true },
      { text: 'water', bold: true, italic: true },
      { text: ' away & holds.' },
      { text: '\n' },
      { text: 'Check it:' },
    ],
  });
});

// Each case pairs HTML with its blocks, and the HTML also serves as the test's name. Many leave
// tags unclosed on purpose: the next cell, row or item then ends the previous one, and a stray end
// tag in a cell leaves the table open. Entities are decoded once, so an escaped ampersand before
// "lt;" doesn't turn into a bracket. A cell that spans two rows leaves an empty place in the
// second.
it.each([
  ['<script>alert(1)</script>Hello', ['Hello']],
  ['<SCRIPT type="a>b">"</b>"; alert(1)</SCRIPT >Hello', ['Hello']],
  ['Hello<style>p{}</style><svg onload=alert(1)><a>x</a></svg>', ['Hello']],
  ['<script>never closed <p>Hello</p>', []],
  ['<!-- <p>hidden</p> -->Hello<!-- open', ['Hello']],
  [
    '<img src="javascript:alert(1)"><img src=x onerror=alert(1)><img src="data:image/svg+xml,x">',
    Array(3).fill('[picture missing]'),
  ],
  ['<img alt="src=https://a/b" src="file:///etc/passwd">', ['[picture missing]']],
  [
    '<iframe src="javascript:alert(1)">old</iframe><iframe srcdoc="<script>1</script>"></iframe>',
    [],
  ],
  ['<iframe src="https://film/1" title="Film">old</iframe>', ['[page https://film/1]']],
  ['&lt;script&gt; is a word here, 1 < 2', ['<script> is a word here, 1 < 2']],
  ['<p onclick="alert(1)">a</p></div></p><b>b', ['a', 'b']],
  ['&#0;&#x110000;&#xffffffffff;&unknown;', ['\ufffd\ufffd\ufffd&unknown;']],
  [
    '&yen;9 caf&eacute; &pound;5 &rarr; &amp;lt; &constructor;',
    ['¥9 café £5 → &lt; &constructor;'],
  ],
  ['<!DOCTYPE html><p>a<o:p></o:p><span style="display: none">b</span><p hidden>c<p>d', ['a', 'd']],
  [`<p title=it's>a<p class="b"">c<p title = "x>y">d`, ['a', 'c', 'd']],
  ['<html><head><title>a</title><body>b<svg width="5"/><p>c', ['b', 'c']],
  ['<span>2</span><span style="display: block">500</span>', ['2', '500']],
  ['<ol start="3"><li>a<li>b</ol><ol type="a"><li>c</ol>', ['3. a', '4. b', 'a. c']],
  ['<table><caption>Points</caption><tr><td>2</td><td>500</td></tr></table>', ['Points', '2|500']],
  ['<div><table><tr><th>a<th>b</div><tr><td><p>1<td>2</table>c', ['a|b', '1|2', 'c']],
  [
    '<table><tr><td rowspan=2>a<td>b<td>c<tr><td>1<td>2<tr><td>x<td>y</table>',
    ['a|b|c', '|1|2', 'x|y'],
  ],
  ['<table><tr><td><table><tr><td>2<td>500</table></table>', ['2|500']],
  [`<img src="${pasted}">`, [`[picture ${pasted}]`]],
  ['Call <img width="16" src="https://a/b.png"> now', ['Call [icon 16] now']],
])('%s', (html, expected) => expect(texts(html)).toEqual(expected));

it('opens only http and https links', () => {
  // The second address spells one letter as an entity and the third starts with a space, so the
  // scheme has to be judged after decoding and trimming. The last has no scheme at all.
  const wrong = [
    'javascript:alert(1)',
    'java&#115;cript:alert(1)',
    ' data:text/html,x',
    'tel:000',
    '//a/b',
  ];
  render(
    <RichText
      html={`<a href="https://example.com/?a=1&amp;b=2">Good</a> ${wrong.map((url) => `<a href="${url}">Bad</a>`)}`}
    />,
  );
  // The refused addresses keep their text but lose the link role.
  expect(screen.getAllByRole('link')).toHaveLength(1);
  fireEvent.press(screen.getByText('Good'));
  expect(showUrl).toHaveBeenCalledWith('https://example.com/?a=1&b=2');
});

it('renders strikethrough and superscript text', () => {
  render(
    <RichText html='<s>9,800</s><span style="text-decoration: line-through">8,800</span>7,800<sup>2</sup>' />,
  );
  const struck = { textDecorationLine: 'line-through' } as const;
  expect(screen.getByText('9,800')).toHaveStyle(struck);
  expect(screen.getByText('8,800')).toHaveStyle(struck);
  expect(screen.getByText('7,800')).not.toHaveStyle(struck);
  // The query throws if the text is absent, so it is a check in itself.
  screen.getByText('²');
});

it('shows a linked picture at its natural size if getSize fails, and a notice if it can’t load', () => {
  // The failure makes the picture start at the provisional 320 by 180. The load event below then
  // supplies 120 by 40, and the link's frame must take that width.
  jest
    .spyOn(Image, 'getSize')
    .mockImplementation((_url, _done, fail) => fail?.(new Error('data:')));
  render(
    <RichText html={`<a href="https://example.com/sale"><img src="${pasted}" alt="Sale"></a>`} />,
  );
  const picture = screen.UNSAFE_getByType(Image);
  fireEvent(picture, 'load', { nativeEvent: { source: { width: 120, height: 40 } } });
  const link = screen.getByRole('link', { name: 'Sale' });
  expect(link).toHaveStyle({ width: 120 });
  fireEvent.press(link);
  expect(showUrl).toHaveBeenLastCalledWith('https://example.com/sale');
  // After the error the notice replaces the picture, with the alt text added to say what it was.
  fireEvent(picture, 'error');
  screen.getByText('This picture can’t be shown: Sale');
});

it('parses long unclosed markup quickly', () => {
  // Measures CPU time, because wall-clock time depends on the machine's load.
  const start = process.cpuUsage();
  // Each piece opens something that never closes. If every opening scanned the rest again, the
  // comment piece alone would cost about 20,000 * 40,000 = 800 million characters.
  ['<a "', '<!--', '&#', '<b>', '<script>', '<a href=', '<table><td>'].forEach((piece) =>
    readHtml(piece.repeat(20_000)),
  );
  // The usage is in microseconds, so the limit is 2000 ms for all the pieces together.
  expect(process.cpuUsage(start).user / 1000).toBeLessThan(2000);
});
