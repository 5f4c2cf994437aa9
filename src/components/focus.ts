import { useLayoutEffect } from 'react';
import { AccessibilityInfo, type View } from 'react-native';

/** Only a browser has one. Phones do know `HTMLElement`, so that name tells nothing. */
const page: Document | undefined = globalThis.document;

/** In the browser the keyboard follows into the layer that opens, and back when it closes. */
export function takeFocus(layer: View | null) {
  if (!page || !(layer instanceof HTMLElement)) return;
  if (!layer.contains(page.activeElement)) layer.focus();
}

/** Leads keyboard and screen reader to what is new on a page, unless a field has asked for the cursor. */
export function moveFocusTo(view: View | null) {
  if (!view) return;
  if (!page) AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
  else if (view instanceof HTMLElement && !page.activeElement?.matches('input, textarea')) {
    view.focus({ preventScroll: true });
  }
}

export function useRestoreFocus() {
  useLayoutEffect(() => {
    if (!page) return;
    const before = page.activeElement;
    return () => {
      // Once the layer is gone, and unless something else has asked for the focus by then.
      setTimeout(() => {
        const free = page.activeElement === page.body;
        if (free && before instanceof HTMLElement) before.focus({ preventScroll: true });
      });
    };
  }, []);
}
