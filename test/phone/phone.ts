// The phone's bundle on a stand-in for its native side, since neither a phone nor its engine can run here:
//   const phone = startPhone({ firebase: true, token }); await phone.open(); await phone.tap('Log in'); phone.texts();
// Calls of native modules are noted in `calls`, and answered by `answers` below or with nothing. `errors` nobody caught; `reports` went to the crash reporter.
import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { createContext, runInContext, Script } from 'node:vm';
import { version as nitroVersion } from 'react-native-nitro-modules/package.json';
import { inject } from 'vitest';
import type { Probe } from '../../src/platform/probe.ts';
import { settings } from '../../src/settings.ts';

type Fn = (...args: never[]) => unknown;
type Members = Record<string, unknown>;
interface Node {
  view: string;
  props: Members;
  handle: { memoizedProps?: Members };
  children: Node[];
}

interface Options {
  /** Whether the app was built with Firebase's configuration. */
  firebase?: boolean;
  /** The stored sign-in, as JSON. */
  token?: string;
  /** The phone is registered for push messages under this one. */
  pushToken?: string;
  /** The link that opens the app's screens. */
  link?: string;
  /** Where the local service is. */
  service?: string;
  /** What some packages have in place of native modules: objects, by the names that they are made by. */
  objects?: Record<string, object>;
  /** Native modules that a test answers for, by their names. */
  nativeModules?: Record<string, Members>;
}

/** What the phone's engine lacks. */
const newerThanEngine = `
  for (const name of ['toReversed', 'toSorted', 'toSpliced', 'with']) delete Array.prototype[name];
  for (const name of ['PluralRules', 'DisplayNames', 'RelativeTimeFormat', 'ListFormat', 'Segmenter']) delete Intl[name];
  delete Object.groupBy; delete Promise.withResolvers;`;
const expoClasses = `(() => {
  class EventEmitter { addListener() { return { remove() {} }; } removeListener() {} removeAllListeners() {} emit() {} listenerCount() { return 0; } }
  class SharedObject extends EventEmitter { release() {} }
  return { EventEmitter, SharedObject, SharedRef: class extends SharedObject {}, NativeModule: class extends EventEmitter {} };
})()`;

/** React Native leaves out a view that has nothing but a place: these make it one that takes taps and can be read out. */
const reasonsToBe = ['accessible', 'backgroundColor', 'nativeID', 'opacity', 'overflow', 'testID', 'transform'];
const isThere = ({ view, props }: Node) => view !== 'RCTView' || props.collapsable === false || reasonsToBe.some((name) => props[name] != null);

/** Expo's modules have classes beside functions. */
const isClass = (member: string) => /^[A-Z]/.test(member);

/** Native modules that only other apps have. */
const absent = ['ExpoGo', 'ExponentKernel', 'NativeModulesProxy', 'ExpoObserve', 'ExpoUpdates', 'EXDevLauncher'];
const window = { width: 1080, height: 2200, scale: 2.75, fontScale: 1 };
const frame = { x: 0, y: 0, width: 392, height: 800 };

/** The failures in what the crash reporter sends. */
const reported = (bytes: string) =>
  Buffer.from(bytes, 'base64').toString().split('\n').flatMap((line): { value: string }[] => JSON.parse(line || '{}').exception?.values ?? []).map(({ value }) => value);

/** The bundle with an address for crash reports, since none are made without. */
function reportingBundle() {
  const source = readFileSync(inject('bundle'), 'utf8');
  const reporting = source.replace(/(sentryDsn:\s*)(''|"")/, '$1"https://key@reports.example/1"');
  if (reporting === source) throw new Error('The bundle has no place for the address of crash reports');
  return new Script(reporting, { filename: 'index.android.bundle' });
}

let bundle: Script | undefined;

