import { browserStorage } from './browser-storage';
import type { KeyValueStore } from './storage.types';

/** A browser has no such place: for development the secrets lie in its plain storage. */
export const secureStore: KeyValueStore = browserStorage;
