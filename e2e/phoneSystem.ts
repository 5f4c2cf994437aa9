/*
 * Builds the global object that a phone bundle sees when it runs in Node. Lookups of native
 * modules end in `onDemand`, which makes a module on first use from the members listed here and
 * fills the gaps with no-ops through `moduleOf`. Requests go to the device's `network`, and photos
 * come from its `photo`. Storage and module caches are created anew by each `phoneSystem` call, so
 * two phones share no stored data.
 */
import { EventEmitter } from 'node:events';

// Fake native modules for the phone bundle. Methods that aren't defined here return undefined.

export interface Device {
  /** The app's configuration, as exported by `app.config.js`. */
  config: object;
  /** The photo that the camera returns. */
  photo: Buffer;
  /**
   * Stands in for the server. The app gets its answer only once the whole body of the returned
   * response has been read.
   */
  network: (address: string, request: RequestInit) => Promise<Response>;
}

type Members = Record<string, unknown>;

/** A fake native module with these members. Any other method is a no-op. */
export const moduleOf = (members: Members = {}) =>
  new Proxy(members, {
    // A member that is listed as null stays null, because `in` tests for the name and not for a
    // value.
    get: (known, name: string | symbol) => {
      if (name in known) return Reflect.get(known, name);
      // Without `then`, the module isn't mistaken for a promise. Capitalised names are classes.
      if (typeof name === 'symbol' || name === 'then' || name === '__esModule') return undefined;
      // Each read makes a new class, so two reads of the same name aren't equal.
      if (/^[A-Z]/.test(name)) return class extends SharedObject {};
      // Callers can chain on the result of an `Async` method: `loadAsync()` gives a promise of
      // undefined, but `load()` gives plain undefined.
      return name.endsWith('Async') ? async () => undefined : () => undefined;
    },
  });

/**
 * Keeps one instance per name, so state set on a module is still there at the next lookup. A name
 * in neither list gets a module made only of no-ops.
 */
const onDemand = (known: Record<string, Members>, absent: string[]) => {
  const modules = new Map<string, object>();
  return (name: string) => {
    // Null tells the bundle that the module isn't installed, which a module of no-ops would not.
    if (absent.includes(name)) return null;
    const module = modules.get(name) ?? moduleOf(known[name]);
    modules.set(name, module);
    return module;
  };
};

/**
 * The base of the classes that modules hand out, and also the bundle's own `EventEmitter` and
 * `NativeModule`. Every instance has its own listeners.
 */
class SharedObject {
  private readonly events = new EventEmitter();
  addListener(name: string, listener: (...values: unknown[]) => void) {
    this.events.on(name, listener);
    return { remove: () => this.events.off(name, listener) };
  }
  emit(name: string, ...values: unknown[]) {
    this.events.emit(name, ...values);
  }
}

/**
 * `measure` in phoneViews.ts reports the same 390 by 844 for every view, so change both together.
 */
const window = { width: 390, height: 844, scale: 3, fontScale: 1 };
const constants = (values: object) => ({ getConstants: () => values });

function reactModules() {
  const storage = new Map<string, string>();
  type Done = (error: null, value: unknown) => void;
  // The callback runs in a later task, never before the storage method has returned. The storage
  // work itself is done at once, while the arguments are evaluated, so a read right after a write
  // sees the new value.
  const callBack = (done: Done, value: unknown) => setTimeout(() => done(null, value));
  return onDemand(
    {
      DeviceInfo: constants({ Dimensions: { window, screen: window } }),
      PlatformConstants: constants({
        Version: 36,
        osVersion: '18.0',
        reactNativeVersion: { major: 0, minor: 86, patch: 0 },
      }),
      SourceCode: constants({ scriptURL: 'file:///app.js' }),
      AppState: constants({ initialAppState: 'active' }),
      StatusBarManager: constants({ HEIGHT: 24 }),
      I18nManager: constants({ isRTL: false }),
      BlobModule: constants({ BLOB_URI_SCHEME: 'blob' }),
      NativeMicrotasksCxx: { queueMicrotask },
      NativePerformanceCxx: { now: () => performance.now() },
      NativeAnimatedTurboModule: {
        // Every animation ends after 50 ms, whatever its configured length, and reports no values
        // in between. Code that waits for the end of an animation relies on this callback.
        startAnimatingNode: (
          _id: number,
          _node: number,
          _how: object,
          end?: (how: object) => void,
        ) => setTimeout(() => end?.({ finished: true }), 50),
      },
      PlatformLocalStorage: {
        // A missing key still gets a pair: with only "a" stored as "1", asking for "a" and "b"
        // gives "1" for "a" and null for "b".
        multiGet: (keys: string[], done: Done) =>
          callBack(
            done,
            keys.map((key) => [key, storage.get(key) ?? null]),
          ),
        multiSet: (pairs: [string, string][], done: Done) =>
          callBack(
            done,
            pairs.forEach(([key, value]) => storage.set(key, value)),
          ),
        multiRemove: (keys: string[], done: Done) =>
          callBack(
            done,
            keys.forEach((key) => storage.delete(key)),
          ),
        clear: (done: Done) => callBack(done, storage.clear()),
      },
    },
    ['EXDevLauncher', 'ExpoGo', 'ExpoUpdates', 'NativeUnimoduleProxy'],
  );
}

