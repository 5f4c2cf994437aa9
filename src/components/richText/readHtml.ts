import { isWebAddress } from '@/platform/webAddress';

import { type HtmlElement, parseHtml } from './parseHtml';

interface Format {
  bold?: boolean;
  italic?: boolean;
  underline?: boolean;
  strike?: boolean;
  script?: 'sup' | 'sub';
  /** The http or https URL that a press opens. */
  link?: string;
}

/** A run of text with one format. For an icon within a line, `text` is its alternative text. */
export interface Span extends Format {
  text: string;
  icon?: { url: string; width: number; height: number };
}

export interface TextBlock {
  kind: 'text';
  spans: Span[];
  heading: boolean;
  /** How many lists the text is nested in. */
  depth: number;
  /** The bullet or number of a list item. */
  mark?: string;
}

export interface PictureBlock {
  kind: 'picture';
  /** Undefined if the source is of a kind that the app doesn't load. */
  url?: string;
  name: string;
  width?: number | `${number}%`;
  height?: number;
  link?: string;
}

export interface Cell {
  blocks: Block[];
  header: boolean;
  column: number;
  colSpan: number;
  /** Set on the empty placeholder for a cell that spans down from the row above. */
  continued?: boolean;
}

export type Block =
  | TextBlock
  | PictureBlock
  | { kind: 'page'; url: string; name: string; ratio?: number }
  | { kind: 'table'; rows: Cell[][] };

/** What an element inherits from its ancestors. */
interface Context {
  format: Format;
  heading: boolean;
  depth: number;
  preformatted?: boolean;
  list?: { type?: string; next: number };
}

const blockElements = new Set(
  'address article aside blockquote caption center dd div dl dt figcaption figure footer h1 h2 h3 h4 h5 h6 header hr li main ol p pre section table td th tr ul'.split(
    ' ',
  ),
);

/** A picture up to this size, in pixels, stays within its line of text. */
const maxIconSize = 24;
const maxColumns = 30;

/**
 * Turns the HTML of the service's messages into blocks that the app renders with its own
 * components. Scripts and style sheets are dropped, as are all URLs except http, https and embedded
 * raster images.
 */
export const readHtml = (html: string): Block[] =>
  readBlocks([parseHtml(html)], { format: {}, heading: false, depth: 0 });

function readBlocks(nodes: HtmlElement['children'], outer: Context): Block[] {
  const blocks: Block[] = [];
  let spans: Span[] = [];
  let mark: string | undefined;

  const write = (text: string, { format }: Context) => {
    const last = spans.at(-1);
    const afterSpace = !last || (!last.icon && /[ \n]$/.test(last.text));
    const rest = afterSpace ? text.replace(/^ /, '') : text;
    if (rest) spans.push({ text: rest, ...format });
  };
  const endText = ({ heading, depth }: Context) => {
    const last = spans.at(-1);
    if (last) last.text = last.text.trimEnd();
    if (spans.some(({ text, icon }) => icon || text.trim())) {
      blocks.push({ kind: 'text', spans, heading, depth, mark });
      mark = undefined;
    }
    spans = [];
  };
  const add = (block: Block, context: Context) => {
    endText(context);
    blocks.push(block);
  };

  const visit = (node: HtmlElement | string, parent: Context) => {
    if (typeof node === 'string') {
      return write(parent.preformatted ? node : node.replace(/[ \t\r\n\f]+/g, ' '), parent);
    }
    if (isHidden(node)) return;
    const { name, attributes, children } = node;
    const context = contextOf(node, parent);
    const isBlock = blockElements.has(name) || node.style.display === 'block';
    if (isBlock) endText(parent);

    if (name === 'br') {
      write('\n', context);
    } else if (name === 'img') {
      const picture = readPicture(node, context.format.link);
      const icon = asIcon(picture);
      if (icon) spans.push({ text: picture.name, icon, link: picture.link });
      else add(picture, context);
    } else if (name === 'iframe' && isWebAddress(attributes.src)) {
      const [width, height] = [pixels(attributes.width), pixels(attributes.height)];
      const ratio = width && height && width / height;
      add({ kind: 'page', url: attributes.src, name: attributes.title ?? '', ratio }, context);
    } else if (name === 'table') {
      readTable(node, context).forEach((block) => add(block, context));
    } else {
      if (name === 'li') mark = nextMark(node, context);
      children.forEach((child) => visit(child, context));
    }
    if (isBlock) endText(context);
  };

  nodes.forEach((node) => visit(node, outer));
  endText(outer);
  return blocks;
}

const isHidden = ({ attributes, style }: HtmlElement) =>
  attributes.hidden !== undefined || Boolean(style.display?.startsWith('none'));

function contextOf(element: HtmlElement, parent: Context): Context {
  const { name, attributes } = element;
  const context = { ...parent, format: formatOf(element, parent.format) };
  if (/^h[1-6]$/.test(name)) context.heading = true;
  if (name === 'pre') context.preformatted = true;
  if (name === 'ul' || name === 'ol') {
    const type = name === 'ol' ? (attributes.type ?? '1') : undefined;
    context.list = { type, next: integer(attributes.start) ?? 1 };
    context.depth += 1;
  }
  return context;
}

