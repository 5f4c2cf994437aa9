import { moduleOf } from './phoneSystem';

// A model of the native view tree, built from React's calls to the native renderer. Unless stated
// otherwise, source files named here are in node_modules/react-native.

/**
 * The props that reach the native side: styles are flattened into them, and a handler is `true`.
 */
interface Props {
  [name: string]: unknown;
  text?: string;
  role?: string;
  accessibilityLabel?: string;
  accessibilityState?: { disabled?: boolean; checked?: boolean };
}

type Handlers = Record<`on${string}`, ((event: object) => void) | undefined>;

export interface View {
  /** Stays the same through all of a view's clones. */
  tag: number;
  type: string;
  props: Props;
  children: View[];
  fiber: { stateNode: { canonical?: { currentProps: Handlers } } | null };
}

export const isField = ({ type }: View) => type.includes('TextInput');

/** Whether a view is hidden or inaccessible, like a page underneath another. */
const isCovered = ({ props }: View) =>
  props.display === 'none' ||
  props.accessibilityElementsHidden === true ||
  props.importantForAccessibility === 'no-hide-descendants';

/** Flattens these views and their descendants, skipping covered ones. The topmost come last. */
export const uncovered = (views: View[]): View[] =>
  views.flatMap((view) => (isCovered(view) ? [] : [view, ...uncovered(attachedChildren(view))]));

const inWindow = (views: View[]): View[] =>
  views.flatMap((view) => [view, ...inWindow(attachedChildren(view))]);

/**
 * A native stack keeps only its top screen in the window, and closes the keyboard of a screen that
 * leaves it (`removeView` in ScreenContainer.kt of react-native-screens).
 */
const attachedChildren = ({ type, children }: View) =>
  type === 'RNSScreenStack' ? children.slice(-1) : children;

/** A fake native renderer. It calls `report` for anything that would go wrong on a device. */
export function phoneViews(report: (error: string) => void) {
  let root: View[] = [];
  let dispatch: (fiber: View['fiber'], event: string, nativeEvent: object) => void;
  let parents = new Map<number, string>();
  let focused: View | undefined;
  /** The values that the app has written into fields since this was last cleared. */
  const written: string[] = [];

  const emit = (view: View, event: string, nativeEvent = {}) =>
    dispatch(view.fiber, event, { target: view.tag, ...nativeEvent });

  function focus(field?: View) {
    const before = focused;
    if (before?.tag === field?.tag) return;
    focused = field;
    // Native events come from the UI thread, so they are always asynchronous.
    setTimeout(() => {
      if (before && parents.has(before.tag)) emit(before, 'topBlur');
      if (field) emit(field, 'topFocus');
    });
  }

  function mount(views: View[]) {
    const before = parents;
    root = views;
    parents = new Map();
    for (const { view, path } of withNativeParents(views)) {
      parents.set(view.tag, path);
      if (!before.has(view.tag)) {
        if (view.props.autoFocus) focus(view);
      } else if (before.get(view.tag) !== path) {
        report(`${view.props.accessibilityLabel ?? view.type} was moved to another parent`);
      }
    }
    if (!inWindow(views).some(({ tag }) => tag === focused?.tag)) focus(undefined);
  }

  const clone = (view: View, props?: Props | null, children = view.children): View => ({
    ...view,
    props: { ...view.props, ...props },
    children: [...children],
  });
  const measure = (_view: View, callback: (...box: number[]) => void) =>
    callback(0, 0, 390, 844, 0, 0);

  return {
    root: () => root,
    focused: () => focused,
    focus,
    emit,
    written,
    uiManager: moduleOf({
      registerEventHandler: (handler: typeof dispatch) => (dispatch = handler),
      createNode: (
        tag: number,
        type: string,
        _root: number,
        props: Props | null,
        fiber: View['fiber'],
      ): View => ({ tag, type, props: { ...props }, children: [], fiber }),
      cloneNode: (view: View) => clone(view),
      cloneNodeWithNewProps: (view: View, props: Props) => clone(view, props),
      cloneNodeWithNewChildren: (view: View) => clone(view, null, []),
      cloneNodeWithNewChildrenAndProps: (view: View, props: Props) => clone(view, props, []),
      appendChild: (parent: View, child: View) => void parent.children.push(child),
      createChildSet: () => [],
      appendChildToSet: (set: View[], child: View) => void set.push(child),
      completeRoot: (_root: number, views: View[]) => mount(views),
      dispatchCommand(view: View, command: string, [, text]: unknown[]) {
        if (!isField(view)) return;
        if (command === 'focus') focus(view);
        if (command === 'blur' && focused?.tag === view.tag) focus(undefined);
        if (command === 'setTextAndSelection' && typeof text === 'string') written.push(text);
      },
      measure,
      measureInWindow: measure,
      unstable_DefaultEventPriority: 32,
      unstable_DiscreteEventPriority: 2,
      unstable_ContinuousEventPriority: 8,
      unstable_IdleEventPriority: 2 ** 28,
      unstable_getCurrentEventPriority: () => 32,
    }),
  };
}

/**
 * Lists the views that break when they are reparented, each with the tags of its native parents. A
 * field loses focus, a list loses its scroll position, and Android recreates a stack's top screen.
 */
function withNativeParents(views: View[], path = ''): { view: View; path: string }[] {
  return views.flatMap((view) => [
    ...(/TextInput|ScreenStack$|ScrollView$|WebView$/.test(view.type) ? [{ view, path }] : []),
    ...withNativeParents(view.children, holdsChildren(view) ? `${path}/${view.tag}` : path),
  ]);
}

/**
 * Whether a view's children are mounted in it. If not, the view is flattened and its children are
 * mounted in the nearest ancestor that isn't. This mirrors `formsStackingContext` in
 * ReactCommon/react/renderer/components/view/ViewShadowNode.cpp.
 */
function holdsChildren(view: View): boolean {
  const { props } = view;
  const differs = (name: string, ...usual: unknown[]) =>
    props[name] !== undefined && props[name] !== null && !usual.includes(props[name]);
  return (
    view.type !== 'RCTView' ||
    isCovered(view) ||
    differs('collapsable', true) ||
    differs('opacity', 1) ||
    differs('overflow', 'visible') ||
    differs('pointerEvents', 'auto', 'box-none') ||
    differs('importantForAccessibility', 'auto') ||
    differs('cursor', 'auto') ||
    differs('zIndex') ||
    Object.keys(props).some((name) => props[name] && unflattens.test(name))
  );
}

const unflattens =
  /^(accessible|accessibilityViewIsModal|nativeID|transform|filter|shadowColor|elevation|removeClippedSubviews|on(Click|Pointer|Touch|\w*Responder)\w*)$/;
