/**
 * Finds layout issues on the visible page: text that is cut off, broken mid-word, overflowing or
 * overlapping, and touch targets that are too small. Runs in the page, so it can't use imports.
 */
export function layoutIssues(): string[] {
  const minTargetPx = 44;
  const tolerancePx = 1.5;
  // Being a set, it lists a finding once when the kind and the first 60 characters agree, however
  // many elements cause it.
  const issues = new Set<string>();
  const note = (kind: string, text: string) =>
    issues.add(`${kind}: ${text.trim().replace(/\s+/g, ' ').slice(0, 60)}`);

  // The last alert dialog in document order hides the rest from the inspection; without one, the
  // whole body is inspected.
  const front = [...document.querySelectorAll('[role=alertdialog]')].pop() ?? document.body;
  // An `aria-hidden` element directly before an input still counts as visible, because a field's
  // hint may be drawn there instead of by its placeholder.
  const isVisible = (element: Element) =>
    element.checkVisibility({ opacityProperty: true, visibilityProperty: true }) &&
    !element.closest('[inert], [aria-hidden=true]:not(:has(+ input)), .leaflet-container');
  const around = (element: Element | null): Element[] =>
    element ? [element, ...around(element.parentElement)] : [];
  const scrolls = (overflow: string) => overflow === 'auto' || overflow === 'scroll';
  // The nearest box that scrolls, which may be the element itself, or undefined if there is none.
  const scroller = (element: Element) =>
    around(element).find((each) => {
      const { overflowX, overflowY } = getComputedStyle(each);
      return scrolls(overflowX) || scrolls(overflowY);
    });
  // Returns one box per rendered line of the characters from `from` up to `to`. A line box 20 px
  // high at y 100 shrinks to 12 px at y 104, so tight line spacing isn't taken for an overlap.
  const linesOf = (node: Node, from = 0, to = node.textContent?.length ?? 0) => {
    const range = new Range();
    range.setStart(node, from);
    range.setEnd(node, to);
    // Trim the empty space above and below the letters from each line's box.
    return [...range.getClientRects()]
      .filter(({ width }) => width > 0)
      .map(({ x, y, width, height }) => new DOMRect(x, y + height / 5, width, height * 0.6));
  };

  const texts: { text: string; lines: DOMRect[]; area?: Element }[] = [];
  const walker = document.createTreeWalker(front, NodeFilter.SHOW_TEXT);
  while (walker.nextNode()) {
    const node = walker.currentNode;
    const text = node.textContent ?? '';
    const holder = node.parentElement;
    if (!text.trim() || !holder || !isVisible(holder)) continue;
    // A preview is cut off on purpose: pressing it opens the full text.
    if (holder.matches('[data-testid=preview]')) continue;

    // Measure word by word, since spaces may overflow the end of a line.
    let lines = [...text.matchAll(/\S+/g)].flatMap(({ 0: word, index }) => {
      const pieces = linesOf(node, index, index + word.length);
      // More than one piece means that the word wraps. Only plain words count: "Continue," does,
      // but "e-mail" and Korean or Japanese text don't, since they may break inside.
      if (pieces.length > 1 && /^[A-Za-z0-9]{2,16}\W?$/.test(word)) note('broken', word);
      return pieces;
    });
    // Both turn false at the first box that scrolls in their direction and stay false for the
    // boxes around it, since scrolling can bring the text into view.
    let [across, down] = [true, true];
    for (const box of around(holder)) {
      const style = getComputedStyle(box);
      if (style.display === 'inline' || style.display === 'contents') continue;
      if (scrolls(style.overflowX)) across = false;
      if (scrolls(style.overflowY)) down = false;
      const { left, right, top, bottom } = box.getBoundingClientRect();
      const beyond = (line: DOMRect) =>
        (across && (line.left < left - tolerancePx || line.right > right + tolerancePx)) ||
        (down && (line.top < top - tolerancePx || line.bottom > bottom + tolerancePx));
      if (!lines.some(beyond)) continue;
      const hasSurface =
        style.backgroundColor !== 'rgba(0, 0, 0, 0)' || style.borderTopWidth !== '0px';
      // A box that clips cuts the text off. Its lost lines are then dropped, so outer boxes don't
      // report them again and they can't overlap anything.
      if (style.overflow !== 'visible') {
        note('cut', text);
        lines = lines.filter((line) => !beyond(line));
      } else if (hasSurface || box.matches('button')) note('out of its box', text);
    }
    texts.push({ text, lines, area: scroller(holder) });
  }

  // Boxes have to share more than the tolerance in both directions: sharing 1 px of height isn't a
  // meeting, however wide the shared part is.
  const meet = (one: DOMRect, other: DOMRect) =>
    Math.min(one.right, other.right) - Math.max(one.left, other.left) > tolerancePx &&
    Math.min(one.bottom, other.bottom) - Math.max(one.top, other.top) > tolerancePx;
  for (const [index, one] of texts.entries()) {
    for (const other of texts.slice(index + 1)) {
      // Text scrolled out of sight keeps its coordinates, so texts of different scroll areas could
      // seem to collide.
      if (one.area !== other.area) continue;
      if (one.lines.some((line) => other.lines.some((each) => meet(line, each)))) {
        // The first text is shortened to 28 characters, so the second still fits into the 60 that
        // `note` keeps.
        note('overlap', `${one.text.slice(0, 28)} / ${other.text}`);
      }
    }
  }

  // What an input shows is not in a text node, so the walker above misses it and its width is
  // measured on a canvas.
  const pen = document.createElement('canvas').getContext('2d')!;
  for (const field of front.querySelectorAll('input')) {
    if (!isVisible(field) || field.type === 'file') continue;
    const { fontSize, fontFamily, paddingLeft, paddingRight } = getComputedStyle(field);
    pen.font = `${fontSize} ${fontFamily}`;
    const room = field.clientWidth - parseFloat(paddingLeft) - parseFloat(paddingRight);
    const text = field.value || field.placeholder;
    // Such a hint is an ordinary text before the field, which the walker has already measured.
    const renderedBehind = !field.value && field.previousElementSibling?.textContent === text;
    if (renderedBehind) continue;
    if (
      pen.measureText(text).width > room + tolerancePx ||
      parseFloat(fontSize) > field.clientHeight
    ) {
      note(field.value ? 'cut entry' : 'cut hint', text);
    }
  }

  // Inline links (spans) are left out, since they are only as tall as their line.
  const controls =
    'button, input, textarea, a, div:is([role=button], [role=link], [role=tab], [role=radio], [role=checkbox], [role=combobox], [role=switch])';
  for (const control of front.querySelectorAll(controls)) {
    if (!isVisible(control)) continue;
    const name = control.ariaLabel ?? control.textContent ?? '';
    const { width, height, top, bottom } = control.getBoundingClientRect();
    // The smaller side decides, and the limit is 43.4 px: 120×43.5 passes, while 120×43 is
    // reported.
    if (Math.min(width, height) < minTargetPx - 0.6) {
      note(`small (${Math.round(width)}×${Math.round(height)})`, name);
    }
    if (!scroller(control) && (top < -tolerancePx || bottom > innerHeight + tolerancePx)) {
      note('off the screen', name);
    }
  }
  return [...issues];
}