/** Some editors write a format as an element, others as an inline style. */
function formatOf({ name, attributes, style }: HtmlElement, inherited: Format): Format {
  const is = (...names: string[]) => names.includes(name);
  const weight = style['font-weight'];
  const decoration = style['text-decoration-line'] ?? style['text-decoration'] ?? '';
  const format = { ...inherited };
  if (is('b', 'strong', 'th')) format.bold = true;
  if (weight) format.bold = /^(bold|[6-9]00)/.test(weight);
  if (is('i', 'em') || style['font-style'] === 'italic') format.italic = true;
  if (is('u', 'ins') || decoration.includes('underline')) format.underline = true;
  if (is('s', 'strike', 'del') || decoration.includes('line-through')) format.strike = true;
  if (is('sup') || style['vertical-align'] === 'super') format.script = 'sup';
  if (is('sub') || style['vertical-align'] === 'sub') format.script = 'sub';
  if (is('a') && isWebAddress(attributes.href)) format.link = attributes.href;
  return format;
}

function nextMark({ attributes }: HtmlElement, { list }: Context): string {
  if (!list?.type) return '•';
  const number = integer(attributes.value) ?? list.next;
  list.next = number + 1;
  const lettered = /^a$/i.test(list.type) && number >= 1 && number <= 26;
  return `${lettered ? String.fromCharCode(list.type.charCodeAt(0) + number - 1) : number}.`;
}

/** Raster formats only: an SVG can hold scripts. */
const embeddedPicture = /^data:image\/(png|jpe?g|gif|webp|bmp|avif);base64,/i;

function readPicture({ attributes, style }: HtmlElement, link?: string): PictureBlock {
  const { src = '', alt = '' } = attributes;
  const embedded = embeddedPicture.test(src) ? src.replace(/\s/g, '') : undefined;
  const width = style.width ?? attributes.width;
  const percent = width?.endsWith('%') && pixels(width.slice(0, -1));
  return {
    kind: 'picture',
    url: isWebAddress(src) ? src : embedded,
    name: alt,
    width: percent ? `${percent}%` : (pixels(width) ?? pixels(attributes.width)),
    height: pixels(style.height ?? attributes.height),
    link,
  };
}

function asIcon({ url, width, height }: PictureBlock): Span['icon'] {
  if (!url || typeof width !== 'number') return undefined;
  const icon = { url, width, height: height ?? width };
  return Math.max(icon.width, icon.height) <= maxIconSize ? icon : undefined;
}

/** Returns any content outside the cells, such as a caption, followed by the table. */
function readTable(table: HtmlElement, outer: Context): Block[] {
  const before: Block[] = [];
  const rows: Cell[][] = [];
  /** For each column, the last cell that started in it and the last row that this cell spans. */
  const above: ({ cell: Cell; lastRow: number } | undefined)[] = [];

  const nextColumn = (row: Cell[]) => row.reduce((sum, { colSpan }) => sum + colSpan, 0);
  const continueRowSpans = (row: Cell[]) => {
    for (;;) {
      const span = above[nextColumn(row)];
      if (!span || span.lastRow < rows.length) return;
      row.push({ ...span.cell, blocks: [], continued: true });
    }
  };
  const visit = (node: HtmlElement | string, parent: Context) => {
    if (typeof node === 'string' || !/^t(head|body|foot|r|d|h)$/.test(node.name)) {
      return void before.push(...readBlocks([node], parent));
    }
    if (isHidden(node)) return;
    const { name, attributes, children } = node;
    const context = contextOf(node, parent);
    const isCell = name === 'td' || name === 'th';
    const last = rows.at(-1);
    if (name === 'tr' || (isCell && (!last || nextColumn(last) >= maxColumns))) {
      rows.push([]);
      continueRowSpans(rows[rows.length - 1]);
    }
    if (!isCell) return children.forEach((child) => visit(child, context));

    const row = rows[rows.length - 1];
    const cell = {
      blocks: readBlocks(children, context),
      header: name === 'th',
      column: nextColumn(row),
      colSpan: Math.min(Math.ceil(pixels(attributes.colspan) ?? 1), maxColumns),
    };
    row.push(cell);
    above[cell.column] = { cell, lastRow: rows.length - 1 + (integer(attributes.rowspan) ?? 1) };
    continueRowSpans(row);
  };
  table.children.forEach((child) => visit(child, { ...outer, depth: 0, list: undefined }));

  // A one-column table is only used for layout, as in newsletters, so it is unwrapped.
  return rows.every((row) => row.length <= 1)
    ? [...before, ...rows.flat().flatMap(({ blocks }) => blocks)]
    : [...before, { kind: 'table', rows: rows.filter((row) => row.length > 0) }];
}

function pixels(length = ''): number | undefined {
  const number = Number(length.replace(/px$/, ''));
  return number > 0 && Number.isFinite(number) ? number : undefined;
}

const integer = (text = '') => (/^-?\d{1,9}$/.test(text) ? Number(text) : undefined);
