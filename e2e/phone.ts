import { readdirSync, readFileSync } from 'node:fs';
import { setTimeout as wait } from 'node:timers/promises';
import { createContext, runInContext } from 'node:vm';

import { expect } from '@playwright/test';

import { type Device, phoneSystem } from './phoneSystem';
import { isField, phoneViews, uncovered, type View } from './phoneViews';

export const platforms = ['ios', 'android'] as const;

export type Phone = ReturnType<typeof startPhone>;

type Name = string | RegExp;

/** Where `npm test` writes the phone bundles, as JavaScript instead of bytecode. */
const build = process.env.PHONE_BUILD ?? 'build/phones';

/**
 * Runs a phone bundle in Node, with fake native modules. This covers what the browser build can't:
 * platform-specific files, globals and photo uploads. As on a device, text is typed key by key, and
 * pressing a button leaves the focus in the field.
 */
export function startPhone(platform: (typeof platforms)[number], device: Device) {
  const errors = new Set<string>();
  const views = phoneViews((error) => errors.add(error));
  const callableModules: Record<
    string,
    () => {
      runApplication: (name: string, how: object) => void;
      emit: (event: string) => void;
    }
  > = {};

  const system = createContext({
    ...phoneSystem(device),
    RN$registerCallableModule: (name: string, module: (typeof callableModules)[string]) =>
      (callableModules[name] = module),
    RN$handleException: (error: Error, fatal: boolean) => fatal && errors.add(String(error.stack)),
    nativeFabricUIManager: views.uiManager,
  });
  const folder = `${build}/_expo/static/js/${platform}`;
  const bundle = readdirSync(folder).find((name) => name.endsWith('.js'));
  runInContext(readFileSync(`${folder}/${bundle}`, 'utf8'), system, { filename: 'app.js' });
  callableModules.AppRegistry().runApplication('main', { rootTag: 1, initialProps: {} });

  const text = (within = views.root()) =>
    uncovered(within)
      .flatMap((view) => view.props.text ?? [])
      .join(' ');
  const nameOf = ({ props, children }: View) => props.accessibilityLabel ?? text(children);
  const isNamed = (view: View, name: Name) =>
    typeof name === 'string' ? nameOf(view) === name : name.test(nameOf(view));
  const handlersOf = (view: View) => view.fiber.stateNode?.canonical?.currentProps ?? {};
  const isButton = (view: View) =>
    !isField(view) && handlersOf(view).onClick && !view.props.accessibilityState?.disabled;

  /**
   * The views that can be tapped: none while a spinner shows, and only the prompt's if one is open.
   */
  function reachable() {
    const all = uncovered(views.root());
    if (all.some(({ props }) => props.role === 'progressbar')) {
      if (views.focused()) errors.add(`${nameOf(views.focused()!)} can be typed in while loading`);
      return [];
    }
    const prompt = all.find(({ props }) => props.role === 'alertdialog');
    return prompt ? uncovered([prompt]) : all;
  }

  /** Waits until at least one view matches. */
  async function findAll(what: Name, fits: (view: View) => unknown) {
    for (const began = Date.now(); Date.now() - began < 20_000; await wait(20)) {
      const found = reachable().filter(fits);
      if (found.length > 0) return found;
    }
    const controls = reachable().filter((view) => isButton(view) || isField(view));
    throw new Error(`No ${what} among [${controls.map(nameOf).join(' | ')}] in "${text()}"`);
  }
  /** Returns the match at index `place`. Defaults to the last one, which is on top. */
  const find = async (what: Name, fits: (view: View) => unknown, place = -1) =>
    (await findAll(what, fits)).at(place)!;
  const button = (name: Name, place?: number) =>
    find(name, (view) => isButton(view) && isNamed(view, name), place);

  function checkKeyboard() {
    const field = views.focused();
    if (field && !uncovered(views.root()).some(({ tag }) => tag === field.tag)) {
      errors.add(`${nameOf(field)} keeps the keyboard while it is covered`);
    }
  }

  async function tap(view: View) {
    checkKeyboard();
    if (isField(view)) views.focus(view);
    else views.emit(view, 'topClick');
    await rendered();
  }

  let eventCount = 0;

  return {
    /** Fatal errors, and anything that would have gone wrong on a device. */
    errors,
    text,
    shows: (expected: string) => expect.poll(() => text(), { timeout: 20_000 }).toContain(expected),
    waitForButton: button,
    press: async (name: Name, place?: number) => tap(await button(name, place)),

    /** Presses the first option of the open list. */
    async chooseFirst() {
      await tap((await findAll('option', (view) => view.props.role === 'radio'))[0]);
    },

    async tickAll() {
      for (const box of await findAll('box', ({ props }) => props.role === 'checkbox')) {
        if (!box.props.accessibilityState?.checked) await tap(box);
      }
    },

    /**
     * Taps a field and types. To simulate an IME, pass the field's value after each key as an
     * array.
     */
    async type(name: Name, keys: string | string[], place?: number) {
      const field = await find(name, (view) => isField(view) && isNamed(view, name), place);
      await tap(field);
      const texts = Array.isArray(keys) ? keys : [...keys].map((_, at) => keys.slice(0, at + 1));
      for (const typed of texts) {
        if (views.focused()?.tag !== field.tag) throw new Error(`${name} has lost the focus`);
        views.written.length = 0;
        views.emit(field, 'topChange', { text: typed, eventCount: ++eventCount });
        await rendered();
        // One write that filters the input is fine. Any other write interrupts IME composition.
        if (views.written.length > 1 || views.written[0] === typed) {
          errors.add(`${nameOf(field)} had a typed key written back`);
        }
      }
    },

    /** Presses Android's Back key. */
    async back() {
      callableModules.RCTDeviceEventEmitter().emit('hardwareBackPress');
      await rendered();
    },

    /** Presses the return key twice, before the service can respond. */
    async returnTwice() {
      const field = views.focused()!;
      for (let press = 0; press < 2; press++) {
        views.emit(field, 'topSubmitEditing');
        await rendered();
      }
    },

    /** Fires a native event, such as the camera's, on the view that handles it. */
    async emit(event: `on${string}`, nativeEvent = {}) {
      const view = await find(event, (each) => handlersOf(each)[event]);
      checkKeyboard();
      handlersOf(view)[event]?.({ nativeEvent });
    },
  };
}

/** React renders an event's updates in a task of its own, and runs their effects in the next. */
async function rendered() {
  for (let task = 0; task < 3; task++) await wait(0);
}
