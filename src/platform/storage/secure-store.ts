/*
 * Adapts Expo's secure store to the shared key-value shape, passing no options, so the library's
 * defaults apply.
 */
import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';
import type { KeyValueStore } from './storage.types';

/** Secrets, encrypted by the phone. */
export const secureStore: KeyValueStore = {
  getItem: (key) => getItemAsync(key),
  setItem: (key, value) => setItemAsync(key, value),
  removeItem: (key) => deleteItemAsync(key),
};
