import { type Ref, useImperativeHandle, useRef } from 'react';
import { Platform, ScrollView, type ScrollViewProps } from 'react-native';

/** A `ScrollView` that browser users can scroll by keyboard, even if it contains only text. */
export function ScrollArea({ ref, ...props }: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  const area = useRef<ScrollView>(null);
  useImperativeHandle(ref, () => area.current!);
  const measured = Platform.OS === 'web' ? () => updateTabStop(area.current) : undefined;
  return <ScrollView ref={area} onContentSizeChange={measured} {...props} />;
}

/** Makes an overflowing area without focusable children a tab stop. Not every browser does this. */
function updateTabStop(area: ScrollView | null) {
  if (!(area instanceof HTMLElement)) return;
  const scrolls = area.scrollHeight > area.clientHeight;
  if (scrolls && !area.querySelector('input, textarea, [tabindex="0"]')) area.tabIndex = 0;
  else area.removeAttribute('tabindex');
}
