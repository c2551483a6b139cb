// Brings Jest's React Native as near to a phone's as it goes.
import { jest } from '@jest/globals';
import { Dimensions } from 'react-native';
import { watchConsole } from '../checks/faults';
import { withholdWhatHermesLacks } from '../checks/hermes';
import { watchWorklets } from '../checks/worklets';
import { WINDOW } from './layout';
import { parkTime } from './park';

// React Native's XMLHttpRequest finds this in place of its native module, so the app's requests go
// out through Node and are recorded in `calls`.
jest.mock('react-native/Libraries/Network/NativeNetworkingAndroid', () =>
  jest.requireActual('./networking'),
);
// `getCurrentAppState` never calls back, so the app stays at the initial 'active' until a test
// emits `appStateDidChange`.
jest.mock('react-native/Libraries/AppState/NativeAppState', () => ({
  getConstants: () => ({ initialAppState: 'active' }),
  getCurrentAppState() {},
}));
// A null initial URL means a start without a link.
jest.mock('react-native/Libraries/Linking/NativeIntentAndroid', () => ({
  getInitialURL: async () => null,
  canOpenURL: async () => true,
  openURL: async () => undefined,
  openSettings: async () => undefined,
}));
jest.mock('react-native/Libraries/ReactNative/RendererProxy', () => ({
  ...jest.requireActual<object>('react-native/Libraries/ReactNative/RendererImplementation'),
  // It stands after the spread, so it replaces the real one. Null stays null, and a view without a
  // tag answers 1, so code that looks for a handle finds one.
  findNodeHandle: (view: { _nativeTag?: number } | null) => view && (view._nativeTag ?? 1),
}));
// The preset replaces these too, though they are JavaScript.
jest.unmock('react-native/Libraries/AppState/AppState');
jest.unmock('react-native/Libraries/Components/View/View');
jest.unmock('react-native/Libraries/Components/View/ViewNativeComponent');
jest.unmock('react-native/Libraries/Linking/Linking');
jest.unmock('react-native/Libraries/Text/Text');

/** The preset's views answer all measuring but this. */
function letViewsTellTheirPlace() {
  const { default: NativeView } = jest.requireActual<{ default: { prototype: object } }>(
    'react-native/Libraries/Components/View/ViewNativeComponent',
  );
  const place = { top: 0, bottom: 0, left: 0, right: 0, width: 0, height: 0 };
  // On the prototype, so that each instance has it. They all share the one object of zeros.
  Object.assign(NativeView.prototype, { getBoundingClientRect: () => place });
}

function installNetworkGlobals() {
  const load = jest.requireActual<Record<string, unknown>>;
  const { default: XMLHttpRequest } = load('react-native/Libraries/Network/XMLHttpRequest');
  const { AbortController, AbortSignal } = load('abort-controller/dist/abort-controller');
  Object.assign(globalThis, { XMLHttpRequest, AbortController, AbortSignal });
  // The patch goes to the very class that has just been made global, since that is the one the
  // app's code will meet.
  jest
    .requireActual<{ installAbortSignalPatch(signal: unknown): void }>(
      'expo/src/winter/AbortSignal',
    )
    .installAbortSignalPatch(AbortSignal);
}

/** The park's day, on a clock that runs. Timers stay real, since the network is. */
function setClock(time: number) {
  const RealDate = Date;
  // The distance is taken once and then added to the real clock. If the park says 1000 while the
  // real clock says 400, the shift is 600, and 5 ms later `now()` gives 1005.
  const shift = time - RealDate.now();
  const now = () => RealDate.now() + shift;
  globalThis.Date = new Proxy(RealDate, {
    // Only `new Date()` without arguments is moved. `new Date(0)` is still the epoch, and the
    // result is a real Date, so `instanceof` holds.
    construct: (_, given) => Reflect.construct(RealDate, given.length > 0 ? given : [now()]),
    get: (_, key) => (key === 'now' ? now : Reflect.get(RealDate, key)),
  });
}

// All this runs before the test file loads, so a module that reads the window, the globals or the
// date on import already gets these.
Dimensions.set({ window: WINDOW, screen: WINDOW });
installNetworkGlobals();
letViewsTellTheirPlace();
setClock(parkTime);
// React draws when it sees fit, as on a phone.
Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });

watchConsole();
withholdWhatHermesLacks();
watchWorklets();
