import AsyncStorage from '@react-native-async-storage/async-storage';
import type { KeyValueStore } from './storage.types';

/** What belongs to the device, such as the theme. */
export const defaultStorage: KeyValueStore = AsyncStorage;

/** What belongs to the person who is signed in. */
export const privateStorage: KeyValueStore = AsyncStorage;
