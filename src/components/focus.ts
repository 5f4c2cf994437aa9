import { useLayoutEffect } from 'react';
import { AccessibilityInfo, type View } from 'react-native';

/** Undefined on phones. `HTMLElement` can't be used to detect a browser: phones define it too. */
const page: Document | undefined = globalThis.document;

/** A ref callback that moves the browser's focus into a layer when it opens. */
export function takeFocus(layer: View | null) {
  if (!page || !(layer instanceof HTMLElement)) return;
  if (!layer.contains(page.activeElement)) layer.focus();
}

/** Moves the keyboard and screen reader focus to a view. In a browser, a focused input keeps it. */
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
      // Wait until the layer is removed, and restore the focus only if nothing else has taken it.
      setTimeout(() => {
        const free = page.activeElement === page.body;
        if (free && before instanceof HTMLElement) before.focus({ preventScroll: true });
      });
    };
  }, []);
}
