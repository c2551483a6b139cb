/*
 * Backs both stores with the same `localStorage`, so their keys must not clash.
 */
import { browserStorage } from './browser-storage';
import type { KeyValueStore } from './storage.types';

export const defaultStorage: KeyValueStore = browserStorage;

export const privateStorage: KeyValueStore = browserStorage;
