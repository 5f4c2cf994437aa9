/**
 * What is wrong with the layout of the page in front: words that are cut, broken, out of their box
 * or on top of others, and controls too small for a thumb. Runs in the page, so it stands alone.
 */
export function layoutFaults(): string[] {
  const thumb = 44;
  const slack = 1.5;
  const faults = new Set<string>();
  const note = (kind: string, words: string) =>
    faults.add(`${kind}: ${words.trim().replace(/\s+/g, ' ').slice(0, 60)}`);

  const front = [...document.querySelectorAll('[role=alertdialog]')].pop() ?? document.body;
  const inFront = (element: Element) =>
    element.checkVisibility({ opacityProperty: true, visibilityProperty: true }) &&
    !element.closest('[inert], [aria-hidden=true]:not(:has(+ input)), .leaflet-container');
  const around = (element: Element | null): Element[] =>
    element ? [element, ...around(element.parentElement)] : [];
  const scrolls = (overflow: string) => overflow === 'auto' || overflow === 'scroll';
  const scroller = (element: Element) =>
    around(element).find((each) => {
      const { overflowX, overflowY } = getComputedStyle(each);
      return scrolls(overflowX) || scrolls(overflowY);
    });
  const linesOf = (node: Node, from = 0, to = node.textContent?.length ?? 0) => {
    const range = new Range();
    range.setStart(node, from);
    range.setEnd(node, to);
    // A line's box has air above and below its letters.
    return [...range.getClientRects()]
      .filter(({ width }) => width > 0)
      .map(({ x, y, width, height }) => new DOMRect(x, y + height / 5, width, height * 0.6));
  };

  const texts: { words: string; lines: DOMRect[]; area?: Element }[] = [];
  const walker = document.createTreeWalker(front, NodeFilter.SHOW_TEXT);
  while (walker.nextNode()) {
    const node = walker.currentNode;
    const words = node.textContent ?? '';
    const holder = node.parentElement;
    if (!words.trim() || !holder || !inFront(holder)) continue;
    // The beginning of a text whose page is one press away.
    if (holder.matches('[data-testid=preview]')) continue;

    // Blanks may hang over the end of a line.
    let lines = [...words.matchAll(/\S+/g)].flatMap(({ 0: word, index }) => {
      const pieces = linesOf(node, index, index + word.length);
      if (pieces.length > 1 && /^[A-Za-z0-9]{2,16}\W?$/.test(word)) note('broken', word);
      return pieces;
    });
    let [across, down] = [true, true];
    for (const box of around(holder)) {
      const style = getComputedStyle(box);
      if (style.display === 'inline' || style.display === 'contents') continue;
      if (scrolls(style.overflowX)) across = false;
      if (scrolls(style.overflowY)) down = false;
      const { left, right, top, bottom } = box.getBoundingClientRect();
      const beyond = (line: DOMRect) =>
        (across && (line.left < left - slack || line.right > right + slack)) ||
        (down && (line.top < top - slack || line.bottom > bottom + slack));
      if (!lines.some(beyond)) continue;
      const drawn = style.backgroundColor !== 'rgba(0, 0, 0, 0)' || style.borderTopWidth !== '0px';
      if (style.overflow !== 'visible') {
        note('cut', words);
        lines = lines.filter((line) => !beyond(line));
      } else if (drawn || box.matches('button')) note('out of its box', words);
    }
    texts.push({ words, lines, area: scroller(holder) });
  }

  const meet = (one: DOMRect, other: DOMRect) =>
    Math.min(one.right, other.right) - Math.max(one.left, other.left) > slack &&
    Math.min(one.bottom, other.bottom) - Math.max(one.top, other.top) > slack;
  for (const [index, one] of texts.entries()) {
    for (const other of texts.slice(index + 1)) {
      if (one.area !== other.area) continue;
      if (one.lines.some((line) => other.lines.some((each) => meet(line, each)))) {
        note('overlap', `${one.words.slice(0, 28)} / ${other.words}`);
      }
    }
  }

  const pen = document.createElement('canvas').getContext('2d')!;
  for (const field of front.querySelectorAll('input')) {
    if (!inFront(field) || field.type === 'file') continue;
    const { fontSize, fontFamily, paddingLeft, paddingRight } = getComputedStyle(field);
    pen.font = `${fontSize} ${fontFamily}`;
    const room = field.clientWidth - parseFloat(paddingLeft) - parseFloat(paddingRight);
    const words = field.value || field.placeholder;
    const drawnBehind = !field.value && field.previousElementSibling?.textContent === words;
    if (drawnBehind) continue;
    if (pen.measureText(words).width > room + slack || parseFloat(fontSize) > field.clientHeight) {
      note(field.value ? 'cut entry' : 'cut hint', words);
    }
  }

  // A link within a text is as high as its line.
  const controls =
    'button, input, textarea, a, div:is([role=button], [role=link], [role=tab], [role=radio], [role=checkbox], [role=combobox], [role=switch])';
  for (const control of front.querySelectorAll(controls)) {
    if (!inFront(control)) continue;
    const name = control.ariaLabel ?? control.textContent ?? '';
    const { width, height, top, bottom } = control.getBoundingClientRect();
    if (Math.min(width, height) < thumb - 0.6) {
      note(`small (${Math.round(width)}×${Math.round(height)})`, name);
    }
    if (!scroller(control) && (top < -slack || bottom > innerHeight + slack)) {
      note('off the screen', name);
    }
  }
  return [...faults];
}