interface Sent {
  method: string;
  headers: [string, string][];
}

/**
 * Links a response object to the reply that its request received. Until the request has finished
 * there is no entry, and `status` is undefined.
 */
const responses = new WeakMap<object, { status: number; text: string }>();

class NativeResponse extends SharedObject {
  get status() {
    return responses.get(this)?.status;
  }
  text = async () => responses.get(this)?.text;
}

/**
 * The bundle constructs the request with nothing but a response, so `network` has to come from the
 * enclosing function.
 */
const requestsTo = (network: Device['network']) =>
  class NativeRequest {
    constructor(private readonly response: NativeResponse) {}
    async start(address: string, { method, headers }: Sent, body: Uint8Array | null) {
      const reply = await network(address, { method, headers, body: body && Buffer.from(body) });
      // Status and text are stored together after the body has been read. If `network` rejects,
      // `start` rejects too and nothing is stored.
      responses.set(this.response, { status: reply.status, text: await reply.text() });
    }
  };

function expoModules({ config, photo, network }: Device) {
  const secureStore = new Map<string, string>();
  // Every permission is answered with yes at once, so no flow stops at a permission prompt.
  const granted = async () => ({ granted: true, status: 'granted' });
  class File {
    constructor(readonly uri: string) {}
    validatePath() {}
    bytes = async () => photo;
  }
  const module = onDemand(
    {
      ExponentConstants: { manifest: JSON.stringify(config), executionEnvironment: 'standalone' },
      ExpoDevice: { osVersion: '16', modelId: 'stand-in', osBuildFingerprint: null },
      ExpoFetchModule: { NativeRequest: requestsTo(network), NativeResponse },
      ExpoSecureStore: {
        getValueWithKeyAsync: async (key: string) => secureStore.get(key) ?? null,
        // The value comes before the key here, unlike in `Map.set`.
        setValueWithKeyAsync: async (value: string, key: string) =>
          void secureStore.set(key, value),
      },
      ExpoFontLoader: { getLoadedFonts: () => [], loadAsync: async () => undefined },
      FileSystem: { FileSystemFile: File },
      ExpoLocation: { requestForegroundPermissionsAsync: granted },
      ExpoCamera: {
        requestCameraPermissionsAsync: granted,
        getCameraPermissionsAsync: granted,
        ViewPrototypes: {
          ExpoCamera: { takePicture: async () => ({ uri: 'file:///photo.jpg' }) },
        },
      },
    },
    ['ExpoGo', 'ExpoUpdates'],
  );
  // Turns the lookup function into an object, so that reading a property finds the module of that
  // name. An absent module shows up as undefined instead of null.
  return new Proxy(
    {},
    { get: (_, name) => (typeof name === 'string' ? (module(name) ?? undefined) : undefined) },
  );
}

/** The globals that the native runtime provides to a bundle. */
export function phoneSystem(device: Device) {
  // Both module proxies below use this one lookup, so a module is the same object whichever way
  // the bundle reaches it.
  const react = reactModules();
  return {
    nativeLoggingHook: () => undefined,
    // Node returns a timer object where the bundle expects a number. `Number` gives the timer's
    // id, which `clearTimeout` also accepts.
    setTimeout: (run: () => void, delay: number) => Number(setTimeout(run, delay)),
    clearTimeout,
    setInterval: (run: () => void, delay: number) => Number(setInterval(run, delay)),
    clearInterval,
    requestAnimationFrame: (callback: (time: number) => void) =>
      Number(setTimeout(() => callback(performance.now()), 16)),
    cancelAnimationFrame: clearTimeout,
    TextEncoder,
    btoa,
    nativePerformanceNow: () => performance.now(),
    RN$Bridgeless: true,
    HermesInternal: moduleOf({ hasPromise: () => true }),
    __turboModuleProxy: react,
    nativeModuleProxy: new Proxy({}, { get: (_, name) => react(String(name)) }),
    expo: {
      EventEmitter: SharedObject,
      NativeModule: SharedObject,
      SharedObject,
      SharedRef: SharedObject,
      modules: expoModules(device),
      getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
    },
  };
}
