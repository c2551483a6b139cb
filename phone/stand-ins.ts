// What is Kotlin or C++ on a phone: one `jest.mock` for each library, as low in it as it allows.
// jest-expo plays most of Expo's own modules by itself, with functions that answer nothing.
import type * as Files from 'node:fs';
import { jest } from '@jest/globals';
import 'react-native-gesture-handler/jestSetup';
import type { Outside } from './harness/environment';

jest.mock('@react-native-async-storage/async-storage', () =>
  jest.requireActual('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);

// The map asks for a dozen native modules as it loads, and of them calls only its log. The phone's
// own search for its position knows an old one, and then finds a new one.
jest.mock('@maplibre/maplibre-react-native', () => {
  const { TurboModuleRegistry: registry } = jest.requireActual<{
    TurboModuleRegistry: { getEnforcing(name: string): unknown };
  }>('react-native');
  const { getEnforcing } = registry;
  const subscription = { remove() {} };
  const positionOf = (latitude: number, timestamp: number) => ({
    coords: { latitude, longitude: 82.9, accuracy: 40 },
    timestamp,
  });
  const native = {
    onLog: () => subscription,
    getCurrentPosition: async () => positionOf(54, 0),
    start() {},
    stop() {},
    onUpdate(tell: (position: object) => void) {
      setTimeout(() => tell(positionOf(54.98, Date.now())));
      return subscription;
    },
  };
  registry.getEnforcing = (name) => (name.startsWith('MLRN') ? native : getEnforcing(name));
  return jest.requireActual('@maplibre/maplibre-react-native');
});

// Node's own takes no signal of React Native's making.
jest.mock('expo/fetch', () => ({
  fetch: (url: string, request: RequestInit) =>
    (globalThis as unknown as { outside: Outside }).outside.fetch(url, {
      ...request,
      signal: null,
    }),
}));

jest.mock('expo-constants', () => {
  const real = jest.requireActual<{ default: object }>('expo-constants');
  const app = jest.requireActual<{ default: object }>('../app.config').default;
  const constants = { ...real.default, expoConfig: app, executionEnvironment: 'bare' };
  return { ...real, __esModule: true, default: constants };
});

/** As little of it as is needed: the check of the browser's half has no types for files. */
interface Disk {
  Paths: { cache: string };
  File: new (folder: string, name: string) => { uri: string; write(bytes: Uint8Array): void };
}

// A view that gets its GL context from a test, if at all.
jest.mock('expo-gl', () => ({ GLView: 'GLView' }));
jest.mock('../node_modules/expo-asset/build/ExpoAsset', () => ({
  async downloadAsync(address: string) {
    const { File, Paths } = jest.requireActual<Disk>('expo-file-system');
    const file = new File(Paths.cache, address.slice(address.lastIndexOf('/') + 1));
    if (address.includes(':'))
      file.write(jest.requireActual<typeof Files>('node:fs').readFileSync(new URL(address)));
    return file.uri;
  },
}));

jest.mock('expo-haptics/src/ExpoHaptics', () => ({
  performHapticsAsync: jest.fn(async () => undefined),
}));

jest.mock('expo-intent-launcher/build/ExpoIntentLauncher', () => ({
  startActivity: async () => ({ resultCode: 0 }),
}));

jest.mock('expo-location', () => ({
  getForegroundPermissionsAsync: async () => ({ status: 'undetermined', canAskAgain: true }),
  requestForegroundPermissionsAsync: jest.fn(async () => ({
    status: 'granted',
    canAskAgain: true,
  })),
  hasServicesEnabledAsync: async () => true,
  getLastKnownPositionAsync: jest.fn(async () => null),
  getCurrentPositionAsync: jest.fn(async () => ({
    coords: { latitude: 55.030204, longitude: 82.92043, accuracy: 12 },
  })),
  Accuracy: { High: 4 },
}));

jest.mock('../node_modules/expo-navigation-bar/src/ExpoNavigationBar', () => ({
  setStyle() {},
  setHidden() {},
}));

// jest-expo plays Expo Go's module too, and in Expo Go the library of pushes refuses to load.
jest.mock('../node_modules/expo/src/environment/ExpoGo', () => ({
  isRunningInExpoGo: () => false,
  getExpoGoProjectConfig: () => null,
}));

jest.mock('expo-notifications/build/NotificationChannelGroupManager', () => ({}));
jest.mock('expo-notifications/build/NotificationChannelManager', () => ({
  setNotificationChannelAsync: async () => null,
}));
jest.mock('expo-notifications/build/PushTokenManager', () => ({
  addListener: () => ({ remove() {} }),
}));
jest.mock('expo-notifications/build/TopicSubscriptionModule', () => ({}));

jest.mock('expo-secure-store/build/ExpoSecureStore', () => {
  const kept = new Map<string, string>();
  return {
    getValueWithKeyAsync: async (key: string) => kept.get(key) ?? null,
    setValueWithKeyAsync: async (value: string, key: string) => void kept.set(key, value),
    deleteValueWithKeyAsync: async (key: string) => void kept.delete(key),
  };
});

jest.mock('react-native-device-info', () => ({
  getBuildNumber: () => '1',
  getInstallerPackageName: async () => 'unknown',
  getManufacturerSync: () => 'Xiaomi',
  getBrand: () => 'Redmi',
}));

// Its events come from React Native's emitter.
jest.mock('react-native-keyboard-controller/src/specs/NativeKeyboardController', () => ({
  default: { addListener() {}, removeListeners() {} },
}));

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual<{ default: object }>('react-native-safe-area-context/jest/mock').default,
);
