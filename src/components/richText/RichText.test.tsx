import { fireEvent, render, screen } from '@testing-library/react-native';

import { showAddress } from '@/platform/browser';

import { readHtml } from './readHtml';
import { RichText } from './RichText';

jest.mock('@/platform/browser', () => ({ showAddress: jest.fn(async () => undefined) }));

/** The texts alone, with their marks. */
const words = (html: string) =>
  readHtml(html).map((block) =>
    block.kind === 'text'
      ? [block.mark, block.spans.map(({ text }) => text).join('')].filter(Boolean).join(' ')
      : `[${block.kind} ${block.url}]`,
  );

it('reads paragraphs, lists, breaks, pictures and characters', () => {
  const html = `
    <h2>Ready&nbsp;for rain?</h2>
    <p>Tread <b>leads <i>water</i></b>
       away &amp; holds.<br/>Check it:</p>
    <ul><li>once a month</li><li><p>with a coin</p><p>or a gauge</p></li></ul>
    <ol><li>Park</li><li>Look</li></ol>
    <img src="https://pictures/tyre.jpg" width="300" height="200" alt="A tyre">`;
  expect(words(html)).toEqual([
    'Ready\u00a0for rain?',
    'Tread leads water away & holds.\nCheck it:',
    '• once a month',
    '• with a coin',
    'or a gauge',
    '1. Park',
    '2. Look',
    '[picture https://pictures/tyre.jpg]',
  ]);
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

it.each([
  ['<script>alert(1)</script>Hello', ['Hello']],
  ['<SCRIPT type="a>b">"</b>"; alert(1)</SCRIPT >Hello', ['Hello']],
  ['Hello<style>p{}</style><svg onload=alert(1)><a>x</a></svg>', ['Hello']],
  ['<script>never closed <p>Hello</p>', []],
  ['<!-- <p>hidden</p> -->Hello<!-- open', ['Hello']],
  [
    '<img src="javascript:alert(1)"><img src=x onerror=alert(1)><img src="data:image/svg+xml,x">',
    [],
  ],
  ['<img alt="src=https://a/b" src="file:///etc/passwd">', []],
  [
    '<iframe src="javascript:alert(1)">old</iframe><iframe srcdoc="<script>1</script>"></iframe>',
    [],
  ],
  ['<iframe src="https://film/1" title="Film">old</iframe>', ['[page https://film/1]']],
  ['&lt;script&gt; is a word here, 1 < 2', ['<script> is a word here, 1 < 2']],
  ['<p onclick="alert(1)">a</p></div></p><b>b', ['a', 'b']],
  ['&#0;&#x110000;&#xffffffffff;&nothing;', ['&nothing;']],
])('%s', (html, expected) => expect(words(html)).toEqual(expected));

it('follows links to the web and no others', () => {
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
  expect(screen.getAllByRole('link')).toHaveLength(1);
  fireEvent.press(screen.getByText('Good'));
  expect(showAddress).toHaveBeenCalledWith('https://example.com/?a=1&b=2');
});

it('is soon through with what never ends', () => {
  // By the processor's time: the clock's depends on what else the machine does.
  const start = process.cpuUsage();
  ['<a "', '<!--', '&#', '<b>', '<script>', '<a href='].forEach((piece) =>
    readHtml(piece.repeat(20_000)),
  );
  expect(process.cpuUsage(start).user / 1000).toBeLessThan(2000);
});