export function startPhone({ firebase = false, token, pushToken, link, service = '', objects = {}, nativeModules = {} }: Options = {}) {
  const calls: [name: string, ...args: unknown[]][] = [];
  const errors: unknown[] = [];
  const reports: string[] = [];
  const secure = new Map(token ? [['accessToken', token]] : []);
  const apps = firebase ? [{ appConfig: { name: '[DEFAULT]' }, options: { appId: '1', apiKey: 'x', projectId: 'x', messagingSenderId: '1' } }] : [];
  let dispatch = (_handle: unknown, _event: string, _native: object) => {};
  let screen: Node[] = [];
  const parents = new WeakMap<Node['handle'], Node['handle']>();

  /** Constants of a native module, and answers of its functions. Firebase's must have all of theirs by name. */
  const answers: Record<string, Members | undefined> = {
    PlatformConstants: { reactNativeVersion: { major: 0, minor: 88, patch: 2 }, Version: 34, Release: '14', isTesting: false },
    DeviceInfo: { Dimensions: { windowPhysicalPixels: window, screenPhysicalPixels: window } },
    SourceCode: { scriptURL: 'file:///android_asset/index.android.bundle' },
    RNCSafeAreaContext: { initialWindowMetrics: { insets: { top: 24, bottom: 16, left: 0, right: 0 }, frame } },
    Appearance: { getColorScheme: () => 'light' },
    NativeMicrotasksCxx: { queueMicrotask },
    NativeIdleCallbacksCxx: { requestIdleCallback: (run: () => void) => void setTimeout(run) },
    NativePerformanceCxx: { now: () => performance.now() },
    NativeDOMCxx: { getBoundingClientRect: () => [0, 0, 40, 40], getParentNode: ({ handle }: Node) => parents.get(handle) ?? null },
    RNSentry: { captureEnvelope: (bytes: string) => void reports.push(...reported(bytes)) },
    Networking: { clearCookies: (done: (cleared: boolean) => void) => done(true) },
    IntentAndroid: { getInitialURL: async () => link ?? null },
    RNFBAppModule: { NATIVE_FIREBASE_APPS: apps, FIREBASE_RAW_JSON: '{}', eventsNotifyReady() {}, eventsAddListener() {}, eventsRemoveListener() {} },
    RNFBAnalyticsModule: { logEvent() {}, setUserId() {}, setUserProperties() {} },
    RNFBFiamModule: { triggerEvent() {} },
    RNGestureHandlerModule: { installUIRuntimeBindings: () => true },
    RNFBConfigModule: { fetchAndActivate: async () => ({ result: true, constants: { values: {} } }) },
    RNFBMessagingModule: { getToken: async () => 'push-token' },
    ExpoLocalization: { getLocales: () => [{ languageTag: 'en-US' }], getCalendars: () => [{ uses24hourClock: false }] },
    ExpoSecureStore: { getValueWithKeySync: (key: string) => secure.get(key) ?? null, setValueWithKeySync: (value: string, key: string) => void secure.set(key, value) },
    ExpoFontLoader: { getLoadedFonts: () => [] },
    ExpoNotificationsEmitter: { getLastNotificationResponse: () => null },
    ExpoCrypto: {
      randomUUID: () => '11111111-1111-4111-8111-111111111111',
      digestStringAsync: async (_algorithm: string, text: string) => createHash('sha256').update(text).digest('hex'),
    },
    ExpoApplication: { nativeApplicationVersion: '1.0.0', nativeBuildVersion: '1' },
    ExponentConstants: { manifest: '{}' },
    worklets: {
      getStaticFeatureFlag: () => false,
      ...Object.fromEntries(['', 'Object', 'Array', 'Worklet', 'NonWorkletFunction', 'Map', 'Set', 'RegExp'].map((kind) => [`createSerializable${kind}`, () => ({})])),
      createSynchronizable: () => ({}), createShareable: () => ({}),
    },
    reanimated: { getStaticFeatureFlag: () => false },
    fabric: {
      createNode: (_tag: number, view: string, _root: number, props: Members | null, handle: Node['handle']): Node => ({ view, props: props ?? {}, handle, children: [] }),
      cloneNode: (node: Node): Node => ({ ...node }),
      cloneNodeWithNewChildren: (node: Node): Node => ({ ...node, children: [] }),
      cloneNodeWithNewProps: (node: Node, props: Members): Node => ({ ...node, props: { ...node.props, ...props } }),
      cloneNodeWithNewChildrenAndProps: (node: Node, props: Members): Node => ({ ...node, children: [], props: { ...node.props, ...props } }),
      createChildSet: () => [],
      appendChild(parent: Node, child: Node) {
        parent.children.push(child);
        parents.set(child.handle, parent.handle);
      },
      appendChildToSet: (set: Node[], child: Node) => set.push(child),
      completeRoot: (_root: number, set: Node[]) => void (screen = set),
      dispatchCommand: (_view: Node, command: string, args: unknown[]) => void calls.push([command, ...args]),
      registerEventHandler: (handler: typeof dispatch) => void (dispatch = handler),
      unstable_getCurrentEventPriority: () => 32,
    },
  };

  /** A native module: it has every function that anybody asks for. */
  function moduleOf(name: string, otherwise: () => unknown = () => undefined, base: object = {}) {
    const known = nativeModules[name] ?? answers[name] ?? {};
    const own = Object.fromEntries(Object.entries(known).map(([key, value]) => [key, typeof value === 'function' && !isClass(key) ? noted(`${name}.${key}`, value as Fn) : value]));
    return new Proxy(Object.assign(base, own) as Members, {
      get(members, key) {
        if (typeof key === 'symbol' || key in members || key === 'then' || key === 'toJSON') return members[key as string];
        if (key === 'getConstants') return () => known;
        return (members[key] = isClass(key) ? classOf(`${name}.${key}`) : noted(`${name}.${key}`, otherwise));
      },
    });
  }
  /** A class of such a module: its objects have every function as well. */
  function classOf(name: string) {
    class Shared extends (expo.SharedObject as new () => object) {}
    const get = (inherited: object, key: string | symbol) =>
      (typeof key === 'symbol' || key in inherited || key === 'then' ? Reflect.get(inherited, key) : noted(`${name}.${key}`, () => undefined));
    Object.setPrototypeOf(Shared.prototype, new Proxy(Object.getPrototypeOf(Shared.prototype) as object, { get }));
    return Shared;
  }
  const noted = (name: string, run: Fn) => (...args: unknown[]) => {
    if (!/^(fabric|worklets|reanimated|Native[A-Z])/.test(name)) calls.push([name, ...args]);
    return run(...(args as never[]));
  };
  const modules = (make: (name: string) => object) => {
    const made: Record<string, object> = {};
    return (name: string) => (absent.includes(name) ? undefined : (made[name] ??= make(name)));
  };

  const context = createContext({ console: { ...console }, queueMicrotask, TextEncoder, TextDecoder, atob, btoa, setImmediate, clearImmediate, setInterval, clearInterval });
  runInContext(newerThanEngine, context);
  const expo = runInContext(expoClasses, context) as Members;
  const native = modules((name) => moduleOf(name));
  const expoNative = modules((name) => moduleOf(name, async () => null, new (expo.NativeModule as new () => object)()));
  const byName = (find: (name: string) => unknown) => new Proxy({}, { get: (_, name) => (typeof name === 'string' ? find(name) : undefined), has: (_, name) => !absent.includes(String(name)) });
  const callable: Record<string, () => Record<string, Fn>> = {};
  const timers = {
    // React Native's timers are numbers.
    setTimeout: (run: () => void, ms?: number) => Number(setTimeout(run, ms)), clearTimeout: (timer: number) => clearTimeout(timer),
    requestAnimationFrame: (run: (now: number) => void) => Number(setTimeout(() => run(performance.now()), 16)), cancelAnimationFrame: (timer: number) => clearTimeout(timer),
  };
  const probe: Probe = {};
  const boxes = new Map([['settings', new Map<string, unknown>(pushToken ? [['fcmToken', pushToken]] : [])]]);
  const box = (id: string) => {
    const values = boxes.get(id) ?? new Map<string, unknown>();
    boxes.set(id, values);
    const get = (type: string) => (key: string) => (typeof values.get(key) === type ? values.get(key) : undefined);
    return {
      getString: get('string'), getBoolean: get('boolean'), getNumber: get('number'), set: (key: string, value: unknown) => void values.set(key, value),
      remove: (key: string) => values.delete(key), clearAll: () => values.clear(), getAllKeys: () => [...values.keys()],
    };
  };
  Object.assign(context, timers, {
    RN$Bridgeless: true,
    quillmereTest: probe,
    RN$registerCallableModule: (name: string, get: () => Record<string, Fn>) => void (callable[name] = get),
    RN$handleException(error: unknown) {
      console.error(error);
      errors.push(error);
    },
    __turboModuleProxy: (name: string) => native(name) ?? null,
    nativeModuleProxy: byName(native),
    nativeFabricUIManager: moduleOf('fabric'),
    __workletsModuleProxy: moduleOf('worklets'),
    __reanimatedModuleProxy: moduleOf('reanimated'),
    NitroModulesProxy: {
      version: nitroVersion,
      createHybridObject: (name: string) => objects[name] ?? { createMMKV: ({ id }: { id: string }) => box(id), initializeMMKV() {}, getBaseDirectory: () => '/' },
      box: (value: unknown) => ({ unbox: () => value }), isHybridObject: () => false,
    },
    nativeRuntimeScheduler: {
      unstable_scheduleCallback: (_priority: number, run: () => unknown) => setTimeout(() => {
        for (let more: unknown = run; typeof more === 'function';) more = more();
      }),
      unstable_cancelCallback() {}, unstable_requestPaint() {}, unstable_shouldYield: () => false, unstable_now: () => performance.now(),
    },
    expo: { ...expo, modules: byName(expoNative), getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }) },
  });
  bundle ??= reportingBundle();
  bundle.runInContext(context);
  Object.defineProperty(context, 'fetch', {
    value: (url: string, { method, headers, body }: RequestInit) => fetch(url.replace(settings.apiHost, service), { method, headers, body }),
  });

  const find = (test: (node: Node) => boolean, nodes = screen): Node[] =>
    nodes.flatMap((node) => [...(test(node) ? [node] : []), ...find(test, node.children)]);
  const textsIn = (nodes: Node[]) => find((node) => typeof node.props.text === 'string', nodes).map((node) => node.props.text as string);
  const target = (text: string) => {
    const shows = ({ props }: Node) => props.text === text || props.accessibilityLabel === text;
    const around = find((node) => node.handle.memoizedProps?.onClick !== undefined && find(shows, [node]).length > 0).at(-1);
    if (!around) throw new Error(`Nothing to tap shows "${text}"`);
    return around;
  };
  const app = () => callable.AppRegistry!();
  return {
    calls,
    errors,
    reports,
    /** Android starts the app's screen, also once more in the same run. */
    open: (tag = 1) => app().runApplication!(...(['main', { rootTag: tag, initialProps: {}, fabric: true }] as never[])),
    /** A push message while no screen is there. */
    push: (data: object) => app().startHeadlessTask!(...([1, 'ReactNativeFirebaseMessagingHeadlessTask', { data }] as never[])),
    /** Opens a page by the name of its route. */
    openPage: (name: string, args?: unknown) => probe.openPage?.(name, args),
    back: () => callable.RCTDeviceEventEmitter!().emit!(...(['hardwareBackPress'] as never[])),
    /** 300 high. */
    keyboard(event: 'keyboardDidShow' | 'keyboardDidHide') {
      const rooms = find(({ handle, props }) => handle.memoizedProps?.onLayout !== undefined && props.paddingBottom !== undefined);
      for (const { handle } of rooms) dispatch(handle, 'topLayout', { layout: frame });
      callable.RCTDeviceEventEmitter!().emit!(...([event, { endCoordinates: { ...frame, screenY: frame.height - 300 } }] as never[]));
    },
    /** What the views around the text leave free below them. */
    roomBelow: (text: string) => find((node) => textsIn([node]).includes(text)).reduce((room, { props }) => room + Number(props.paddingBottom ?? 0), 0),
    texts: () => textsIn(screen),
    /** What the native side gets for the first view of the kind. */
    view: (kind: string) => find(({ view }) => view === kind)[0]?.props,
    /** What it gets for the view that a screen reader calls so. */
    labelled: (label: string) => find(({ props }) => props.accessibilityLabel === label)[0]?.props,
    /** The native side tells something of the first view of the kind. */
    tell: (kind: string, event: string, details: object = {}) => dispatch(find(({ view }) => view === kind)[0]?.handle, event, details),
    /** What a page in the first web view posts. */
    postFromPage(data: string) {
      const { messagingModuleName } = this.view('RNCWebView') ?? {};
      callable.RNCWebViewMessagingModule!().onMessage!(...([{ messagingModuleName, nativeEvent: { data } }] as never[]));
    },
    /** Tells the newest list how large it is: it has no rows before that. */
    showList() {
      const list = find(({ view }) => view === 'RCTScrollView').at(-1);
      if (list) dispatch(list.handle, 'topLayout', { layout: frame });
    },
    /** Taps the innermost view that takes taps and shows the text, or has it as its label. */
    tap: (text: string) => dispatch(target(text).handle, 'topClick', {}),
    /** Taps just above that view, where a small button still takes taps. */
    tapAbove(text: string) {
      const room = find((node) => isThere(node) && node.props.position === 'absolute' && Number(node.props.top) < 0, [target(text)])[0];
      if (!room) throw new Error(`Nothing above "${text}" takes taps`);
      const touch = { identifier: 0, pageX: 0, pageY: 0, timestamp: 0 };
      dispatch(room.handle, 'topTouchStart', { touches: [touch], changedTouches: [touch], ...touch });
      dispatch(room.handle, 'topTouchEnd', { touches: [], changedTouches: [touch], ...touch });
    },
    /** The texts in views whose changes a screen reader tells by itself. */
    toldTexts: () => find((node) => isThere(node) && node.props.accessibilityLiveRegion === 'polite').flatMap((node) => textsIn([node])),
  };
}
