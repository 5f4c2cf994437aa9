// About 20 kB compressed: import this folder only from screens that are loaded on demand.
import { decodeHTML, decodeHTMLAttribute } from 'entities/decode';

export interface HtmlElement {
  name: string;
  attributes: Partial<Record<string, string>>;
  /** The declarations of its `style` attribute, in lower case. */
  style: Partial<Record<string, string>>;
  children: (HtmlElement | string)[];
}

// An unclosed comment or tag runs to the end of the input, so no character is scanned twice.
const comment = '<!--[^]*?(?:-->|$)|<[!?][^>]*(?:>|$)';
// As in browsers, a quote opens a value only after "=". A stray one must not swallow the rest.
const tag = `<(/?)([a-z][a-z0-9:-]*)((?:=\\s*(?:"[^"]*(?:"|$)|'[^']*(?:'|$))|[^>])*)(?:>|$)`;
const attribute = /([^\s"'/=]+)(?:\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"'>]+)))?/g;

const names = (list: string) => new Set(list.split(' '));

const voidElements = names('area base br col embed hr img input link meta source wbr');
/** Browsers let only these close themselves, as in `<svg/>`. */
const foreignElements = names('math svg');
/** The content of these elements is never displayed. */
const skipped = names(
  'audio iframe math noscript object script select style svg template textarea title video',
);

const cell = { closes: names('td th'), within: names('tr table') };
/** HTML lets writers omit some end tags: the next cell, row or item closes the one before it. */
const impliedEnds = new Map([
  ['td', cell],
  ['th', cell],
  ['tr', { closes: names('tr td th caption'), within: names('table') }],
  ['li', { closes: names('li'), within: names('ul ol table') }],
  ['p', { closes: names('p'), within: names('li table') }],
]);

/** Deeper elements become siblings, so that reading the tree can't overflow the stack. */
const maxDepth = 100;

/** Parses HTML into a tree with decoded text. Malformed input is read as far as it goes. */
export function parseHtml(html: string): HtmlElement {
  const root = createElement('body', '');
  const open = [root];
  const append = (child: HtmlElement | string) => open[open.length - 1].children.push(child);

  const start = (name: string, attributes: string) => {
    const implied = impliedEnds.get(name);
    if (implied) {
      const parent = open.findLastIndex((element) => implied.within.has(element.name));
      const index = open.findIndex(
        (element, at) => at > parent && implied.closes.has(element.name),
      );
      if (index > 0) open.splice(index);
    }
    if (open.length > maxDepth) open.pop();
    const element = createElement(name, attributes);
    append(element);
    if (!voidElements.has(name) && !skipped.has(name)) open.push(element);
  };
  const end = (name: string) => {
    const index = open.findLastIndex((element) => element.name === name);
    // A stray end tag in a cell must not close the table around it.
    const table = open.findLastIndex((element) => element.name === 'table');
    if (index > 0 && index >= table) open.splice(index);
  };

  const markup = new RegExp(`${comment}|${tag}`, 'gi');
  let position = 0;
  for (let match = markup.exec(html); match; match = markup.exec(html)) {
    append(decodeHTML(html.slice(position, match.index)));
    const [, closing, written = '', attributes = ''] = match;
    const name = written.toLowerCase();
    if (closing) end(name);
    else if (name) start(name, attributes);
    const selfClosed = foreignElements.has(name) && attributes.endsWith('/');
    if (!closing && !selfClosed && skipped.has(name)) {
      const length = html.slice(markup.lastIndex).search(new RegExp(`</${name}`, 'i'));
      markup.lastIndex = length < 0 ? html.length : markup.lastIndex + length;
    }
    position = markup.lastIndex;
  }
  append(decodeHTML(html.slice(position)));
  return root;
}

function createElement(name: string, source: string): HtmlElement {
  const attributes: HtmlElement['attributes'] = {};
  for (const [, key, ...values] of source.matchAll(attribute)) {
    attributes[key.toLowerCase()] ??= decodeHTMLAttribute(values.find(Boolean) ?? '').trim();
  }
  const declarations = (attributes.style ?? '').toLowerCase().split(';');
  const style = Object.fromEntries(
    declarations.map((declaration) => declaration.split(':').map((part) => part.trim())),
  );
  return { name, attributes, style, children: [] };
}
