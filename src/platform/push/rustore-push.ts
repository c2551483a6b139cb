/*
 * Pairs the native push module with a way to hear device events; `listen` gives back a function
 * that ends just that one subscription.
 */
import { DeviceEventEmitter, NativeModules } from 'react-native';
import type { RustoreModule, RustorePush } from './push.types';

const nativeModule = NativeModules.RustorePush as RustoreModule | null | undefined;

/** Null in a build without RuStore's push module. */
export const rustorePush: RustorePush | null = nativeModule
  ? {
      module: nativeModule,
      listen(event, listener) {
        const subscription = DeviceEventEmitter.addListener(event, listener);
        return () => subscription.remove();
      },
    }
  : null;
