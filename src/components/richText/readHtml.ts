import { isWebAddress } from '@/platform/webAddress';

/** Words that look alike. */
export interface Span {
  text: string;
  bold?: boolean;
  italic?: boolean;
  /** Where a press on them leads: http or https. */
  link?: string;
}

export type Block =
  | {
      kind: 'text';
      spans: Span[];
      heading: boolean;
      /** How many lists the text stands in, and what stands before it: a dot or a number. */
      depth: number;
      mark?: string;
    }
  | { kind: 'picture' | 'page'; url: string; name: string; ratio?: number };

interface Element {
  name: string;
  link?: string;
  /** Of a list: how many entries it has had. */
  entries: number;
}

// What is never closed reaches to the end: so every character is read once, whatever stands there.
const comment = '<!--[^]*?(?:-->|$)';
const tag = `<(/?)([a-z][a-z0-9]*)((?:"[^"]*(?:"|$)|'[^']*(?:'|$)|[^'">])*)(?:>|$)`;
const value = `"([^"]*)"|'([^']*)'|([^\\s"'>]+)`;

const blocks = new Set(
  'address article aside blockquote center dd div dl dt figcaption figure footer h1 h2 h3 h4 h5 h6 header hr li main ol p pre section table tr ul'.split(
    ' ',
  ),
);
const empty = new Set(['br', 'hr', 'img', 'input', 'link', 'meta', 'source', 'wbr']);
/** What stands between their tags is no text for the reader. */
const silent = new Set(
  'audio head iframe math noscript object script select style svg template textarea title video'.split(
    ' ',
  ),
);

/**
 * Reads the HTML of the service's messages into plain texts, pictures and pages, for the app to draw
 * by its own means. Nothing else of it comes through: no script, no style, no address that isn't one
 * of the web. What is badly written is read as far as it goes.
 */
export function readHtml(html: string): Block[] {
  const found: Block[] = [];
  const open: Element[] = [];
  let spans: Span[] = [];
  let mark: string | undefined;

  const within = (...names: string[]) => open.some(({ name }) => names.includes(name));
  const lists = () => open.filter(({ name }) => name === 'ul' || name === 'ol');

  const write = (text: string) => {
    const before = spans.at(-1)?.text ?? '\n';
    const words = /[ \n]$/.test(before) ? text.replace(/^ /, '') : text;
    if (!words) return;
    const link = open.findLast((element) => element.link)?.link;
    spans.push({
      text: words,
      ...(within('b', 'strong') && { bold: true }),
      ...(within('i', 'em') && { italic: true }),
      ...(link && { link }),
    });
  };
  const endBlock = () => {
    const last = spans.at(-1);
    if (last) last.text = last.text.trimEnd();
    if (spans.some(({ text }) => text.trim())) {
      const heading = within('h1', 'h2', 'h3', 'h4', 'h5', 'h6');
      found.push({ kind: 'text', spans, heading, depth: lists().length, ...(mark && { mark }) });
      mark = undefined;
    }
    spans = [];
  };
  const show = (kind: 'picture' | 'page', attributes: string) => {
    const url = attribute(attributes, 'src')?.trim();
    if (!isWebAddress(url)) return;
    endBlock();
    const [width, height] = ['width', 'height'].map((side) => Number(attribute(attributes, side)));
    const name = attribute(attributes, kind === 'picture' ? 'alt' : 'title') ?? '';
    found.push({ kind, url, name, ...(width > 0 && height > 0 && { ratio: width / height }) });
  };

  const start = (name: string, attributes: string) => {
    if (name === 'br') write('\n');
    else if (name === 'img') show('picture', attributes);
    else if (name === 'iframe') show('page', attributes);
    if (blocks.has(name)) endBlock();
    if (name === 'li') {
      const list = lists().at(-1);
      if (list) list.entries += 1;
      mark = list?.name === 'ol' ? `${list.entries}.` : '•';
    }
    if (empty.has(name) || silent.has(name)) return;
    const address = name === 'a' ? attribute(attributes, 'href')?.trim() : undefined;
    open.push({ name, entries: 0, link: isWebAddress(address) ? address : undefined });
  };
  const end = (name: string) => {
    if (blocks.has(name)) endBlock();
    const place = open.findLastIndex((element) => element.name === name);
    if (place >= 0) open.splice(place);
  };

  const parts = new RegExp(`${comment}|${tag}`, 'gi');
  let read = 0;
  for (let part = parts.exec(html); part; part = parts.exec(html)) {
    write(decode(html.slice(read, part.index).replace(/[ \t\r\n\f]+/g, ' ')));
    const [, closing, name = '', attributes = ''] = part;
    if (closing) end(name.toLowerCase());
    else if (name) start(name.toLowerCase(), attributes);
    if (!closing && silent.has(name.toLowerCase())) {
      const rest = html.slice(parts.lastIndex).search(new RegExp(`</${name}`, 'i'));
      parts.lastIndex = rest < 0 ? html.length : parts.lastIndex + rest;
    }
    read = parts.lastIndex;
  }
  write(decode(html.slice(read).replace(/[ \t\r\n\f]+/g, ' ')));
  endBlock();
  return found;
}

function attribute(attributes: string, wanted: string): string | undefined {
  const pairs = attributes.matchAll(new RegExp(`([^\\s"'/=]+)(?:\\s*=\\s*(?:${value}))?`, 'g'));
  for (const [, name, ...values] of pairs) {
    if (name.toLowerCase() === wanted) return decode(values.find(Boolean) ?? '');
  }
  return undefined;
}

const characters: Record<string, string | undefined> = {
  amp: '&',
  apos: "'",
  bull: '•',
  copy: '©',
  deg: '°',
  euro: '€',
  gt: '>',
  hellip: '…',
  ldquo: '“',
  lsquo: '‘',
  lt: '<',
  mdash: '—',
  middot: '·',
  nbsp: '\u00a0',
  ndash: '–',
  quot: '"',
  rdquo: '”',
  reg: '®',
  rsquo: '’',
  times: '×',
  trade: '™',
};

const decode = (text: string) =>
  text.replace(/&(?:#(\d+)|#x([0-9a-f]+)|([a-z]+));?/gi, (written, decimal, hex, name) => {
    if (name) return characters[name] ?? written;
    const code = decimal ? Number(decimal) : Number.parseInt(hex, 16);
    return code > 0 && code <= 0x10ffff ? String.fromCodePoint(code) : '';
  });
