/*
 * Puts `localStorage` behind promises: in an async function a throw, such as a full quota, becomes
 * a rejection.
 */
import type { KeyValueStore } from './storage.types';

export const browserStorage: KeyValueStore = {
  getItem: async (key) => localStorage.getItem(key),
  setItem: async (key, value) => localStorage.setItem(key, value),
  removeItem: async (key) => localStorage.removeItem(key),
};
