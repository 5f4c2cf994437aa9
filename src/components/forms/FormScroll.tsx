import { createContext, type Ref, use, useImperativeHandle, useRef } from 'react';
import { Platform, type ScrollView, type ScrollViewProps, type View } from 'react-native';

import { ScrollArea } from '../ScrollArea';

type Reveal = (row: View) => void;

const Revealing = createContext<Reveal | undefined>(undefined);

/** A form's scroll view. Taps work while the keyboard is open, and rows can scroll into view. */
export function FormScroll({
  ref,
  children,
  ...props
}: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  const scroll = useRef<ScrollView>(null);
  useImperativeHandle(ref, () => scroll.current!);
  const content = useRef<View>(null!);
  const reveal: Reveal = (row) =>
    row.measureLayout(content.current, (_x, y) =>
      scroll.current?.scrollTo({ y: Math.max(0, y - roomAbove) }),
    );
  return (
    <ScrollArea ref={scroll} innerViewRef={content} keyboardShouldPersistTaps="handled" {...props}>
      <Revealing value={reveal}>{children}</Revealing>
    </ScrollArea>
  );
}

const roomAbove = 24;

/** Returns a function that scrolls a row into view. On phones it needs a `FormScroll` parent. */
export function useReveal(): Reveal | undefined {
  const reveal = use(Revealing);
  return Platform.OS === 'web' ? revealInPage : reveal;
}

const revealInPage: Reveal = (row) => {
  if (!(row instanceof HTMLElement)) return;
  // The second step shows the top of a row that is taller than the page.
  for (const part of [row, row.firstElementChild]) part?.scrollIntoView({ block: 'nearest' });
};
