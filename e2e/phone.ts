import { readFileSync } from 'node:fs';
import { createContext, runInContext } from 'node:vm';

import { expect } from '@playwright/test';

import { moduleOf, phoneSystem } from './phoneSystem';

interface Drawn {
  owner: { stateNode: { canonical: { currentProps: Props } } };
  text?: string;
  children: Drawn[];
}

/** What a view is told at first, or anew; only words matter here. */
interface Written {
  text?: string;
}

interface Props {
  accessibilityLabel?: string;
  accessibilityState?: { disabled?: boolean };
  [handler: `on${string}`]: ((event: object) => void) | undefined;
}

const propsOf = ({ owner }: Drawn) => owner.stateNode?.canonical?.currentProps ?? {};

/**
 * Runs the bundle of a phone build, which differs from the browser's in more than its looks: other
 * files, other globals, another way to send a photo. The system around it is a stand-in.
 */
export function startPhone(bundle: string, config: object, photo: Buffer) {
  let page: Drawn[] = [];
  const faults: string[] = [];
  const entrances: Record<string, () => { runApplication: (name: string, how: object) => void }> =
    {};

  const draw = (
    _tag: number,
    _view: string,
    _root: number,
    props: Written | null,
    owner: Drawn['owner'],
  ): Drawn => ({
    owner,
    text: props?.text,
    children: [],
  });
  const copy = (drawn: Drawn) => ({ ...drawn, children: [...drawn.children] });
  const withProps = (drawn: Drawn, props: Written | null) => ({
    ...copy(drawn),
    text: props?.text ?? drawn.text,
  });
  const emptied = (drawn: Drawn) => ({ ...drawn, children: [] });
  const append = (list: Drawn[], child: Drawn) => void list.push(child);
  const measured = (_drawn: Drawn, tell: (...box: number[]) => void) => tell(0, 0, 390, 844, 0, 0);

  const system = createContext({
    ...phoneSystem(config, photo),
    RN$registerCallableModule: (name: string, module: (typeof entrances)[string]) =>
      (entrances[name] = module),
    RN$handleException: (fault: Error, fatal: boolean) => fatal && faults.push(String(fault.stack)),
    nativeFabricUIManager: moduleOf({
      createNode: draw,
      cloneNode: copy,
      cloneNodeWithNewProps: withProps,
      cloneNodeWithNewChildren: emptied,
      cloneNodeWithNewChildrenAndProps: (drawn: Drawn, props: Written | null) =>
        emptied(withProps(drawn, props)),
      appendChild: (parent: Drawn, child: Drawn) => append(parent.children, child),
      createChildSet: () => [],
      appendChildToSet: append,
      completeRoot: (_root: number, drawn: Drawn[]) => (page = drawn),
      measure: measured,
      measureInWindow: measured,
      unstable_DefaultEventPriority: 32,
      unstable_DiscreteEventPriority: 2,
      unstable_ContinuousEventPriority: 8,
      unstable_IdleEventPriority: 2 ** 28,
      unstable_getCurrentEventPriority: () => 32,
    }),
  });
  runInContext(readFileSync(bundle, 'utf8'), system, { filename: 'app.js' });
  entrances.AppRegistry().runApplication('main', { rootTag: 1, initialProps: {} });

  const all = (list = page): Drawn[] => list.flatMap((each) => [each, ...all(each.children)]);
  /** The one in front that listens to an event; it comes sooner or later. */
  const find = async (event: `on${string}`, label?: string) => {
    const found = () =>
      all().findLast((each) => {
        const props = propsOf(each);
        const open = props[event] && !props.accessibilityState?.disabled;
        return (
          open && (label === undefined || (props.accessibilityLabel ?? text([each])) === label)
        );
      });
    const missing = () => `${label ?? event} in "${text()}" ${faults.join()}`;
    await expect(() => expect(found(), missing()).toBeTruthy()).toPass({ timeout: 20_000 });
    return propsOf(found()!);
  };
  const text = (within = page) =>
    all(within)
      .flatMap((each) => each.text ?? [])
      .join(' ');

  return {
    /** Everything that stopped the app, or would have. */
    faults,
    text,
    /** Waits for a button. */
    offers: (label: string) => find('onClick', label),
    async press(label: string) {
      const target = {};
      (await find('onClick', label)).onClick?.({ target, currentTarget: target });
    },
    async fill(label: string, typed: string) {
      (await find('onChange', label)).onChange?.({ nativeEvent: { text: typed } });
    },
    /** Something that the system tells a view of its own, such as the camera's. */
    async tell(event: `on${string}`, nativeEvent = {}) {
      (await find(event))[event]?.({ nativeEvent });
    },
  };
}
